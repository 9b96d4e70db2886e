import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { forkJoin, of } from 'rxjs';
import { Busy } from '../../core/loading/busy';
import { failureLines } from '../../core/requests/failure';
import { FailureList } from '../../core/requests/failure-list';
import { formTask } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { MembershipInvoice, processorOf } from '../membership-invoice';
import { minorUnits } from '../money';
import { CardCheckout, CardToken, Checkout, CheckoutScript } from './card-checkout';
import { Charges } from './charges';
import { ServiceFees } from './service-fees';

const LOGO = '/themes/kestrune4/images/vantreo_blue_small.jpg';

@Component({
  selector: 'qz-team-invoice-stripe-pay-now-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, MatButton],
  host: { class: 'among-fields' },
  template: `
    @switch (charges.stateOf(invoice())) {
      @case (undefined) {
        @if (fees.hasEnded(invoice())) {
          <button
            matButton="filled"
            type="button"
            disabledInteractive
            [disabled]="opening.running()"
            (click)="opening.run(invoice())"
          >
            Pay Now
          </button>
        } @else {
          <qz-busy label="Loading" />
        }
        <qz-failure-list [failure]="opening.failure()" withStatus />
      }
      @case ('unknown') {
        <span role="alert">Your card may have been charged.</span>
        <button matButton="outlined" type="button" (click)="charges.check(invoice())">Check again</button>
      }
      @default {
        <qz-busy label="Paying">Paying...</qz-busy>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: end;
      gap: 4px;
    }

    button {
      white-space: nowrap;
    }
  `,
})
export class TeamInvoiceStripePayNowButton {
  readonly invoice = input.required<MembershipInvoice>();

  protected readonly charges = inject(Charges);
  protected readonly fees = inject(ServiceFees);
  private readonly script = inject(CardCheckout);
  private readonly toasts = inject(ToastService);
  private readonly screen = inject(DestroyRef);
  private checkout: Checkout | undefined;

  protected readonly opening = formTask(
    (invoice: MembershipInvoice) => forkJoin([this.script.load(), of(invoice), this.fees.need(invoice)]),
    { done: (ready) => this.initiateStripe(...ready) },
  );

  constructor() {
    this.script.load().catch(() => undefined); // told at a press, which tries again
    this.screen.onDestroy(() => this.checkout?.close());
  }

  private initiateStripe(script: CheckoutScript, invoice: MembershipInvoice, fee: number): void {
    this.checkout?.close();
    this.checkout = script.configure({
      key: processorOf(invoice).payment_processor_account?.stripe_publishable_key,
      image: LOGO,
      token: (card) => void this.charge(invoice, card),
    });
    this.checkout.open({
      amount: minorUnits(invoice.amount) + minorUnits(fee),
      currency: invoice.currency,
      description: invoice.payment_name,
      name: invoice.team_name,
    });
  }

  private async charge(invoice: MembershipInvoice, card: CardToken): Promise<void> {
    const failure = await this.charges.charge(invoice, card);
    if (!failure) return;
    if (!this.screen.destroyed) return this.opening.failure.set(failure);
    this.toasts.toast(`${invoice.payment_name} was not paid. ${failureLines(failure.reason).join(' ')}`);
  }
}
