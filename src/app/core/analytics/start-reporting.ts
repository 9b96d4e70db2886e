import { inject } from '@angular/core';
import { TransitionService } from '@uirouter/angular';
import { CrashReports } from '../crashes/crash-reports';
import { afterFirstScreen } from '../navigation/first-screen';
import { Analytics } from './analytics';
import { ProductAnalytics } from './product-analytics';
import { WebAnalytics } from './web-analytics';

/** Listens from the start, but connects to the outside services only when a screen can be used. */
export function startReporting(): void {
  const transitions = inject(TransitionService);
  const web = inject(WebAnalytics);
  const services = [inject(CrashReports), inject(ProductAnalytics), web];
  inject(Analytics).startListeningForUserChanges();
  // The first page is no page view.
  transitions.onSuccess({ from: (state) => state?.name !== '' }, () => web.pageView(), { priority: -1 });
  afterFirstScreen(transitions, () => services.forEach((service) => void service.start()));
}
