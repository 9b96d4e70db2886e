/*
 * Puts together what the application starts with: error handling, requests through the pipeline,
 * the router with its states, and the start-up tasks. Angular runs environment initializers before
 * app initializers, and starts the latter in the order listed here, so moving an entry can change
 * who hears an event first.
 */
import { provideHttpClient, withFetch, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
  provideEnvironmentInitializer,
} from '@angular/core';
import { TransitionService, UIRouter, provideUIRouter } from '@uirouter/angular';
import { startChat } from './chat/start-chat';
import { startReporting } from './core/analytics/start-reporting';
import { CrashReports } from './core/crashes/crash-reports';
import { closeOverlaysOnBack } from './core/dialogs/close-overlays-on-back';
import { catchLostFocus } from './core/fields/lost-focus';
import { BackSteps } from './core/navigation/back-steps';
import { afterFirstScreen } from './core/navigation/first-screen';
import { loadLateCode } from './core/navigation/late';
import { readSettings } from './core/settings/settings';
import { ToastService } from './core/toasts/toast-service';
import { TokenWatch } from './identity/session/token-watch';
import { requestPipeline } from './request-pipeline';
import { fetchAhead } from './shell/moves/fetch-ahead';
import { followHeadings } from './shell/moves/headings';
import { Navigation } from './shell/moves/navigation';
import { stateTree } from './state-tree';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: CrashReports },
    provideHttpClient(withFetch(), withInterceptors(requestPipeline)),
    // Before there is a router, which would follow every step back.
    provideEnvironmentInitializer(() => void inject(BackSteps)),
    // Before the router's own start: the first to listen to sign-ins and state changes.
    provideAppInitializer(startReporting),
    provideUIRouter({
      states: stateTree,
      useHash: readSettings(document).isMobile,
      // Keeps the router from acting on the address by itself. The last task below starts
      // `Navigation` once the token watch has started.
      config: ({ urlService }: UIRouter) => urlService.deferIntercept(),
    }),
    provideAppInitializer(() => {
      const transitions = inject(TransitionService);
      const toasts = inject(ToastService);
      loadLateCode(transitions);
      // Without the `catch`, a failed preparation would be reported as an unhandled rejection.
      afterFirstScreen(transitions, () => void toasts.prepare().catch(() => undefined));
    }),
    provideAppInitializer(followHeadings),
    provideAppInitializer(catchLostFocus),
    provideAppInitializer(closeOverlaysOnBack),
    provideAppInitializer(fetchAhead),
    provideAppInitializer(startChat),
    provideAppInitializer(async () => {
      // Injected before the `await`, because `inject` works only in the synchronous part of an
      // initializer. Angular waits for the returned promise before it shows the application.
      const navigation = inject(Navigation);
      await inject(TokenWatch).start();
      navigation.start();
    }),
  ],
};
