/*
 * Tests when the record of the signed-in person takes over an answer from the service, and when it
 * stays as it is. `changes` lists ways of saving, and one test runs each of them twice: with the
 * same person still there, and with somebody else in place. The other tests cover loads that
 * overtake each other and the calendar's address. The faked network lets a test choose the order
 * of the answers.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { provideService } from '../../testing/providers';
import { CurrentUser } from './current-user';
import { User } from './user';
import { UserProfileService } from './user-profile-service';

const settings = {
  should_receive_email: true,
  should_receive_marketing: false,
  should_receive_push: true,
  should_receive_sms: false,
};
/**
 * No change below touches `shoe_size`, so finding it in the first two sent bodies shows that the
 * whole record goes out.
 */
const sam = { id: 2, status: 1, name: 'Sam', shoe_size: 44 } as User;
const silent = { ...settings, should_receive_email: false };

/**
 * A row holds a title, the call, its path, the body it should send, the service's answer, and the
 * fields that should then differ from `sam`.
 */
const changes: [string, (user: CurrentUser) => Observable<unknown>, string, object, object, Partial<User>][] = [
  [
    'a profile',
    (user) => user.save({ name: 'Samuel' }, {}),
    'v3/identity/self',
    { ...sam, name: 'Samuel' },
    { ...sam, name: 'Samuel' },
    { name: 'Samuel' },
  ],
  [
    'a verified telephone',
    (user) => user.verifyTelephone('123456'),
    'v1/identity/self/telephone/verify',
    { ...sam, verification_code: '123456' },
    { ...sam, has_verified_telephone: true },
    { has_verified_telephone: true },
  ],
  [
    'notification settings',
    (user) => user.saveNotificationSettings(silent),
    'v1/identity/self/notification-settings',
    silent,
    silent,
    { user_notification_settings: silent },
  ],
];

describe('CurrentUser', () => {
  let user: CurrentUser;
  let network: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideService() });
    user = TestBed.inject(CurrentUser);
    network = TestBed.inject(HttpTestingController);
    user.replace(sam);
  });

  it.each(changes)('takes over %s, only while the same person is there', (_, save, path, sent, answer, stored) => {
    // Takes a save as far as the request that stores the change. Saves that merge can read the
    // newest record first, and that is answered here. `verifyTelephone` only posts; `match`
    // accepts finding nothing, where `expectOne` would throw.
    const begin = () => {
      save(user).subscribe();
      network
        .match(({ method }) => method === 'GET')
        .forEach((newest) => newest.flush({ ok: { ...sam, user_notification_settings: undefined } }));
      return network.expectOne(`https://zave.test/api/${path}`);
    };
    const first = begin();
    expect(first.request.body).toEqual(sent);
    first.flush({ ok: answer });
    expect(user.user()).toEqual({ ...sam, ...stored });

    // This save starts with Sam, id 2, and is answered when Morgan, id 1, is there. The ids
    // differ, so `takeOver` drops the answer, and `toBe` checks that the very same object stayed.
    const late = begin();
    const morgan = { id: 1, status: 1, name: 'Morgan' };
    user.replace(morgan);
    late.flush({ ok: answer });
    expect(user.user()).toBe(morgan);
  });

  it('takes no record that was asked for before somebody else signed in', () => {
    const self = 'https://zave.test/api/v1/identity/self';
    const morgan = { id: 1, status: 1, name: 'Morgan' };
    // `unloadBeforeSignIn` clears the load in progress, so each `load` sends its own request
    // instead of joining the one before. `expectOne` takes the request off the list and thus finds
    // a single one each time.
    const [failing, late, next] = [1, 2, 3].map(() => {
      user.unloadBeforeSignIn();
      user.load().subscribe({ error: () => undefined });
      return network.expectOne(self);
    });
    // The answers come out of order. Only the third load is still current, so neither the first
    // one's failure nor Sam's late record changes anything.
    failing.error(new ProgressEvent('error'));
    next.flush({ ok: morgan });
    late.flush({ ok: sam });
    expect(user.user()).toEqual(morgan);
  });

  it("gives the address of the person's calendar for calendar programs", () => {
    let address = '';
    TestBed.inject(UserProfileService)
      .calendarAddress()
      .subscribe((found) => (address = found));
    network.expectOne('https://zave.test/api/v1/identity/self').flush({ ok: sam });
    expect(address).toBe('webcal://zave.test/users/2/ical');
  });
});
