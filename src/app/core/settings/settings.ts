import { InjectionToken, inject } from '@angular/core';

/** The settings of a deployment, read once from the start page's head, so that one build serves all deployments. */
export type Settings = ReturnType<typeof readSettings>;

export const Environment = { IOS: 'ios', ANDROID: 'android', WEB: 'prod', STAGING: 'stage', DEV: 'dev' } as const;

export const SETTINGS = new InjectionToken<Settings>('settings', { factory: () => readSettings(document) });

export const injectSettings = (): Settings => inject(SETTINGS);

export function readSettings(page: Document) {
  // The attribute, because the property would complete the address and add a slash.
  const link = (id: string) => page.getElementById(id)?.getAttribute('href') ?? '';
  const meta = (id: string) => page.getElementById(id)?.getAttribute('content') ?? '';
  const isMobile = meta('isMobileApp') !== '';
  const cdnBaseURL = link('cdnBaseURL');
  const helpCentreURL = `${link('helpCentreURL')}/hc/en-us`;
  const article = (id: string) => link(id) || helpCentreURL;
  const assetPathPrefix = isMobile ? meta('assets_version') : `${cdnBaseURL}/${meta('assets_version')}`;
  return {
    /** The service's address, without a slash at its end. */
    baseURL: link('baseURL'),
    /** The web site's own address, for links that are handed out. */
    domainName: link('domainName'),
    cdnBaseURL,
    mapsURL: link('mapsURL'),
    /** Where forecasts are asked for, and in which of that service's sets of tables; none show without the address. */
    weatherURL: link('weatherURL'),
    weatherTables: meta('weatherTables'),
    weatherIconsURL: link('weatherIconsURL'),
    /** The social network's own script. */
    facebookSDKURL: link('facebookSDKURL'),
    /** The script of the card processor's hosted checkout, and the processor's own site. */
    cardCheckoutURL: link('cardCheckoutURL'),
    cardProcessorURL: link('cardProcessorURL'),
    // `surveyFormsURL`, the service of the surveys' forms, isn't here: only /scripts/phone-package.ts reads it, so that
    // the phone app may show those forms in a frame.
    blogURL: link('blogURL'),
    /** The start of the help centre. Its articles lead there, too, while they have no addresses of their own. */
    helpCentreURL,
    importEventsArticleURL: article('importEventsArticleURL'),
    onlineCalendarArticleURL: article('onlineCalendarArticleURL'),
    calendarProblemsArticleURL: article('calendarProblemsArticleURL'),
    leagueScheduleArticleURL: article('leagueScheduleArticleURL'),
    spareAssistantArticleURL: article('spareAssistantArticleURL'),
    textMessagesArticleURL: article('textMessagesArticleURL'),
    publicSiteURL: link('publicSiteURL'),
    mentalHealthURL: link('mentalHealthURL'),
    /** The host of the page that writes a tweet. */
    twitterURL: link('twitterURL'),
    supportEmail: meta('supportEmail'),
    /** The recipient of an e-mail that shares something; may be empty. */
    shareEmail: meta('shareEmail'),
    appStoreURL: link('appStoreURL'),
    playStoreURL: link('playStoreURL'),
    /** The outside league's page of schedules. */
    ashlSchedulesURL: link('ashlSchedulesURL'),
    /** Templates of schedules that don't come with the web site; each link shows only when it is set. */
    teamSheetsTemplateURL: link('teamSheetsTemplateURL'),
    teamNumbersTemplateURL: link('teamNumbersTemplateURL'),
    leagueSheetsTemplateURL: link('leagueSheetsTemplateURL'),
    leagueNumbersTemplateURL: link('leagueNumbersTemplateURL'),
    assets_version: meta('assets_version'),
    api_version: meta('api_version'),
    /** The name of the environment; compare it with `Environment`. */
    env: meta('env'),
    isDebug: meta('isDebug') !== '',
    /** This page runs inside the phone app. */
    isMobile,
    /** The phone app's own bridge for choosing pictures is there. */
    isAndroid: 'Android_Interface' in globalThis,
    oAuthClientId: meta('oAuthClientId'),
    oAuthClientSecret: meta('oAuthClientSecret'),
    googleBrowserApiKey: meta('google_api_browser_key'),
    facebookAppId: meta('facebookAppId'),
    /** The key of the chat's realtime database, and where its sign-in is, unless in its usual place. */
    firebaseApiKey: meta('firebaseApiKey'),
    firebaseAuthURL: link('firebaseAuthURL'),
    /** The project that product analytics go to; none are sent without it. */
    mixpanel_tracker: meta('mixpanel_tracker'),
    /** Where its service is, unless in its usual place. */
    productAnalyticsURL: link('productAnalyticsURL'),
    /** Where page views and events are collected, and for which property; none are sent without both. */
    webAnalyticsURL: link('webAnalyticsURL'),
    webAnalyticsProperty: meta('webAnalyticsProperty'),
    /** The crash-report service's address for this project; nothing is reported without it. */
    crashReportsURL: link('crashReportsURL'),
    /** Where the theme's pictures and icons lie. */
    assetPathPrefix,
    defaultTeamBanner: `${assetPathPrefix}/themes/kestrune4/images/default-team-banner.jpg`,
  };
}
