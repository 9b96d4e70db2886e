/*
 * Draws one unpaid invoice as a table row: what it is for and when it is due, the amount with its
 * service fee, and the way to pay. Without online payment the last cell names cash or cheque, with
 * an address of its own for paying it stays empty, and otherwise it holds the Pay Now button. The
 * row and that button read the same ServiceFees, which a parent has to provide and load. The row
 * itself asks for no fee.
 */
import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input } from '@angular/core';
import { fromNow } from '../../core/dates/dates';
import { DAY } from '../../core/dates/durations';
import { focusText } from '../../core/fields/lost-focus';
import { ServiceFees } from '../checkout/service-fees';
import { TeamInvoiceStripePayNowButton } from '../checkout/team-invoice-stripe-pay-now-button';
import { MembershipInvoice } from '../membership-invoice';
import { Money } from '../money-pipe';
import { dateOf } from '../payment-dates';
import { TooltipMark } from './tooltip-mark';

@Component({
  selector: 'tr[qzInvoiceRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Money, TeamInvoiceStripePayNowButton, TooltipMark],
  template: `
    @let owed = invoice();
    <th scope="row">
      <small class="hint">
        @if (namesTeam()) {
          <span class="wide-only">{{ owed.team_name }} - </span>
        }
        {{ owed.member_name }}
      </small>
      <strong>{{ owed.payment_name }}</strong>
      @if (owed.payment_description; as description) {
        <qz-tooltip-mark [text]="description" />
      }
      @if (due(); as due) {
        <small [class]="due.isPast ? 'overdue' : 'hint'">Due {{ due.text }}</small>
      }
    </th>
    <td class="number tight" [class.unmarked]="!owed.can_pay_online">
      {{ owed.amount | qzMoney: owed.currency_symbol }}
      @if (owed.can_pay_online) {
        <qz-tooltip-mark [text]="'Service Fee: ' + owed.currency_symbol + (fees.of(owed) ?? '')" />
      }
    </td>
    <td class="number action">
      @if (!owed.can_pay_online) {
        Cash/Cheque<qz-tooltip-mark text="Contact your manager to set up online payments" />
      } @else if (!owed.online_payment_url) {
        <qz-team-invoice-stripe-pay-now-button [invoice]="owed" />
      }
    </td>
  `,
  styles: `
    :host(:focus) {
      outline: 2px solid var(--mat-sys-tertiary);
      outline-offset: 3px;
    }

    th {
      overflow-wrap: anywhere;
    }

    small {
      display: block;
      font: var(--mat-sys-body-small);
    }

    strong {
      font: var(--mat-sys-title-medium);
    }

    .overdue {
      color: var(--qz-out);
    }

    @media (min-width: 600px) {
      .unmarked {
        padding-inline-end: 43px;
      }
    }

    .action {
      width: 28%;
    }

    /* On a phone, what takes more room than a button stands below the fee, across the whole row. */
    @media (max-width: 599px) {
      :host {
        display: flex;
        flex-wrap: wrap;
        align-items: center;
        gap: 8px 16px;
        height: auto;
        padding-block: 8px;
        border-bottom: 1px solid var(--mat-sys-outline-variant);
      }

      :host > * {
        width: auto;
        padding: 0;
        border: 0;
      }

      th {
        flex: 1 1 0;
        min-width: 25%;
      }

      .action {
        min-width: 104px;
        margin-inline-start: auto;
      }
    }
  `,
})
export class InvoiceRow {
  /**
   * Has to be the very object that ServiceFees was given, since fees are looked up by identity.
   * With a copy the tooltip names no fee.
   */
  readonly invoice = input.required<MembershipInvoice>();
  readonly namesTeam = input.required<boolean>();

  private readonly row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly fees = inject(ServiceFees);
  /**
   * Null without a date, and the template then leaves the line out. The clock is no signal, so the
   * text is reckoned again when the invoice changes and not as time passes.
   */
  protected readonly due = computed(() => {
    const date = dateOf(this.invoice().due_by);
    if (!date) return null;
    // The invoice can be paid until the end of its last day.
    const [now, begin, end] = [Date.now(), +date, +date + DAY];
    // During the due day the text counts towards its end, and at other times it refers to its
    // beginning. If the day began 23 hours ago, it names the end, 1 hour ahead. If it began 25
    // hours ago, it names the beginning, and isPast is true because the end went by 1 hour ago. An
    // invoice is therefore not marked as overdue on its last day.
    return { text: fromNow(begin < now && now < end ? end : begin), isPast: end < now };
  });

  /** Scrolls to the row and gives it the focus. */
  point(): void {
    focusText(this.row);
    // With 'nearest' a row that is already in full view stays where it is, and any other moves no
    // further than it must.
    this.row.scrollIntoView({ block: 'nearest' });
  }
}
