/*
 * Turns the web application's configuration into the one for the phone. It waits for the device,
 * then adds the phone's own versions of some services and an initializer that runs the set-up
 * steps. The steps inject those services, so they already get the replacements.
 */
import {
  ApplicationConfig,
  Injector,
  Provider,
  inject,
  provideAppInitializer,
  runInInjectionContext,
} from '@angular/core';
import { ICalLauncher } from '../core/links/ical-launcher';
import { WindowOpener } from '../core/links/window-opener';
import { InstalledApp } from '../core/settings/installed-app';
import { StorageService } from '../core/storage/storage-service';
import { ClientCredentials } from '../identity/session/client-credentials';
import { FacebookService } from '../identity/social/facebook-service';
import { initBackButtonSupport } from './back-button-support';
import { configMobile } from './config-mobile';
import { DeviceRunOnReady, atNext } from './device-signals';
import { initFirebaseConnectionSupport } from './firebase-connection-support';
import { initMobileAnalyticsSupport } from './mobile-analytics-support';
import { initOfflineSupport } from './offline-support';
import { initOutsideLinkSupport } from './outside-link-support';
import { initPushNotificationSupport } from './push/push-notification-support';
import { InjectedCredentials } from './replacements/injected-credentials';
import { PhoneApp } from './replacements/phone-app';
import { PhoneFacebookService } from './replacements/phone-facebook-service';
import { PhoneICalLauncher } from './replacements/phone-ical-launcher';
import { PhoneStorageService } from './replacements/phone-storage-service';
import { PhoneWindowOpener } from './replacements/phone-window-opener';

/**
 * Code elsewhere goes on injecting the class on the left and gets an instance of the one on the
 * right.
 */
const replacements: Provider[] = [
  { provide: ClientCredentials, useClass: InjectedCredentials },
  { provide: FacebookService, useClass: PhoneFacebookService },
  { provide: ICalLauncher, useClass: PhoneICalLauncher },
  { provide: InstalledApp, useClass: PhoneApp },
  { provide: StorageService, useClass: PhoneStorageService },
  { provide: WindowOpener, useClass: PhoneWindowOpener },
];

const steps = [
  configMobile,
  initPushNotificationSupport,
  initMobileAnalyticsSupport,
  initOfflineSupport,
  initFirebaseConnectionSupport,
  initOutsideLinkSupport,
  initBackButtonSupport,
];

const MobileSupport = [replacements, provideAppInitializer(runSteps)];

/** Adds what the phone app needs to the application, once the device is ready. */
export async function onPhone({ providers }: ApplicationConfig): Promise<ApplicationConfig> {
  // No injector exists before the application starts, so the injected runner can't be used here,
  // only the plain listener.
  await new Promise<void>((resolve) => atNext('deviceready', resolve));
  // These have to come last: when a token is provided twice, Angular takes the later provider.
  return { providers: [...providers, MobileSupport] };
}

/** Runs all steps. If one fails, it is reported, and the others still run. */
function runSteps(): void {
  // A step runs from a signal's listener, where inject() would fail. The injector is kept here,
  // while there is one, and handed to the step when it runs.
  const injector = inject(Injector);
  const runOnReady = inject(DeviceRunOnReady);
  // Each step is a separate piece of work with its own error handling, which is why one that
  // throws doesn't stop the loop. Nothing waits for the results.
  for (const step of steps) void runOnReady(() => runInInjectionContext(injector, step));
}
