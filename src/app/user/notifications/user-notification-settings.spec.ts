/*
 * Tests the notification page together with its alert switches against a simulated network. Each
 * test opens the page through open(), presses switches and then answers or refuses the waiting
 * requests by hand, which makes the order of events explicit. A save of the settings takes two
 * steps, a GET of the person and then the POST, so answerSelf() has to come before the POST can be
 * answered.
 */
import { TestBed } from '@angular/core/testing';
import { UIRouter, UIRouterGlobals, provideUIRouter } from '@uirouter/angular';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { control, press, show, textsOf } from '../../../testing/screen';
import { Analytics } from '../../core/analytics/analytics';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { UserNotificationSettings } from './user-notification-settings';

const SAVE = 'POST identity/self/notification-settings';
/**
 * The unknown field stands for anything that the service adds. Saves must send it back unchanged.
 */
const allOn = {
  should_receive_email: true,
  should_receive_push: true,
  should_receive_sms: true,
  should_receive_marketing: true,
  unknown: 7,
};
/**
 * The changes play the part of settings that were altered elsewhere since the page got its user.
 */
const answerSelf = (changes?: object) =>
  answer('GET identity/self', { id: 1, user_notification_settings: { ...allOn, ...changes } });
/**
 * The words in the order of the page: e-mail, push, SMS, marketing.
 */
const states = () => textsOf('mat-slide-toggle strong').join(' ');

function open(mailstop?: string) {
  const toast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      provideUIRouter({ deferInitialRender: true }),
      { provide: ToastService, useValue: { toast, failure: ToastService.prototype.failure } },
    ],
  });
  // Set before the component is created, so that it starts with the parameter in place.
  TestBed.inject(UIRouterGlobals).params['mailstop'] = mailstop;
  const user = TestBed.inject(CurrentUser);
  const screen = show(UserNotificationSettings);
  // The person arrives after the component, so an unsubscribe link has to wait for them.
  user.replace({ id: 1, status: 1, user_notification_settings: allOn });
  TestBed.tick();
  return { screen, user, toast };
}

it('puts a refused switch back, and keeps a stored one also when the person has left', () => {
  const { screen, user, toast } = open();
  press('Email Notifications');
  // Has no effect, because the first save is still running. Hence only the first word is "Off"
  // below.
  press('Push Notifications');
  expect(states()).toBe('Off On On On');
  expect(document.querySelector<HTMLElement>('qz-user-subscription-settings')?.hidden).toBe(true);
  answerSelf();
  refuse(SAVE, 422);
  // The toggle flips itself when clicked, so its own state is checked too and not only the word
  // beside it.
  expect([states(), control('Email Notifications').getAttribute('aria-checked')]).toEqual(['On On On On', 'true']);

  press('SMS Notifications');
  // Leaves while the save is under way. The rest shows that it still finishes, updates the user
  // and says so.
  screen.destroy();
  const stored = { ...allOn, should_receive_sms: false, should_receive_marketing: false };
  // Marketing was switched off elsewhere in the meantime. The body of the POST must keep that,
  // although the page still had it on.
  answerSelf({ should_receive_marketing: false });
  expect(answer(SAVE, stored)).toEqual(stored);
  expect(user.user().user_notification_settings).toEqual(stored);
  expect(toast.mock.calls.flat()).toEqual([
    'Your notification settings could not be updated. Please try again later.',
    'Your notification settings have been updated.',
  ]);
});

it('undoes no switch whose answer got lost when another is pressed', () => {
  const { toast } = open();
  press('Email Notifications');
  answerSelf();
  // A 504 leaves open whether the switch was stored, unlike the 422 above.
  refuse(SAVE, 504, '');
  expect(toast.mock.calls.flat(), 'no words that ask for another try').toEqual([
    expect.stringContaining('Your notification settings may not have been updated. The service gave no clear answer'),
  ]);
  const stored = { ...allOn, should_receive_email: false };
  // Answers the GET that follows an unclear failure by itself, not one that belongs to a save.
  answerSelf(stored);
  expect(states()).toBe('Off On On On');
  press('SMS Notifications');
  answerSelf(stored);
  // The body has both e-mail and SMS off: the earlier switch survives the later one.
  expect(answer(SAVE, stored)).toEqual({ ...stored, should_receive_sms: false });
});

// Only the exact value "yes" unsubscribes. The others must leave the switches alone and send
// nothing.
it.each([
  ['yes', 'Off Off Off Off', [SAVE]],
  ['YES', 'On On On On', []],
  ['1', 'On On On On', []],
])('with mailstop=%s shows %s', (mailstop, shown, writes) => {
  open(mailstop);
  expect(states()).toBe(shown);
  // Without a write no GET is waiting, so there would be nothing to answer.
  if (writes.length > 0) answerSelf();
  expect(allSent().filter((line) => line.startsWith('POST'))).toEqual(writes);
});

it('carries out an unsubscribe link that arrives during a save, once', async () => {
  open();
  const { stateRegistry, stateService } = TestBed.inject(UIRouter);
  // The state has to exist for the router to carry the parameter, and again when the page clears
  // it.
  stateRegistry.register({ name: 'settings', params: { mailstop: null } });
  press('SMS Notifications');
  await stateService.go('settings', { mailstop: 'yes' });
  TestBed.tick();
  answerSelf();
  answer(SAVE, { ...allOn, should_receive_sms: false });
  // With the first save out of the way, the link takes effect at once and shows all four as off
  // before its own answer.
  expect(states()).toBe('Off Off Off Off');
  // The router changes state asynchronously, so the cleared parameter can't be checked right away.
  await vi.waitFor(() => expect(stateService.params['mailstop']).toBeNull());
  answerSelf();
  refuse(SAVE);
  // Even a failed unsubscribe isn't tried again, since the link was used up when its save began.
  expect(allSent()).not.toContain(SAVE);
});

it('offers the alerts in their order, each of which saves by itself', () => {
  const { toast } = open();
  const profile = vi.spyOn(TestBed.inject(Analytics), 'setUserProperties');
  // U9 comes first here but has the higher order number, and Adult lacks has_subscription, so the
  // page should show U7, U9 and no Adult.
  const [u9, u7, adult] = [
    { id: 9, name: 'U9', short_name: 'u9', order_number: 2, has_subscription: true },
    { id: 7, name: 'U7', short_name: 'u7', order_number: 1, has_subscription: true },
    { id: 1, name: 'Adult', short_name: 'adult', order_number: 3 },
  ];
  // Times at the edges of a day in UTC. Shown in local time, the start would become August 31 west
  // of it and the end April 1 an hour east of it.
  const season = { season_starts_on: '2026-09-01T00:00:00Z', season_ends_on: '2027-03-31T23:30:00Z' };
  const soccer = { name: 'Soccer', short_name: 'soccer', order_number: 2, trainora_divisions: [u9, u7, adult] };
  answer('GET trainora/activities', [
    { ...soccer, ...season, has_subscriptions: true },
    { name: 'Hockey', short_name: 'hockey', order_number: 1, has_subscriptions: true, trainora_divisions: null },
    { name: 'Ringette', short_name: 'ringette', order_number: 0, trainora_divisions: [u9] },
  ]);
  answer('GET identity/self/subscriptions', [{ trainora_division: u9, is_subscribed: true, unknown: 7 }]);
  expect(textsOf('.sport > *, qz-alert-switch')).toEqual([
    'Hockey',
    'Soccer',
    'Session Plan Alerts will be sent Sep 1, 2026 until Mar 31, 2027',
    'U7',
    'U9',
  ]);

  // Both are clicked before either is answered, so two requests are open side by side: U7 first,
  // U9 second.
  const switches = [...document.querySelectorAll<HTMLElement>('qz-alert-switch button')];
  const [first, second] = switches.map((one) => {
    one.click();
    TestBed.tick();
    return sent('POST identity/self/subscriptions');
  });
  refuse(second);
  expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('The alert for U9 may not have been saved.'));
  // U9 had a subscription, which goes back whole with its unknown field. U7 had none, so its body
  // below holds just the id of the division.
  expect(second.request.body).toEqual({ trainora_division: u9, is_subscribed: false, unknown: 7 });
  expect(answer(first, { trainora_division: u7, is_subscribed: true })).toEqual({
    trainora_division: { id: 7 },
    is_subscribed: true,
  });
  // U7 is on because it was stored, U9 because its refused change was undone.
  expect(switches.map((one) => one.getAttribute('aria-checked'))).toEqual(['true', 'true']);
  expect(profile.mock.calls).toEqual([[{ 'Subscription: soccer u7': true }]]);

  // After the lost answer the list is read again. That answer is older than the first switch.
  answer('GET trainora/activities', [{ ...soccer, has_subscriptions: true }]);
  // U7 is missing here, yet its switch must stay on: what was stored while the list was being read
  // may not get lost.
  answer('GET identity/self/subscriptions', [{ trainora_division: u9, is_subscribed: true }]);
  expect(switches.map((one) => one.getAttribute('aria-checked'))).toEqual(['true', 'true']);
});
