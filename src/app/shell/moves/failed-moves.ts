import { ErrorHandler, Injectable, inject, signal } from '@angular/core';
import { RejectType, StateService, Transition } from '@uirouter/angular';
import { ScreenUnavailable } from '../../core/navigation/screen';
import { failureLines, failureStatus } from '../../core/requests/failure';
import { injectSettings } from '../../core/settings/settings';
import { ToastService } from '../../core/toasts/toast-service';
import { StartPage } from './start-page';

/** These leave the page empty, or covered by a dialog that closes when a move starts. */
const WITHOUT_PAGE = ['', 'vade', 'login', 'register', 'logout'];

/** Tells of moves that failed. What was shown stays, as does its address. */
@Injectable({ providedIn: 'root' })
export class FailedMoves {
  private readonly states = inject(StateService);
  private readonly startPage = inject(StartPage);
  private readonly toasts = inject(ToastService);
  private readonly errors = inject(ErrorHandler);
  private readonly isDebug = injectSettings().isDebug;

  /**
   * The address of a page that can only be had by loading everything anew: there was no connection when its program
   * was needed, or there is a new release.
   */
  readonly unavailable = signal<string | undefined>(undefined);

  handle(move: Transition): void {
    const rejection = move.error();
    // All others were overtaken by a newer move, or lead to the page that is shown already.
    if (rejection?.type !== RejectType.ERROR) return;
    const failure: unknown = rejection.detail;
    if (this.isDebug) log(move, failure);
    const leadsNowhere = WITHOUT_PAGE.includes(move.from().name ?? '');
    // Going back or forward has changed the address already.
    if (!leadsNowhere) move.router.urlRouter.update();
    const isUnavailable = failure instanceof ScreenUnavailable;
    // Once a page has opened, it is mostly the fault of the connection, or of a new release.
    const isNoFault = isUnavailable && Boolean(move.from().name);
    if (failure instanceof Error && !isNoFault) this.errors.handleError(failure);
    if (isUnavailable || (leadsNowhere && move.to().name === 'user.home')) {
      this.unavailable.set(this.states.href(move.to(), move.params()) ?? '');
      return;
    }
    this.toasts.failure(failure);
    if (leadsNowhere) void this.startPage.open({ location: 'replace' });
  }
}

/** Never names parameters: some hold tokens and keys. */
function log(move: Transition, failure: unknown): void {
  const names = `From "${move.from().name}" to "${move.to().name}"`;
  console.error(names, failureStatus(failure) ?? '', ...failureLines(failure));
}
