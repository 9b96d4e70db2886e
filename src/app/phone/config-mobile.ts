import { inject } from '@angular/core';
import { Settings, injectSettings } from '../core/settings/settings';
import { ClientCredentials } from '../identity/session/client-credentials';
import { native } from './native-layer';

export function configMobile(): void {
  native.StatusBar.overlaysWebView(false);
  // What the package's "blackopaque" stands for; the plug-in no longer knows that name.
  native.StatusBar.styleLightContent();
  startCrashReports(injectSettings());
  // They are asked for as soon as they exist.
  inject(ClientCredentials);
  native.navigator.splashscreen?.hide();
}

/** Only the plug-in's native half: its script would report the page's errors a second time, and unfiltered. */
function startCrashReports({ crashReportsURL: dsn, env: environment }: Settings): void {
  if (native.Sentry) native.cordova.exec(null, null, 'Sentry', 'startWithOptions', [{ dsn, environment }]);
}
