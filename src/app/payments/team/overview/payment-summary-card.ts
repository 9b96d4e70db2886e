/*
 * Shows how far one fee's collection has come, as a card with its share, sums, paid-up players and
 * due date. All of it derives from the `collection` input: the payment lends its currency symbol,
 * the summary the rest. The share comes from `percentOf` and is rounded here, where leading cards
 * get a rule of their own.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import calendarMonth from 'icons/calendar_month.svg';
import groups from 'icons/groups.svg';
import payments from 'icons/payments.svg';
import { FormatDateTime } from '../../../core/dates/date-pipes';
import { Icon } from '../../../core/icons/icon';
import { Money } from '../../money-pipe';
import { dateOf } from '../../payment-dates';
import { Collection, percentOf } from './collections';

@Component({
  selector: 'qz-payment-summary-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatDateTime, Icon, Money],
  host: { class: 'card', role: 'group', '[attr.aria-label]': 'collection().summary.payment_name' },
  template: `
    @let summary = collection().summary;
    @let symbol = collection().payment.currency?.symbol;
    @let paid = summary.paid_so_far_amount;
    @let total = summary.total_team_payment_amount;
    <h3>{{ summary.payment_name }}</h3>
    <p class="share">
      <strong>{{ percent() }}%</strong> Paid
    </p>
    <ul>
      <li>
        <strong>{{ total - paid | qzMoney: symbol }}</strong> Outstanding
      </li>
      <li class="hint">
        <mat-icon label="Collected" [svg]="icons.payments" />
        {{ paid | qzMoney: symbol }} of {{ total | qzMoney: symbol }}
      </li>
      <li class="hint">
        <mat-icon label="Players who have paid" [svg]="icons.groups" />
        {{ summary.number_of_paid_up_members }} of {{ summary.number_of_eligible_members }}
      </li>
      @if (due(); as due) {
        <li class="hint">
          <mat-icon label="Due" [svg]="icons.calendarMonth" />
          {{ due | qzFormatDateTime: 'M/d/yy' }}
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: auto 1fr / 72px minmax(0, 1fr);
      gap: 12px 16px;
    }

    h3 {
      grid-column: 1 / -1;
      overflow-wrap: anywhere;
    }

    .share {
      margin: 0;
      color: var(--mat-sys-on-surface-variant);

      strong {
        display: block;
        color: var(--mat-sys-on-surface);
        font: var(--mat-sys-headline-medium);
        font-weight: 600;
      }
    }

    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: 26px;
    }

    mat-icon {
      flex: none;
      width: 18px;
      height: 18px;
    }
  `,
})
export class PaymentSummaryCard {
  /**
   * Both halves have to belong to the same fee, since the summary's amounts are shown in the
   * payment's currency.
   */
  readonly collection = input.required<Collection>();
  /** One of the first cards, which show 0 until a whole per cent is paid. */
  readonly isLeading = input(false, { transform: booleanAttribute });

  /**
   * A template reaches the members of its component but not the module's imports, hence this
   * field.
   */
  protected readonly icons = { calendarMonth, groups, payments };
  /**
   * Without a date the template leaves out the whole line, icon included.
   */
  protected readonly due = computed(() => dateOf(this.collection().summary.due_date));
  protected readonly percent = computed(() => {
    const { paid_so_far_amount, total_team_payment_amount } = this.collection().summary;
    const share = percentOf(paid_so_far_amount, total_team_payment_amount);
    // Tests the share before it is rounded: 7 of 1000 is 0.7, which is 0 on a leading card but
    // rounds to 1 on the others. A fee with nothing due counts as 0 here too.
    if (this.isLeading() && (share ?? 0) < 1) return 0;
    // Undefined is passed on, not turned into 0, so a further card with nothing due has no number
    // before its per cent sign. 14.5 of 100 becomes 15.
    return share === undefined ? undefined : Math.round(share);
  });
}
