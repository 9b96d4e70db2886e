import { Injectable, Injector, inject, signal } from '@angular/core';
import { Transition, UIRouter } from '@uirouter/angular';
import { closeDialogs } from '../../core/dialogs/close-dialogs';
import { ApplicationEvents } from '../../core/events/application-events';
import { SidePanels } from '../../core/layout/side-panels';
import { MailErrand } from '../../core/navigation/mail-errand';
import { PreviousState } from '../../core/navigation/previous-state';
import { readableAddress } from '../../core/navigation/readable-address';
import { CurrentUser } from '../../identity/current-user';
import { FailedMoves } from './failed-moves';
import { StartPage } from './start-page';

/** A move that takes no longer than this, in milliseconds, needs no sign that it is under way. */
const UNNOTICED = 300;

/** What happens around every move from page to page, and where a session's end leads. */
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

  private wasSignedIn = false;

  /** The next page keeps the person waiting. */
  readonly isSlow = signal(false);

  /** Opens the page that the address names. What an earlier visit left of the session has to be known by now. */
  start(): void {
    const { transitionService, stateService, urlService } = this.router;
    stateService.defaultErrorHandler(() => undefined); // `FailedMoves` tells of them
    // Earlier than the router's own hooks, which start the loads of the next page.
    transitionService.onStart({}, (move) => this.begin(move), { priority: 3000 });
    transitionService.onSuccess({}, (move) => {
      if (isToAnotherPage(move) && !keepsScroll(move)) scrollTo(0, 0);
    });
    transitionService.onError({}, (move) => this.failedMoves.handle(move));
    // Their record is gone by the time that the session has ended.
    this.events.on('qz.auth.will.logout', () => (this.wasSignedIn = this.user.isSignedIn()));
    this.events.on('qz.auth.did.logout', () => {
      this.errand.forget();
      // Only then: this move, too, leaves a page, which the next person to sign in wasn't on.
      const forget = () => this.forgetSession();
      this.router.stateService.go('splash').then(forget, forget);
    });
    this.events.on('qz.auth.unauthorized', () => {
      this.errand.keep();
      this.askToSignIn(['login', 'oauth_authorize']);
    });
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
    if (!isToAnotherPage(move)) return;
    this.previousState.follow(move);
    this.errand.follow(move);
    this.panels.left.set(false);
    this.failedMoves.unavailable.set(undefined);
    // A move that was overtaken may never end.
    const look = () => this.isSlow.set(this.router.globals.transition === move);
    const notice = setTimeout(look, UNNOTICED);
    const end = () => {
      clearTimeout(notice);
      if (!this.router.globals.transition) this.isSlow.set(false);
    };
    move.promise.then(end, end);
  }

  /** Those who stay on a page where they can sign in needn't be sent anywhere. */
  private askToSignIn(except: string[]): void {
    const { current, transition } = this.router.globals;
    if (except.includes(current.name ?? '') && !transition) return;
    this.forgetSession();
    // Going back must not open the link again that has asked for the errand, nor a page that nobody could see.
    const location = this.errand.pending || !this.wasSignedIn ? 'replace' : true;
    this.router.stateService.go('login', { wasUnauthorized: true }, { reload: true, location });
  }

  /** The way in shows neither a way back into the session that has ended nor what was asked in it. */
  private forgetSession(): void {
    this.previousState.forget();
    closeDialogs(this.injector).catch(() => undefined); // Who can't load them has opened none.
  }
}

/** Some values can leave or enter the address while the page stays as it is, and some states open beside it. */
function isToAnotherPage(move: Transition): boolean {
  return [...move.entering(), ...move.exiting()].some(({ data }) => !data?.isBesidePage);
}

/** A state may say that its children without an address are only parts of its page, wherever on it they stand. */
function keepsScroll(move: Transition): boolean {
  return [...move.entering(), ...move.exiting()].every(({ url, data }) => !url && data?.keepsScroll);
}
