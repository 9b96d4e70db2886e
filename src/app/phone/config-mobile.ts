import { inject } from '@angular/core';
import { Settings, injectSettings } from '../core/settings/settings';
import { ClientCredentials } from '../identity/session/client-credentials';
import { native } from './native-layer';

export function configMobile(): void {
  native.StatusBar.overlaysWebView(false);
  // The package's config says "blackopaque", which the plug-in no longer knows.
  native.StatusBar.styleLightContent();
  startCrashReports(injectSettings());
  // Creating this starts to read the credentials.
  inject(ClientCredentials);
  native.navigator.splashscreen?.hide();
}

/** Starts only the plug-in's native part. Its script would report the page's errors a second time. */
function startCrashReports({ crashReportsURL: dsn, env: environment }: Settings): void {
  if (native.Sentry) native.cordova.exec(null, null, 'Sentry', 'startWithOptions', [{ dsn, environment }]);
}
