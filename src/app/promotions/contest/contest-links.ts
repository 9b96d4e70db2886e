/*
 * Builds the contest's addresses and sharing texts from the settings, without requests or state.
 */
import { TWITTER_ACCOUNT } from '../../core/links/twitter-account';
import { Settings } from '../../core/settings/settings';

const HASHTAG = '30KVantreoZaveGiveaway';

/** The contest's addresses outside the application, and the texts for sharing it. */
export function contestLinks({ publicSiteURL, baseURL, twitterURL }: Settings) {
  const site = publicSiteURL.replace(/^https?:\/\//, '');
  const contestLinkUrl = `${publicSiteURL}/contest`;
  // Values are encoded because the text holds "$" and "&": a bare "&" would end the parameter
  // early, while "%26" stays inside it. Each pair brings its own "&", so they are joined with
  // nothing between.
  const tweet = Object.entries({
    url: contestLinkUrl,
    via: TWITTER_ACCOUNT,
    text: 'I just entered to win a $30K team sponsorship & you can too! Free Team Entry:',
    hashtags: HASHTAG,
  }).map(([key, value]) => `${key}=${encodeURIComponent(value)}&`);
  return {
    contestName: `${site.replace(/^www\./, '')} $30,000 Giveaway!`,
    contestDescription:
      'Vantreo Zave will be sponsoring one lucky team with up to $30,000* providing league fees, new jerseys and ' +
      `equipment, post-game snacks and more. #${HASHTAG} Learn how to enter your team for free today! ${site}/contest`,
    contestLinkUrl,
    contestPictureUrl: `${baseURL}/themes/kestrune4/images/kestrune_contest_social.jpg`,
    contestTwitterUrl: `${twitterURL}/intent/tweet?${tweet.join('')}`,
    contestRulesUrl: `${publicSiteURL}/contest_rules`,
  };
}
