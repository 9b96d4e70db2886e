import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { refusal } from '../../core/failures/failure';
import { injectSettings } from '../../core/settings/settings';

/** The processor's token for a card. It can be charged once. */
export interface CardToken {
  id: string;
  /** As the card's holder typed it. */
  email: string;
}

export interface Checkout {
  /** The amount is in minor units. */
  open(purchase: { amount: number; currency: string; description: string; name: string }): void;
  close(): void;
}

export interface CheckoutScript {
  /** Nothing is called when the person closes the checkout. */
  configure(options: { key: string | undefined; image: string; token: (card: CardToken) => void }): Checkout;
}

declare global {
  var StripeCheckout: CheckoutScript | undefined;
}

/** How long we wait for the script, in milliseconds: a blocker may keep it from ever loading. */
const PATIENCE = 15_000;

const UNAVAILABLE = 'The card checkout could not be loaded. Please check your connection and try again.';

/** The card processor's hosted checkout: card numbers never pass through this application. */
@Injectable({ providedIn: 'root' })
export class CardCheckout {
  private readonly address = injectSettings().cardCheckoutURL;
  private loading: Promise<CheckoutScript> | undefined;
  /** Emits when the person begins to pay something. That closes the checkout before, as there is only one at a time. */
  readonly begun = new Subject<void>();

  /** After a failure the next call tries again. */
  load(): Promise<CheckoutScript> {
    this.loading ??= this.fetch().catch(() => {
      this.loading = undefined;
      throw refusal(UNAVAILABLE);
    });
    return this.loading;
  }

  private fetch(): Promise<CheckoutScript> {
    return new Promise((resolve, reject) => {
      const script = Object.assign(document.createElement('script'), { src: this.address });
      script.onload = () => (globalThis.StripeCheckout ? resolve(globalThis.StripeCheckout) : reject());
      script.onerror = reject;
      setTimeout(reject, PATIENCE);
      document.head.append(script);
    });
  }
}
