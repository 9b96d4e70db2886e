/*
 * Follows the banner as the person, the teams and the invoices change, with one invoice of 12.5 as
 * the debt. `open` brings the data in a fixed order, the teams last, and hands back the text from
 * before they came. `refill` announces an event that makes the app ask for the invoices again.
 * What was closed is kept in `sessionStorage`, so that is cleared before each test.
 */
import { DeferBlockBehavior, TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { Subject } from 'rxjs';
import { answer, refuse } from '../../../testing/network';
import { anInvoice, becomeUser } from '../../../testing/payments';
import { provideService } from '../../../testing/providers';
import { show, textOf, textsOf } from '../../../testing/screen';
import { ApplicationEvents } from '../../core/events/application-events';
import { read } from '../../core/loading/read';
import { CurrentUser } from '../../identity/current-user';
import { User } from '../../identity/user';
import { PaymentTransaction } from '../../payments/payment-transaction';
import { UserTeams } from '../../team/user-teams';
import { NotificationBanner } from './notification-banner';

const INVOICES = 'GET identity/self/invoices';
const owed = anInvoice({ amount: 12.5 });

async function open(user?: Partial<User>) {
  // Nothing comes from a Subject until `next`, so the teams stay unknown while the person and the
  // invoices are already there.
  const teams = new Subject<never[]>();
  TestBed.configureTestingModule({
    deferBlockBehavior: DeferBlockBehavior.Manual,
    imports: [NotificationBanner],
    providers: [
      provideService(),
      provideUIRouter({ states: [{ name: 'user' }, { name: 'user.fees' }], deferIntercept: true }),
      { provide: UserTeams, useFactory: () => ({ list: read({ stream: () => teams, defaultValue: [] }) }) },
    ],
  });
  await TestBed.compileComponents();
  show(NotificationBanner);
  becomeUser(user);
  answer(INVOICES, [owed]);
  const before = textOf();
  teams.next([]);
  TestBed.tick();
  return { before };
}

function refill() {
  const deleted = { teamToken: 'herons', record: {} as PaymentTransaction };
  TestBed.inject(ApplicationEvents).announce('qz.payments.transaction.deleted', deleted);
  TestBed.tick();
}

describe('the notification banner', () => {
  beforeEach(() => sessionStorage.clear());

  it('asks for verification first, and then reminds of fees', async () => {
    await open({ is_activated: false });
    expect(textOf()).toContain("Uh oh! sam@example.com isn't verified!");
    // The invoice is there by now, but the fees banner isn't rendered until the person is
    // verified.
    expect(textOf()).not.toContain('You owe');
    becomeUser({ is_activated: true });
    expect(textsOf('.wide-only')).toEqual(['You owe Herons $12.5']);
  });

  it('waits for the teams, and outlasts a failed refill and a sign-out', async () => {
    expect((await open()).before).toBe('');
    refill();
    refuse(INVOICES);
    // A refused refill leaves the earlier invoices in place.
    expect(textOf()).toContain('You owe');
    TestBed.inject(CurrentUser).unload();
    TestBed.tick();
    expect(textOf()).toBe('');
    becomeUser();
    answer(INVOICES, [owed]);
    // The sign-out emptied the list of invoices without making it known as empty. So the banner
    // wasn't recorded as closed and may come back.
    expect(textOf()).toContain('You owe');
  });

  it('stays closed once nothing was owed any more', async () => {
    await open();
    // Pays the only invoice. The list is then known to be empty, which closes the banner just as
    // its button would.
    TestBed.inject(ApplicationEvents).announce('qz.payments.charge.successful', owed);
    TestBed.tick();
    refill();
    answer(INVOICES, [owed]);
    // The same debt is back, but the closing still holds for this session.
    expect(textOf()).toBe('');
    expect(sessionStorage.getItem('qz-user-fees-banner')).toBe('{"isClosed":true}');
  });
});
