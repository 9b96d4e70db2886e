import { TWITTER_ACCOUNT } from '../../core/links/twitter-account';

/** What people share of an item. */
export interface Share {
  activity: string;
  title: string;
  description: string;
  image: string;
  /** What the item is called in the texts. */
  type: 'video' | 'content';
  url: string;
}

export const tweetAddress = (host: string, share: Share): string =>
  `${host}/intent/tweet${query({ url: share.url, via: TWITTER_ACCOUNT, text: invitation(share) })}`;

export const mailAddress = (recipient: string, share: Share): string =>
  `mailto:${recipient}${query({ subject: invitation(share), body: `${share.description}, ${share.url}` })}`;

/** Escapes what an address can't contain, but not what is escaped already. */
export const pictureAddress = ({ image }: Share): string => encodeURI(image).replace(/%25([\da-f]{2})/gi, '%$1');

const invitation = ({ type, title }: Share) => `Check out this ${type}: ${title}`;

/** Escapes only signs that would end or change a value. */
function query(values: Record<string, string>): string {
  const escaped = (value: string) => encodeURI(value).replace(/[&#+]/g, encodeURIComponent);
  const pairs = Object.entries(values).map(([key, value]) => `${key}=${escaped(value)}`);
  return `?${pairs.join('&')}`;
}
