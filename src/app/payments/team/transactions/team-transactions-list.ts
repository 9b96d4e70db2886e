/*
 * Draws the team's transactions as a table that can be sorted and searched, in pages of ten. The
 * store supplies the rows, and one FoldingTable works out which of them are found and shown.
 * Search box, headings, rows and pager are all handed that same object, so they share its state
 * without knowing each other. A newly added transaction goes from the store's event to the table,
 * from where the notice above the list takes what it says. While the table is collapsed, the
 * headings for date, method, payer, status and actions are left out.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Loading } from '../../../core/loading/loading';
import { SortBy } from '../../../core/tables/sort-by';
import { TablePager } from '../../../core/tables/table-pager';
import { TableSearch } from '../../../core/tables/table-search';
import { PaymentTransaction } from '../../payment-transaction';
import { FoldingTable } from '../folding-table';
import { injectScrollTo } from '../scroll-to';
import { TeamPaymentsStore } from '../team-payments-store';
import { amountWithFee, searchedCells, transactionCells } from './transaction-cells';
import { TransactionRow } from './transaction-row';

/** Everything that was paid to the team, by card, in cash or by cheque. */
@Component({
  selector: 'qz-team-transactions-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, SortBy, TablePager, TableSearch, TransactionRow],
  template: `
    @let isEmpty = transactions.value().length === 0;
    @let isWide = !table.isCollapsed();
    <div role="status">
      @if (table.savedUnseen(); as booked) {
        <p class="notice good" [id]="'transaction-' + booked.id">
          The payment of {{ cellsOf(booked).amount }} was saved.
        </p>
      }
    </div>
    <qz-loading [of]="transactions" what="The transactions" [isEmpty]="isEmpty">
      You have no completed transactions.
    </qz-loading>
    <qz-table-search [table]="table" [hidden]="isEmpty" />
    @if (!isEmpty) {
      <table class="table" aria-label="Transactions">
        <thead>
          <tr>
            @if (isWide) {
              <th [qzSortBy]="table" column="created_at">Date</th>
            }
            <th [qzSortBy]="table" column="amount" class="number">Amount</th>
            @if (isWide) {
              <th [qzSortBy]="table" column="processed_by">Method</th>
            }
            <th [qzSortBy]="table" column="payment_name">Payment</th>
            <th [qzSortBy]="table" column="player_name">Player</th>
            @if (isWide) {
              <th [qzSortBy]="table" column="paid_by">Paid</th>
              <th [qzSortBy]="table" column="status">Status</th>
              <th class="number">Actions</th>
            }
          </tr>
        </thead>
        @for (transaction of table.shown(); track transaction.id) {
          <tbody qzTransactionRow [transaction]="transaction" [table]="table"></tbody>
        }
      </table>
      @if (table.found().length === 0) {
        <p class="hint">No transaction matches the search.</p>
      }
      <qz-table-pager [table]="table" unit="transactions" />
    }
  `,
  styleUrl: '../list.scss',
  styles: `
    @media (min-width: 360px) {
      th.number:not(:last-child) {
        padding-inline-end: 52px;
      }
    }
  `,
})
export class TeamTransactionsList {
  private readonly scrollTo = injectScrollTo();
  private readonly store = inject(TeamPaymentsStore);
  /**
   * The notice uses the same function as the rows, so both state the amount with its fee and in
   * the same form.
   */
  protected readonly cellsOf = transactionCells;
  /**
   * Fields are set in the order they stand: the store has to come before this one, and this one
   * before the table, which reads its value.
   */
  protected readonly transactions = this.store.transactions;
  protected readonly table = new FoldingTable<PaymentTransaction>({
    rows: this.transactions.value,
    sorting: { column: 'created_at', isDescending: false },
    sortValues: {
      // Sorts by the instant, as a number, and not by the text of the date.
      created_at: ({ created_at }) => Date.parse(created_at),
      amount: amountWithFee,
      processed_by: ({ processed_by }) => processed_by,
      payment_name: ({ payment_name }) => payment_name,
      player_name: ({ player_name }) => player_name,
      paid_by: ({ paid_by }) => paid_by,
      status: ({ status }) => status,
    },
    searchCells: searchedCells(),
    pageLength: 10,
  });

  constructor() {
    this.store.follow('qz.payments.transaction.added', (booked) => this.table.confirm(booked));
  }

  /**
   * Finds its target by element id, for example "#transaction-12" for id 12. The row and the saved
   * notice build their ids in the same way, so a change to that prefix has to be made in all three
   * places.
   */
  scrollToRow({ id }: PaymentTransaction): void {
    this.scrollTo(`#transaction-${id}`);
  }
}
