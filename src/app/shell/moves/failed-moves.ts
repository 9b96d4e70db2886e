import { ErrorHandler, Injectable, inject, signal } from '@angular/core';
import { RejectType, Transition } from '@uirouter/angular';
import { failureOf } from '../../core/failures/failure';
import { addressOf } from '../../core/navigation/previous-state';
import { ScreenUnavailable } from '../../core/navigation/screen';
import { injectSettings } from '../../core/settings/settings';
import { ToastService } from '../../core/toasts/toast-service';
import { replacesAddress } from './replaces-address';
import { StartPage } from './start-page';

/** Someone who comes from these has no page to stay on. */
const WITHOUT_PAGE = ['', 'vade', 'login', 'register', 'logout'];

/**
 * Shows why a move failed. The person stays on the page where they were, with its address. Someone who has opened an
 * address, or has just signed in, has none: unless the page was refused, its address stays, and can be tried again.
 */
@Injectable({ providedIn: 'root' })
export class FailedMoves {
  private readonly startPage = inject(StartPage);
  private readonly toasts = inject(ToastService);
  private readonly errors = inject(ErrorHandler);
  private readonly isDebug = injectSettings().isDebug;

  /**
   * A page that can be opened by loading the application again. What it needs could not be loaded, for lack of a
   * connection or because there is a new release.
   */
  readonly unavailable = signal<{ address: string; isOnlyPage: boolean } | undefined>(undefined);

  handle(move: Transition): void {
    const rejection = move.error();
    // Other rejections don't matter: a newer move came first, or the page is open already.
    if (rejection?.type !== RejectType.ERROR) return;
    const failure: unknown = rejection.detail;
    if (this.isDebug) log(move, failure);
    const leadsNowhere = WITHOUT_PAGE.includes(move.from().name ?? '');
    // After Back or Forward, the address has changed already.
    if (!leadsNowhere) move.router.urlRouter.update();
    const isUnavailable = failure instanceof ScreenUnavailable;
    // Usually that is because of the connection or a new release, so it isn't reported as an error.
    const isNoFault = isUnavailable && Boolean(move.from().name);
    if (failure instanceof Error && !isNoFault) this.errors.handleError(failure);
    const isUnread = !(failure instanceof Error) && failureOf(failure).kind !== 'refused';
    if (isUnavailable || (leadsNowhere && (isUnread || move.to().name === 'user.home'))) {
      const address = addressOf(move);
      const isOnlyPage = leadsNowhere && replacesAddress(move);
      if (isOnlyPage) history.replaceState(history.state, '', address);
      this.unavailable.set({ address, isOnlyPage });
      return;
    }
    this.toasts.failure('The page', 'opened', failure);
    if (leadsNowhere) void this.startPage.open({ location: 'replace' });
  }
}

/** Without the parameters, as some are tokens or keys. */
function log(move: Transition, failure: unknown): void {
  const names = `From "${move.from().name}" to "${move.to().name}"`;
  const { status, lines } = failureOf(failure);
  console.error(names, status || '', ...lines);
}
