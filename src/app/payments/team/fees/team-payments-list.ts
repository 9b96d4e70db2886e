/*
 * Lists the store's payments in a folding table and lets at most one row have its form open,
 * namely that whose id is in `edited`. This id feeds both `rows`, which holds on to the edited
 * payment after the store has dropped it, and `shown`, which adds it to the page that the table
 * picked. The row's outputs lead back to the methods here, which change `edited`, the opened
 * details and the scroll position. Created and edited events from the store go to the table, which
 * decides whether a notice is due.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, output, signal } from '@angular/core';
import { Loading } from '../../../core/loading/loading';
import { SortBy } from '../../../core/tables/sort-by';
import { TablePager } from '../../../core/tables/table-pager';
import { TableSearch } from '../../../core/tables/table-search';
import { Payment } from '../../payment';
import { dateOf } from '../../payment-dates';
import { FoldingTable } from '../folding-table';
import { injectScrollTo } from '../scroll-to';
import { TeamPaymentsStore } from '../team-payments-store';
import { paymentCells } from './payment-cells';
import { PaymentRow } from './payment-row';

/** The team's fees. One at a time can be edited, below its row. */
@Component({
  selector: 'qz-team-payments-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, PaymentRow, SortBy, TablePager, TableSearch],
  template: `
    @let isEmpty = rows().length === 0;
    <div role="status">
      @if (table.savedUnseen(); as fee) {
        <p class="notice good" [id]="'payment-' + fee.id">“{{ fee.name }}” was saved.</p>
      }
    </div>
    <qz-loading [of]="payments" what="The payments" [isEmpty]="isEmpty">You have no active payments.</qz-loading>
    <qz-table-search [table]="table" [hidden]="isEmpty" />
    @if (!isEmpty) {
      <table class="table" id="payments-list" aria-label="Payments">
        <thead>
          <tr>
            <th [qzSortBy]="table" column="name">Name</th>
            @if (!table.isCollapsed()) {
              <th [qzSortBy]="table" column="player_groups">Groups</th>
            }
            <th [qzSortBy]="table" column="amount" class="number">Amount</th>
            @if (!table.isCollapsed()) {
              <th [qzSortBy]="table" column="due_date">Due Date</th>
              <th class="number">Actions</th>
            }
          </tr>
        </thead>
        @for (payment of shown(); track payment.id) {
          <tbody
            qzPaymentRow
            [payment]="payment"
            [table]="table"
            [isEdited]="edited() === payment.id"
            (toggleDetails)="toggleDetails(payment)"
            (modify)="modifyPayment(payment)"
            (finished)="highLightPaymentRow(payment)"
            (closed)="closeForm(payment)"
          ></tbody>
        }
      </table>
      @if (table.found().length === 0) {
        <p class="hint">No payment matches the search.</p>
      }
      <qz-table-pager [table]="table" unit="payments" />
    }
  `,
  styleUrl: '../list.scss',
  styles: `
    th.number:not(:last-child) {
      padding-inline-end: 48px;
    }
  `,
})
export class TeamPaymentsList {
  /** A row's form has opened. */
  readonly editing = output();

  private readonly scrollTo = injectScrollTo();
  private readonly store = inject(TeamPaymentsStore);
  protected readonly payments = this.store.payments;
  protected readonly edited = signal<number | undefined>(undefined);
  /** A fee that another manager deletes stays in the list while its form is open, so that nothing typed is lost. */
  protected readonly rows = linkedSignal<{ stored: Payment[]; edited?: number }, Payment[]>({
    source: () => ({ stored: this.payments.value(), edited: this.edited() }),
    computation: ({ stored, edited }, before) => {
      const isEdited = ({ id }: Payment) => id === edited;
      // As long as the store has the edited fee, its list is taken as it is. Otherwise the row
      // comes from this signal's previous value and moves to the end: stored [1, 3] with 2 edited
      // and [1, 2, 3] before gives [1, 3, 2]. Once `edited` is undefined no id matches, and the
      // kept row goes.
      return stored.some(isEdited) ? stored : [...stored, ...(before?.value ?? []).filter(isEdited)];
    },
  });
  protected readonly table = new FoldingTable<Payment>({
    rows: this.rows,
    sorting: { column: 'name', isDescending: false },
    sortValues: {
      name: ({ name }) => name,
      player_groups: (payment) => paymentCells(payment).groups,
      amount: ({ amount }) => amount,
      // Sorts by point in time instead of by the date's text, and gives undefined where `dateOf`
      // finds no date.
      due_date: ({ due_date }) => dateOf(due_date)?.getTime(),
    },
    // The space keeps the end of one cell and the start of the next from running together into a
    // match.
    searchText: (payment) => Object.values(paymentCells(payment)).join(' '),
    pageLength: 10,
  });
  /** The page's rows, and that with the open form: a search or another page would otherwise lose what was typed. */
  protected readonly shown = computed(() => {
    const edited = this.rows().filter(({ id }) => id === this.edited());
    // The set drops an edited row that is on the page already. It compares objects, not ids, so
    // both lists have to hold the same ones, or `track payment.id` would meet an id twice.
    return [...new Set([...this.table.shown(), ...edited])];
  });

  constructor() {
    this.store.follow('qz.payments.payment.created', (fee) => this.table.confirm(fee));
    this.store.follow('qz.payments.payment.edited', (fee) => this.table.confirm(fee));
  }

  closeRows(): void {
    this.edited.set(undefined);
    this.table.closeDetails();
  }

  /**
   * Closing comes first, so that `shown` no longer appends the row to a page it isn't on. If the
   * search hides the row, the page stays as it is, and the notice carries the same `payment-` id
   * for the scroll to find.
   */
  highLightPaymentRow(payment: Payment): void {
    this.closeRows();
    this.table.turnToRow(payment);
    this.scrollTo(`#payment-${payment.id}`);
  }

  /**
   * Leaves another row's form alone: a late `closed` from fee 1 changes nothing when fee 2 is
   * being edited.
   */
  protected closeForm({ id }: Payment): void {
    this.edited.update((edited) => (edited === id ? undefined : edited));
  }

  /**
   * Opening or folding any row's details gives up the open form, whichever row it belongs to.
   */
  protected toggleDetails(payment: Payment): void {
    this.edited.set(undefined);
    this.table.toggleDetails(payment);
  }

  /**
   * Works as a switch: with 5 edited, a call for 5 closes the form, and a call for 7 moves it
   * there.
   */
  protected modifyPayment({ id }: Payment): void {
    this.edited.update((edited) => (edited === id ? undefined : id));
    this.editing.emit();
    this.scrollTo(`#payment-${id}`);
  }
}
