import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { Service } from '../service';

const script = readFileSync(new URL('card-checkout-script.js', import.meta.url));

/** A card, with the account and the amount in cents that its holder has agreed to. */
export interface Card {
  key: string;
  amount: number;
  currency: string;
  isDeclined: boolean;
}

/** Stands in for the processor's hosted checkout: its script, and the tokens that it hands out for cards. */
export function cardCheckout({ app, club }: Service): void {
  app.get('/local/card-checkout.js', (_, reply) => reply.type('text/javascript').send(script));
  app.post<{ Body: Card }>('/local/card-tokens', ({ body }) => {
    const id = randomUUID();
    club.cards.set(id, body);
    return { id };
  });
}
