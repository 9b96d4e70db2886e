/*
 * Shows past payments in a dialog, as a table that can be sorted and paged. The team token in the
 * dialog's data decides the source: one team's transactions or those of the whole account. The
 * result feeds the table through its value signal, so rows appear when the answer arrives. Until
 * then, and when there are none, the body holds a single row that reports on the request, and the
 * pager waits until the payments are known.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogContent } from '@angular/material/dialog';
import { FormatDateTime } from '../../core/dates/date-pipes';
import { Dialog } from '../../core/dialogs/dialog';
import { DialogBar } from '../../core/dialogs/dialog-bar';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { injectSettings } from '../../core/settings/settings';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableView } from '../../core/tables/table-view';
import { Money } from '../money-pipe';
import { PaymentTransaction, methodOf } from '../payment-transaction';
import { PaymentsService } from '../payments-service';
import { UserPaymentRepository } from '../user-payment-repository';
import { PAGE_LENGTHS } from './page-lengths';

/** What the signed-in person has paid: to one team, or to all. */
@Component({
  selector: 'qz-user-payment-history',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DialogBar, FormatDateTime, Loading, MatDialogContent, Money, SortBy, TablePager],
  template: `
    <qz-dialog-bar>Payment History</qz-dialog-bar>
    <mat-dialog-content>
      <div class="stack">
        <p>
          Here are all the payments you have made through Vantreo Zave. If you have any issues please contact your
          manager or Vantreo Zave at
          <a title="Email Vantreo Zave Support" [href]="'mailto:' + supportEmail">{{ supportEmail }}</a>.
        </p>
        <table class="table" aria-label="Payments">
          <thead>
            <tr>
              <th [qzSortBy]="table" column="created_at">Paid On</th>
              <th [qzSortBy]="table" column="payment_name">Fee</th>
              <th [qzSortBy]="table" column="amount" class="number">Amount</th>
              <th [qzSortBy]="table" column="processed_by">Method</th>
            </tr>
          </thead>
          <tbody>
            @for (paid of table.shown(); track paid.id) {
              <tr>
                <td>{{ paid.created_at | qzFormatDateTime: 'MMM d yyyy' }}</td>
                <th scope="row" class="fee">{{ paid.payment_name }}</th>
                <td class="number">{{ paid.amount | qzMoney: paid.currency?.symbol }}</td>
                <td>{{ methodOf(paid) }}</td>
              </tr>
            } @empty {
              <tr>
                <td colspan="4">
                  <qz-loading [of]="payments" what="Your payments" [isEmpty]="true">
                    You have made no payments.
                  </qz-loading>
                </td>
              </tr>
            }
          </tbody>
        </table>
        @if (payments.isKnown()) {
          <qz-table-pager [table]="table" unit="payments" [choices]="pageLengths" />
        }
      </div>
    </mat-dialog-content>
  `,
  styles: `
    table {
      color: var(--mat-sys-on-surface);
    }

    .fee {
      overflow-wrap: anywhere;
    }

    @media (min-width: 600px) {
      .number {
        padding-inline-end: 48px;
      }
    }
  `,
})
export class UserPaymentHistory extends Dialog<{ teamToken?: string }> {
  private readonly service = inject(PaymentsService);
  private readonly repository = inject(UserPaymentRepository);
  protected readonly supportEmail = injectSettings().supportEmail;
  protected readonly pageLengths = PAGE_LENGTHS;
  /**
   * Used by the template and by the sorting below, so the Method column is ordered by the very
   * words it shows: "Cash" before "Cheque" before "Stripe". A payment without a method gives an
   * empty text.
   */
  protected readonly methodOf = methodOf;

  /**
   * A missing or empty token counts as no team. The page of fees passes its chosen team's token,
   * so someone who has filtered by one team sees only the payments to that team here.
   */
  protected readonly payments = readList(() =>
    this.data.teamToken ? this.service.ownTransactions(this.data.teamToken) : this.repository.transactions(),
  );
  /**
   * `rows` gets the signal and not its present value, which would still lack the answer at this
   * point. The keys of `sortValues` must match the `column` names in the template's headings.
   */
  protected readonly table = new TableView<PaymentTransaction>({
    rows: this.payments.value,
    sortValues: {
      // Compares moments, not texts: 10:00 at +02:00 comes before 09:00 at +00:00, since it is
      // 08:00 there.
      created_at: ({ created_at }) => Date.parse(created_at),
      payment_name: ({ payment_name }) => payment_name,
      // The number and not the formatted text, which would put 10 before 9. Currencies are not
      // converted.
      amount: ({ amount }) => amount,
      processed_by: methodOf,
    },
  });
}
