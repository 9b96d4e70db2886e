/*
 * Starts `Navigation` on a real router with a handful of bare states, and checks what is left
 * after moves and after the end of a session. Most tests go to some states, announce an event if
 * need be, and then look at the current state or at what `PreviousState` remembers. Moves that
 * `Navigation` starts by itself return no promise to the test, so their results are awaited with
 * `vi.waitFor`.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { Ng2StateDeclaration, RawParams, UIRouter, provideUIRouter } from '@uirouter/angular';
import { provideService } from '../../../testing/providers';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';
import { SidePanels } from '../../core/layout/side-panels';
import { PreviousState } from '../../core/navigation/previous-state';
import { ToastService } from '../../core/toasts/toast-service';
import { UserRegistrationService } from '../../identity/entrance/user-registration-service';
import { AuthTokenStorage } from '../../identity/session/auth-token-storage';
import { Navigation } from './navigation';

/**
 * The kind `refused` matters: `FailedMoves` then shows a toast and moves on, instead of offering
 * the address for another try.
 */
const refusal = new Failure('refused', 404, 'There is no such team.');
/**
 * `user` may follow `user.home`, because the router holds a state back until its parent is
 * registered. In `page`, `answer` is dynamic, so a change of it enters and exits nothing, and it
 * isn't inherited, so the next move drops it, whereas `id` is carried over.
 */
const states: Ng2StateDeclaration[] = [
  ...['splash', 'register', 'oauth_authorize', 'user.home'].map((name) => ({ name })),
  { name: 'user' },
  { name: 'onboarding', redirectTo: 'register' },
  { name: 'login', params: { wasUnauthorized: null } },
  { name: 'page', params: { id: null, answer: { value: null, inherit: false, dynamic: true } } },
  { name: 'event', url: '/event?m&u&resp', params: { m: null, u: null, resp: null } },
  { name: 'missing', resolve: [{ token: 'data', resolveFn: () => Promise.reject(refusal) }] },
];

describe('Navigation', () => {
  beforeEach(() => {
    // What one test has stored must not reach the next.
    sessionStorage.clear();
    vi.stubGlobal('scrollTo', vi.fn());
    // The router must not read the address by itself. `start` does that with `listen` and `sync`,
    // once its hooks are in place.
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        provideUIRouter({ states, config: ({ urlService }: UIRouter) => urlService.deferIntercept() }),
      ],
    });
    TestBed.inject(Navigation).start();
  });

  // A move that fails or is overtaken rejects its promise. The tests look at where it ended, so
  // the rejection is dropped.
  const go = (name: string, params: RawParams = {}) =>
    TestBed.inject(UIRouter)
      .stateService.go(name, params)
      .catch(() => undefined);
  const current = () => TestBed.inject(UIRouter).globals.current.name;

  // The entrance states never become the destination, however many of them follow a page.
  // `onboarding` is a case of its own: the hook in `start` runs before the redirect, so it sees a
  // move to a state that is never shown.
  it.each([
    ['the page that was left', ['page', 'login'], 'page'],
    ['the first page itself', ['page'], 'page'],
    ['the page before two others to sign in', ['page', 'login', 'register', 'login'], 'page'],
    ['the page that a failed move started from', ['page', 'missing'], 'page'],
    ['nothing when only the entrance was shown', ['splash', 'login'], undefined],
    ['nothing of what only leads on', ['splash', 'onboarding'], undefined],
  ])('remembers %s', async (_, moves, expected) => {
    for (const move of moves) await go(move);
    expect(TestBed.inject(PreviousState).destination?.name).toBe(expected);
  });

  // The same two moves as in the first row above; only the parameter `wasUnauthorized` makes the
  // difference.
  it('forgets when the session was refused', async () => {
    await go('page');
    await go('login', { wasUnauthorized: true });
    expect(TestBed.inject(PreviousState).destination).toBeUndefined();
  });

  // The destination is the page that is shown, here with `id` 1 and without `answer`. The way back
  // is the one before it, so it exists only after the move to `id` 2.
  it('knows no way back to the very page that is shown, and never replays an answer given by a link', async () => {
    const memory = TestBed.inject(PreviousState);
    await go('page', { id: 1, answer: 'in' });
    expect(memory.destination).toEqual({ name: 'page', params: { id: 1 } });
    expect(memory.wayBack).toBeUndefined();
    await go('page', { id: 2 });
    expect(memory.wayBack).toEqual({ name: 'page', params: { id: 1 } });
  });

  it('leaves the menu and the scroll position alone while the page stays', async () => {
    const { left } = TestBed.inject(SidePanels);
    await go('page', { id: 1, answer: 'in' });
    left.set(true);
    // The first move has scrolled already, and only later calls should count.
    vi.mocked(scrollTo).mockClear();
    // Only the dynamic parameter changes, so no state is entered or exited and `begin` stops
    // early. The move to `user.home` exits `page`, which closes the panel and scrolls once.
    await go('page', { answer: null });
    expect([left(), vi.mocked(scrollTo).mock.calls.length]).toEqual([true, 0]);
    await go('user.home');
    expect([left(), vi.mocked(scrollTo).mock.calls.length]).toEqual([false, 1]);
  });

  // Both refusals lead to the sign-in, but `oauth_authorize` may stay open only when the session
  // is unauthorized. When it is forbidden, `login` is the only exception.
  it.each([
    ['qz.auth.did.logout', 'page', 'splash'],
    ['qz.auth.unauthorized', 'page', 'login'],
    ['qz.auth.unauthorized', 'oauth_authorize', 'oauth_authorize'],
    ['qz.auth.forbidden', 'oauth_authorize', 'login'],
    ['qz.auth.forbidden', 'login', 'login'],
  ] as const)('on %s leads from "%s" to "%s", and to nowhere else after the next sign-in', async (event, from, to) => {
    await go(from);
    TestBed.inject(ApplicationEvents).announce(event);
    await vi.waitFor(() => expect(current()).toBe(to));
    expect(TestBed.inject(PreviousState).destination).toBeUndefined();
  });

  const answer = { m: '5', u: '9', resp: 'in' };

  // Only a complete answer that meets an unauthorized session survives the sign-in. With `m` alone
  // there is nothing to carry out, and the other two events make `Navigation` forget the errand.
  it.each([
    ['qz.auth.unauthorized', answer, 'event'],
    ['qz.auth.unauthorized', { m: '5' }, 'user.home'],
    ['qz.auth.forbidden', answer, 'user.home'],
    ['qz.auth.did.logout', answer, 'user.home'],
  ] as const)('on %s at an address with %o, the next sign-in leads to "%s"', async (event, params, expected) => {
    const signIn = () => TestBed.inject(UserRegistrationService).goTo({ name: 'user.home', params: { raw: {} } });
    await go('event', params);
    TestBed.inject(ApplicationEvents).announce(event);
    await vi.waitFor(() => expect(current()).toMatch(/login|splash/));
    signIn();
    await vi.waitFor(() => expect(current()).toBe(expected));
    // The errand counts once: a second sign-in, after another page, leads home in all rows.
    await go('page');
    await go('login');
    signIn();
    await vi.waitFor(() => expect(current()).toBe('user.home'));
  });

  it('takes away what was asked in a session that has ended', async () => {
    await go('page');
    // Taken once and read twice: the dialog service changes this same array when a dialog opens or
    // closes.
    const { openDialogs } = TestBed.inject(MatDialog);
    TestBed.inject(ConfirmationModalService).ask('Update All Future Events?', '', 'Yes', 'No').subscribe();
    expect(openDialogs).toHaveLength(1);
    TestBed.inject(ApplicationEvents).announce('qz.auth.unauthorized');
    await vi.waitFor(() => expect(openDialogs).toHaveLength(0));
  });

  it('reports what keeps the first page from coming', async () => {
    const error = new TypeError('No such function');
    // Fails the move before any page is shown. The state it comes from has no name, and the error
    // is no `Failure`, so it has to reach the `ErrorHandler`.
    TestBed.inject(UIRouter).transitionService.onStart({ to: 'user.home' }, () => Promise.reject(error));
    const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    await go('user.home');
    expect(report).toHaveBeenCalledExactlyOnceWith(error);
  });

  // Someone on `page` stays there. `login` is no page to stay on, so `StartPage` chooses between
  // the splash screen and the home.
  it.each([
    ['page', false, 'page'],
    ['login', false, 'splash'],
    ['login', true, 'user.home'],
  ])(
    'after a move that failed on "%s" (signed in: %s) shows "%s", and says why',
    async (from, isSignedIn, expected) => {
      // With a stored token, `StartPage` finds the person signed in.
      if (isSignedIn) await TestBed.inject(AuthTokenStorage).storeAuthToken({ access_token: 'a', expires_in: 3600 });
      const toast = vi.spyOn(TestBed.inject(ToastService), 'toast');
      await go(from);
      await go('missing');
      await vi.waitFor(() => expect(current()).toBe(expected));
      expect(toast).toHaveBeenCalledWith('The page could not be opened. There is no such team.');
    },
  );
});
