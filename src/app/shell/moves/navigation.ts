import { Injectable, Injector, inject, signal } from '@angular/core';
import { Transition, UIRouter } from '@uirouter/angular';
import { closeDialogs } from '../../core/dialogs/close-dialogs';
import { ApplicationEvents } from '../../core/events/application-events';
import { SidePanels } from '../../core/layout/side-panels';
import { MailErrand } from '../../core/navigation/mail-errand';
import { PreviousState } from '../../core/navigation/previous-state';
import { readableAddress } from '../../core/navigation/readable-address';
import { Telling } from '../../core/telling/telling';
import { CurrentUser } from '../../identity/current-user';
import { FailedMoves } from './failed-moves';
import { replacesAddress } from './replaces-address';
import { StartPage } from './start-page';

/** How long a page may take to open before a sign of loading shows, in milliseconds. */
const UNNOTICED = 300;

/** What happens at every move from page to page, and where people are led when their session ends. */
@Injectable({ providedIn: 'root' })
export class Navigation {
  private readonly router = inject(UIRouter);
  private readonly events = inject(ApplicationEvents);
  private readonly previousState = inject(PreviousState);
  private readonly errand = inject(MailErrand);
  private readonly panels = inject(SidePanels);
  private readonly startPage = inject(StartPage);
  private readonly failedMoves = inject(FailedMoves);
  private readonly user = inject(CurrentUser);
  private readonly injector = inject(Injector);
  private readonly telling = inject(Telling);

  private wasSignedIn = false;

  /** The next page takes long to open. */
  readonly isSlow = signal(false);

  /** Opens the page in the address. The token of an earlier visit must be known before. */
  start(): void {
    const { transitionService, stateService, urlService } = this.router;
    stateService.defaultErrorHandler(() => undefined); // `FailedMoves` tells of them
    // Before the router's own hooks, which start to load the next page.
    transitionService.onStart({}, (move) => this.begin(move), { priority: 3000 });
    transitionService.onSuccess({}, (move) => {
      if (isToAnotherPage(move) && !keepsScroll(move)) scrollTo(0, 0);
    });
    transitionService.onError({}, (move) => this.failedMoves.handle(move));
    // Noted now, because the record is gone when the session has ended.
    this.events.on('qz.auth.will.logout', () => (this.wasSignedIn = this.user.isSignedIn()));
    this.events.on('qz.auth.did.logout', () => {
      this.errand.forget();
      // After this move, because it would otherwise be remembered for the next person.
      const forget = () => this.forgetSession();
      this.router.stateService.go('splash').then(forget, forget);
    });
    this.events.on('qz.auth.unauthorized', () => this.askToSignIn(['login', 'oauth_authorize']));
    this.events.on('qz.auth.forbidden', () => {
      this.errand.forget();
      this.askToSignIn(['login']);
    });
    urlService.rules.otherwise(() => void this.startPage.open({ location: 'replace' }));
    history.replaceState(history.state, '', readableAddress(location));
    urlService.listen();
    urlService.sync();
  }

  private begin(move: Transition): void {
    this.errand.follow(move);
    if (!isToAnotherPage(move)) return;
    this.previousState.follow(move);
    this.panels.left.set(false);
    this.telling.isLeaving = true;
    this.failedMoves.unavailable.set(undefined);
    // Only if this move is still the current one.
    const look = () => this.isSlow.set(this.router.globals.transition === move);
    const notice = setTimeout(look, UNNOTICED);
    const end = () => {
      clearTimeout(notice);
      if (this.router.globals.transition) return;
      this.isSlow.set(false);
      this.telling.isLeaving = false;
    };
    move.promise.then(end, end);
  }

  /** Leads to the sign-in, unless the person is on a page where they can sign in already. */
  private askToSignIn(except: string[]): void {
    const { current, transition } = this.router.globals;
    if (except.includes(current.name ?? '') && !transition) return;
    this.forgetSession();
    // So that Back leads to the last page that the person could see, and to no other.
    const isUnseen = transition ? replacesAddress(transition) : !this.wasSignedIn;
    const location = isUnseen ? 'replace' : true;
    this.router.stateService.go('login', { wasUnauthorized: true }, { reload: true, location });
  }

  /** The next person must neither be led to pages of the ended session nor see its dialogs. */
  private forgetSession(): void {
    this.previousState.forget();
    closeDialogs(this.injector).catch(() => undefined); // Who can't load them has opened none.
  }
}

/** Not if only parameters change, or if the state opens beside the page. */
function isToAnotherPage(move: Transition): boolean {
  return [...move.entering(), ...move.exiting()].some(({ data }) => !data?.isBesidePage);
}

/** Some states are only parts of a page: it doesn't scroll to its top when they open. */
function keepsScroll(move: Transition): boolean {
  return [...move.entering(), ...move.exiting()].every(({ url, data }) => !url && data?.keepsScroll);
}
