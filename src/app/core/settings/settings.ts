import { inject, InjectionToken } from '@angular/core';

/** The settings of a deployment, read once from the start page's head, so that one build serves all deployments. */
export interface Settings {
  /** The service's address, without a slash at its end. */
  baseURL: string;
  /** The web site's own address, for links that are handed out. */
  domainName: string;
  cdnBaseURL: string;
  mapsURL: string;
  /** Where forecasts are asked for, and in which of that service's sets of tables; none show without the address. */
  weatherURL: string;
  weatherTables: string;
  weatherIconsURL: string;
  /** The social network's own script. */
  facebookSDKURL: string;
  /** The script of the card processor's hosted checkout, and the processor's own site. */
  cardCheckoutURL: string;
  cardProcessorURL: string;
  blogURL: string;
  /** The start of the help centre. Its articles lead there, too, while they have no addresses of their own. */
  helpCentreURL: string;
  importEventsArticleURL: string;
  onlineCalendarArticleURL: string;
  calendarProblemsArticleURL: string;
  leagueScheduleArticleURL: string;
  spareAssistantArticleURL: string;
  textMessagesArticleURL: string;
  publicSiteURL: string;
  mentalHealthURL: string;
  /** The host of the page that writes a tweet. */
  twitterURL: string;
  supportEmail: string;
  /** The recipient of an e-mail that shares something; may be empty. */
  shareEmail: string;
  appStoreURL: string;
  playStoreURL: string;
  /** The outside league's page of schedules. */
  ashlSchedulesURL: string;
  /** Templates of schedules that don't come with the web site; each link shows only when it is set. */
  teamSheetsTemplateURL: string;
  teamNumbersTemplateURL: string;
  leagueSheetsTemplateURL: string;
  leagueNumbersTemplateURL: string;
  assets_version: string;
  api_version: string;
  /** The name of the environment; compare it with `Environment`. */
  env: string;
  isDebug: boolean;
  /** This page runs inside the phone app. */
  isMobile: boolean;
  /** The phone app's own bridge for choosing pictures is there. */
  isAndroid: boolean;
  oAuthClientId: string;
  oAuthClientSecret: string;
  googleBrowserApiKey: string;
  facebookAppId: string;
  /** The key of the chat's realtime database, and where its sign-in is, unless in its usual place. */
  firebaseApiKey: string;
  firebaseAuthURL: string;
  /** The project that product analytics go to; none are sent without it. */
  mixpanel_tracker: string;
  /** Where its service is, unless in its usual place. */
  productAnalyticsURL: string;
  /** Where page views and events are collected, and for which property; none are sent without both. */
  webAnalyticsURL: string;
  webAnalyticsProperty: string;
  /** The crash-report service's address for this project; nothing is reported without it. */
  crashReportsURL: string;
  /** Where the theme's pictures and icons lie. */
  assetPathPrefix: string;
  defaultTeamBanner: string;
}

export const Environment = { IOS: 'ios', ANDROID: 'android', WEB: 'prod', STAGING: 'stage', DEV: 'dev' } as const;

export const SETTINGS = new InjectionToken<Settings>('settings', { factory: () => readSettings(document) });

export const injectSettings = (): Settings => inject(SETTINGS);

export function readSettings(page: Document): Settings {
  // The attribute, because the property would complete the address and add a slash.
  const link = (id: string) => page.getElementById(id)?.getAttribute('href') ?? '';
  const meta = (id: string) => page.getElementById(id)?.getAttribute('content') ?? '';
  const isMobile = meta('isMobileApp') !== '';
  const cdnBaseURL = link('cdnBaseURL');
  const helpCentreURL = `${link('helpCentreURL')}/hc/en-us`;
  const article = (id: string) => link(id) || helpCentreURL;
  const assetPathPrefix = isMobile ? meta('assets_version') : `${cdnBaseURL}/${meta('assets_version')}`;
  return {
    baseURL: link('baseURL'),
    domainName: link('domainName'),
    cdnBaseURL,
    mapsURL: link('mapsURL'),
    weatherURL: link('weatherURL'),
    weatherTables: meta('weatherTables'),
    weatherIconsURL: link('weatherIconsURL'),
    facebookSDKURL: link('facebookSDKURL'),
    cardCheckoutURL: link('cardCheckoutURL'),
    cardProcessorURL: link('cardProcessorURL'),
    blogURL: link('blogURL'),
    helpCentreURL,
    importEventsArticleURL: article('importEventsArticleURL'),
    onlineCalendarArticleURL: article('onlineCalendarArticleURL'),
    calendarProblemsArticleURL: article('calendarProblemsArticleURL'),
    leagueScheduleArticleURL: article('leagueScheduleArticleURL'),
    spareAssistantArticleURL: article('spareAssistantArticleURL'),
    textMessagesArticleURL: article('textMessagesArticleURL'),
    publicSiteURL: link('publicSiteURL'),
    mentalHealthURL: link('mentalHealthURL'),
    twitterURL: link('twitterURL'),
    supportEmail: meta('supportEmail'),
    shareEmail: meta('shareEmail'),
    appStoreURL: link('appStoreURL'),
    playStoreURL: link('playStoreURL'),
    ashlSchedulesURL: link('ashlSchedulesURL'),
    teamSheetsTemplateURL: link('teamSheetsTemplateURL'),
    teamNumbersTemplateURL: link('teamNumbersTemplateURL'),
    leagueSheetsTemplateURL: link('leagueSheetsTemplateURL'),
    leagueNumbersTemplateURL: link('leagueNumbersTemplateURL'),
    assets_version: meta('assets_version'),
    api_version: meta('api_version'),
    env: meta('env'),
    isDebug: meta('isDebug') !== '',
    isMobile,
    isAndroid: 'Android_Interface' in globalThis,
    oAuthClientId: meta('oAuthClientId'),
    oAuthClientSecret: meta('oAuthClientSecret'),
    googleBrowserApiKey: meta('google_api_browser_key'),
    facebookAppId: meta('facebookAppId'),
    firebaseApiKey: meta('firebaseApiKey'),
    firebaseAuthURL: link('firebaseAuthURL'),
    mixpanel_tracker: meta('mixpanel_tracker'),
    productAnalyticsURL: link('productAnalyticsURL'),
    webAnalyticsURL: link('webAnalyticsURL'),
    webAnalyticsProperty: meta('webAnalyticsProperty'),
    crashReportsURL: link('crashReportsURL'),
    assetPathPrefix,
    defaultTeamBanner: `${assetPathPrefix}/themes/kestrune4/images/default-team-banner.jpg`,
  };
}
