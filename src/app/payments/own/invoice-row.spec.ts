/*
 * Checks the two texts of a row that take some reckoning: when the fee is due, and what the
 * service fee is.
 */
import { TestBed } from '@angular/core/testing';
import { anInvoice } from '../../../testing/payments';
import { show, textsOf } from '../../../testing/screen';
import { HOUR } from '../../core/dates/durations';
import { ServiceFees } from '../checkout/service-fees';
import { InvoiceRow } from './invoice-row';

// The due day lasts 24 hours. After 23 there is 1 hour left to its end, and after 25 it is over
// and counted from its beginning, hence "1 day ago".
it.each([
  [23, 'Due in 1 hour', false],
  [25, 'Due 1 day ago', true],
])('%i hours after its due day began, a fee is "%s"', (hours, due, isOverdue) => {
  // An empty object will do, since an invoice that can't be paid online shows neither the fee nor
  // the button.
  TestBed.configureTestingModule({ providers: [{ provide: ServiceFees, useValue: {} }] });
  const due_by = new Date(Date.now() - hours * HOUR).toISOString();
  show(InvoiceRow, { invoice: anInvoice({ due_by, can_pay_online: false }), namesTeam: false });
  expect(textsOf(isOverdue ? '.overdue' : 'small.hint')).toContain(due);
});

it("names the service fee in the invoice's own currency", () => {
  TestBed.configureTestingModule({ providers: [{ provide: ServiceFees, useValue: { of: () => 1.25 } }] });
  // The address for payment elsewhere keeps the Pay Now button out of the row, so its services
  // needn't be provided.
  const invoice = anInvoice({ currency: 'EUR', currency_symbol: '€', online_payment_url: 'https://pay.example.com' });
  show(InvoiceRow, { invoice, namesTeam: false });
  expect(document.querySelector('qz-tooltip-mark mat-icon')?.getAttribute('aria-label')).toBe('Service Fee: €1.25');
});
