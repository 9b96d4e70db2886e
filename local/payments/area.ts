import type { MembershipInvoice } from '../../src/app/payments/membership-invoice';
import type { PaymentTransaction } from '../../src/app/payments/payment-transaction';
import { Area } from '../area';
import type { Person } from '../club';
import { addFees } from './example';
import { ownPaymentRoutes } from './own-payments';

declare module '../club' {
  interface Club {
    /** What people still owe, with whom. */
    invoices: { person: Person; invoice: MembershipInvoice }[];
    transactions: { person: Person; transaction: PaymentTransaction }[];
  }
}

export const paymentsArea: Area = {
  clubData: () => ({ invoices: [], transactions: [] }),
  routes: [ownPaymentRoutes],
  examples: [addFees],
};
