/*
 * Joins the payment parts into one area: the data they keep for the club and each team, their
 * routes, their example fees and the address of the checkout script.
 */
import type { PaymentProcessor } from '../../src/app/payments/payment-processor';
import type { PaymentTransaction } from '../../src/app/payments/payment-transaction';
import { Area } from '../area';
import { Fee } from './books';
import { Card, cardCheckout } from './card-checkout';
import { addFees } from './example';
import { feeRoutes } from './fees';
import { ownPaymentRoutes } from './own-payments';
import { processorRoutes } from './processors';
import { transactionRoutes } from './transactions';

/**
 * Adds these fields to the club's own types. Each needs its starting value in clubData or teamData
 * below.
 */
declare module '../club' {
  interface Club {
    /** The cards that were typed into the checkout and not charged yet, by their tokens. */
    cards: Map<string, Card>;
  }
  interface TeamFile {
    fees: Fee[];
    transactions: PaymentTransaction[];
    processors: PaymentProcessor[];
  }
}

export const paymentsArea: Area = {
  clubData: () => ({ cards: new Map() }),
  teamData: () => ({ fees: [], transactions: [], processors: [] }),
  routes: [cardCheckout, feeRoutes, ownPaymentRoutes, processorRoutes, transactionRoutes],
  examples: [addFees],
  // Must match the route under which cardCheckout serves the script.
  settings: (address) => ({ cardCheckoutURL: `${address}/local/card-checkout.js` }),
};
