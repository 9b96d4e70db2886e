import { TestBed } from '@angular/core/testing';
import { anInvoice } from '../../../testing/payments';
import { show } from '../../../testing/screen';
import { ServiceFees } from '../checkout/service-fees';
import { InvoiceRow } from './invoice-row';

it("names the service fee in the invoice's own currency", () => {
  TestBed.configureTestingModule({ providers: [{ provide: ServiceFees, useValue: { of: () => 1.25 } }] });
  const invoice = anInvoice({ currency: 'EUR', currency_symbol: '€', online_payment_url: 'https://pay.example.com' });
  show(InvoiceRow, { invoice, namesTeam: false });
  expect(document.querySelector('qz-tooltip-mark mat-icon')?.getAttribute('aria-label')).toBe('Service Fee: €1.25');
});
