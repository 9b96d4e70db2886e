/*
 * Supplies payment tests with an unpaid-looking invoice record and a signed-in user, both complete
 * enough to use as they are and open to overriding by field.
 */
import { TestBed } from '@angular/core/testing';
import { CurrentUser } from '../app/identity/current-user';
import { User } from '../app/identity/user';
import { MembershipInvoice } from '../app/payments/membership-invoice';

/**
 * The two processors differ in id and key, 3 with `key-3` and 4 with `key-4`, so a test can tell
 * which was chosen.
 */
export const anInvoice = (fields: Partial<MembershipInvoice> = {}): MembershipInvoice => ({
  team_token: 'herons',
  team_name: 'Herons',
  payment_id: 7,
  payment_name: 'Ice time',
  member_id: 12,
  member_name: 'Sam',
  amount: 8.2,
  currency: 'CAD',
  currency_symbol: '$',
  can_pay_online: true,
  available_processors: [3, 4].map((id) => ({
    id,
    default_transaction_currency: 'cad',
    payment_processor_account: {
      processor_service_email_address: 'till@example.com',
      processor_type: 'stripe',
      stripe_publishable_key: `key-${id}`,
    },
  })),
  ...fields,
});

export function becomeUser(fields: Partial<User> = {}): void {
  TestBed.inject(CurrentUser).replace({
    id: 2,
    name: 'Sam',
    email: 'sam@example.com',
    is_activated: true,
    ...fields,
  } as User);
  // Lets effects and screens that depend on the user catch up before the test goes on.
  TestBed.tick();
}
