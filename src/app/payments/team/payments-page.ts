/*
 * Holds the open state of two forms, for a payment and for a transaction, and provides one
 * TeamPaymentsStore for the sections within the page, so that they work on the same lists. Both
 * methods take the signal of the form as an argument and so serve either form. Opening goes
 * through scrollTo, while leaving hands the focus back to the opener.
 */
import { ChangeDetectionStrategy, Component, WritableSignal, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import payments from 'icons/payments.svg';
import receiptLong from 'icons/receipt_long.svg';
import requestQuote from 'icons/request_quote.svg';
import { isStillAt } from '../../core/fields/lost-focus';
import { Icon } from '../../core/icons/icon';
import { Fold } from '../../core/layout/fold';
import { AddEditPaymentView } from './fees/add-edit-payment-view';
import { TeamPaymentsList } from './fees/team-payments-list';
import { PaymentsOverview } from './overview/payments-overview';
import { PaymentAnalytics } from './payment-analytics';
import { PaymentProcessors } from './processors/payment-processors';
import { injectScrollTo } from './scroll-to';
import { TeamPaymentsStore } from './team-payments-store';
import { AddTransactionView } from './transactions/add-transaction-view';
import { TeamTransactionsList } from './transactions/team-transactions-list';

/** Where managers charge fees, book what was paid and see what is outstanding. */
@Component({
  selector: 'qz-payments-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddEditPaymentView,
    AddTransactionView,
    Fold,
    Icon,
    MatButton,
    PaymentProcessors,
    PaymentsOverview,
    TeamPaymentsList,
    TeamTransactionsList,
  ],
  providers: [PaymentAnalytics, TeamPaymentsStore],
  templateUrl: './payments-page.html',
  styles: `
    h2 mat-icon {
      color: var(--mat-sys-on-surface-variant);
    }

    button {
      scroll-margin-top: calc(84px - var(--qz-top-bar));
    }
  `,
})
export class PaymentsPage {
  protected readonly icons = { payments, receiptLong, requestQuote };
  protected readonly scrollTo = injectScrollTo();
  protected readonly isAddingPayment = signal(false);
  protected readonly isAddingTransaction = signal(false);

  /**
   * The opener is a CSS selector here, looked up within this page's element. Scrolling may be
   * asked for straight after the update, because scrollTo waits for the next render and for moving
   * folds.
   */
  protected toggleForm(isOpen: WritableSignal<boolean>, opener: string): void {
    isOpen.update((wasOpen) => !wasOpen);
    this.scrollTo(opener);
  }

  /**
   * Closes a form and gives the focus back to the button that opened it, unless the person is busy elsewhere by now.
   * Tells whether the focus has moved.
   */
  protected leaveForm(isOpen: WritableSignal<boolean>, opener: MatButton, form: HTMLElement): boolean {
    // The form closes whatever the focus does, so a false result means only that the focus was
    // left where it is.
    isOpen.set(false);
    if (!isStillAt(form)) return false;
    // Focusing a button normally scrolls it into view; preventScroll keeps the page still.
    opener.focus('program', { preventScroll: true });
    return true;
  }
}
