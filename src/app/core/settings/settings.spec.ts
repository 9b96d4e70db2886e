/*
 * Checks which settings come out of the links and metas in a page's head, using small documents
 * parsed from text.
 */
import { readSettings } from './settings';

function page(head: string): Document {
  return new DOMParser().parseFromString(`<html><head>${head}</head></html>`, 'text/html');
}

describe('readSettings', () => {
  it('takes addresses as they are written and counts any text as a flag that is on', () => {
    const settings = readSettings(
      page(`<link id="baseURL" href="https://zave.test"><link id="cdnBaseURL" href="https://cdn.test/content">
        <link id="helpCentreURL" href="https://help.test"><link id="spareAssistantArticleURL" href="https://help.test/7">
        <meta id="assets_version" content="4.7.0"><meta id="isDebug" content="0"><meta id="isMobileApp" content="">`),
    );
    // The content "0" is text, so `isDebug` is on, while the empty `isMobileApp` is off. No link
    // gives the article about importing events, so its address is built from the help centre's.
    expect(settings).toMatchObject({
      baseURL: 'https://zave.test',
      spareAssistantArticleURL: 'https://help.test/7',
      importEventsArticleURL: 'https://help.test/hc/en-us',
      assetPathPrefix: 'https://cdn.test/content/4.7.0',
      isDebug: true,
      isMobile: false,
      env: '',
    });
  });

  it('finds the theme beside the start page in the phone app', () => {
    const settings = readSettings(
      page(`<link id="cdnBaseURL" href="https://cdn.test/content">
        <meta id="assets_version" content="4.7.0"><meta id="isMobileApp" content="1">`),
    );
    // The address of the CDN is given here as well, but the path must begin with the version.
    expect(settings.defaultTeamBanner).toBe('4.7.0/themes/kestrune4/images/default-team-banner.jpg');
  });
});
