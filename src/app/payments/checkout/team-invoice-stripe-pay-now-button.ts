/*
 * Draws what can be done about one invoice, as Charges and ServiceFees report it: wait, pay, or
 * check a charge whose outcome is unknown. A press gathers the script, the invoice as it is owed
 * now and the fee, and then opens the checkout. The checkout hands back a card through a callback,
 * and Charges makes the payment. The buttons share the begun stream of CardCheckout, by which a
 * new press ends the opening or the checkout of any other. ServiceFees must have been asked to
 * load the same invoice object, or the button stays at "Loading".
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { forkJoin, takeUntil } from 'rxjs';
import { Busy } from '../../core/loading/busy';
import { BackSteps } from '../../core/navigation/back-steps';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { MembershipInvoice, processorOf } from '../membership-invoice';
import { minorUnits } from '../money';
import { CardCheckout, CardToken, Checkout, CheckoutScript } from './card-checkout';
import { Charges } from './charges';
import { ServiceFees } from './service-fees';

/** How often we look for what became of a charge without an answer, in milliseconds. */
const PAUSE = 15_000;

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
        <span role="alert"> Your card may have been charged. If it wasn't, you can pay again after two minutes. </span>
        <button matButton="outlined" type="button" (click)="charges.check(invoice())">Check again</button>
      }
      @case ('checking') {
        <qz-busy label="Checking">Checking...</qz-busy>
      }
      @case ('charging') {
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
  private readonly user = inject(CurrentUser).user;
  private readonly backSteps = inject(BackSteps);
  /**
   * Turns true or false only when the doubt itself begins or ends, so other changes of state don't
   * restart the interval below.
   */
  private readonly isInDoubt = computed(() => this.charges.stateOf(this.invoice()) === 'unknown');
  private checkout: Checkout | undefined;
  private endStep: (() => void) | undefined;

  protected readonly opening = formTask(
    (invoice) => `“${this.charges.nameOf(invoice)}”`,
    'paid',
    (invoice: MembershipInvoice) => {
      // Has to come before takeUntil subscribes below, or the press would end itself. It closes
      // the checkout that is open and cancels an opening that still waits, in this button or
      // another.
      this.script.begun.next();
      // All three must succeed before anything opens. The invoice passed on is the one that
      // stillOwed returns, not the one that was pressed.
      const needs = forkJoin([this.script.load(), this.charges.stillOwed(invoice), this.fees.need(invoice)]);
      return needs.pipe(takeUntil(this.script.begun));
    },
    { done: (ready) => this.initiateStripe(...ready) },
  );

  constructor() {
    this.script.load().catch(() => undefined); // told at a press, which tries again
    const close = (): void => this.close();
    // Leaving the screen completes the stream, so complete closes the checkout just as the next
    // press does.
    this.script.begun.pipe(takeUntilDestroyed()).subscribe({ next: close, complete: close });
    effect((onCleanup) => {
      if (!this.isInDoubt()) return;
      const looking = setInterval(() => void this.charges.findOut(this.invoice()), PAUSE);
      // Runs when the doubt ends and when the button is destroyed, so no interval outlives its
      // reason.
      onCleanup(() => clearInterval(looking));
    });
  }

  private initiateStripe(script: CheckoutScript, invoice: MembershipInvoice, fee: number): void {
    // Remembered now because the card comes later, when someone else may have signed in.
    const payer = this.user().id;
    const checkout = script.configure({
      key: processorOf(invoice).payment_processor_account?.stripe_publishable_key,
      image: LOGO,
      token: (card) => {
        this.endStep?.();
        // Passes the checkout along, so that charge can tell whether it is still the current one.
        if (this.user().id === payer) void this.charge(invoice, card, checkout);
      },
    });
    this.checkout = checkout;
    checkout.open({
      amount: minorUnits(invoice.amount) + minorUnits(fee),
      currency: invoice.currency,
      description: invoice.payment_name,
      name: invoice.team_name,
    });
    // The checkout doesn't tell when the person closes it, so Back has to find out whether it is still open.
    this.endStep = this.backSteps.claim(() => (isPageCovered() ? this.close() : history.back()));
  }

  private close(): void {
    this.checkout?.close();
    this.endStep?.();
    // Forgetting the checkout is what makes charge turn down a card that arrives from it
    // afterwards.
    this.checkout = undefined;
  }

  private async charge(invoice: MembershipInvoice, card: CardToken, checkout: Checkout): Promise<void> {
    const name = this.charges.nameOf(invoice);
    if (this.checkout !== checkout) {
      // They may have paid in another checkout meanwhile.
      return this.toasts.toast(`${name}: your card came after you had left the checkout, so it was not charged.`);
    }
    const failure = await this.charges.charge(invoice, card);
    if (failure) this.opening.failure.tell(failure, `“${name}”`, 'paid');
  }
}

/**
 * Looks at what lies in the middle of the window. If that isn't inside the app's own root element,
 * or nothing is found there, the checkout is taken to be open above the page.
 */
const isPageCovered = () => !document.elementFromPoint(innerWidth / 2, innerHeight / 2)?.closest('qz-root');
