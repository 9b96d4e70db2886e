import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { ApplicationConfig, inject, provideAppInitializer, provideBrowserGlobalErrorListeners } from '@angular/core';
import { TransitionService, provideUIRouter } from '@uirouter/angular';
import { provideIcons } from './core/icons/icons';
import { loadScreens } from './core/navigation/screen';
import { requestPipeline } from './request-pipeline';
import { readSettings } from './core/settings/settings';
import { TokenWatch } from './identity/session/token-watch';
import { stateTree } from './state-tree';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(withInterceptors(requestPipeline)),
    provideIcons(),
    provideUIRouter({ states: stateTree, useHash: readSettings(document).isMobile }),
    provideAppInitializer(() => loadScreens(inject(TransitionService))),
    provideAppInitializer(() => inject(TokenWatch).start()),
  ],
};
