/*
 * Lists the unpaid invoices of the signed-in person in a table that can be sorted and paged, for
 * all teams or for the one picked in the select. The choice sits in `teamId`: from it follows
 * `team`, then the request for that team's invoices, then `invoices`, which hands the template and
 * the table whichever source applies. When that source isn't loading, an effect passes its
 * invoices to ServiceFees, which the component provides itself. Events about payments patch the
 * one-team list in place, while the list over all teams is reloaded when the page opens.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  Injector,
  afterNextRender,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChildren,
} from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { TransitionService } from '@uirouter/angular';
import payments from 'icons/payments.svg';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { listenTo } from '../../core/events/application-events';
import { FormFields } from '../../core/fields/form-fields';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableView } from '../../core/tables/table-view';
import { CurrentUser } from '../../identity/current-user';
import { UserTeams } from '../../team/user-teams';
import { settlingEvents } from '../announcements';
import { ServiceFees } from '../checkout/service-fees';
import { MembershipInvoice, invoiceKey, withInvoice, withoutInvoice } from '../membership-invoice';
import { dateOf } from '../payment-dates';
import { PaymentsService } from '../payments-service';
import { UserFeesDataService } from '../user-fees-data-service';
import { InvoiceRow } from './invoice-row';
import { ManagePaymentsButton } from './manage-payments-button';
import { PAGE_LENGTHS } from './page-lengths';
import { FROM_REMINDER } from './user-fees-banner';
import { UserPaymentHistory } from './user-payment-history';

/** What the signed-in person still owes, on all their teams or on one. */
@Component({
  selector: 'qz-user-fees',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    FormFields,
    Icon,
    InvoiceRow,
    LoadFailed,
    Loading,
    ManagePaymentsButton,
    MatButton,
    MatSelectModule,
    SortBy,
    TablePager,
  ],
  providers: [ServiceFees],
  template: `
    @let chosen = team();
    <div class="page narrow stack">
      <header class="heading">
        <h1 class="with-icon"><mat-icon class="wide-only" [svg]="icons.payments" />Team Fees</h1>
        <button matButton="tonal" type="button" (click)="showUserPaymentHistory()">
          <span class="wide-only">payment</span> history
        </button>
        <qz-manage-payments-button [teams]="chosen ? [chosen] : teams()" />
      </header>
      <section class="card stack">
        @if (teams().length > 1) {
          <mat-form-field>
            <mat-label>Filter by Team</mat-label>
            <mat-select [(value)]="teamId" [disabled]="teamInvoices.isLoading() || fees.isLoading()">
              <mat-option value="all">All</mat-option>
              @for (team of teams(); track team.id) {
                <mat-option [value]="team.id">{{ team.name }}</mat-option>
              }
            </mat-select>
          </mat-form-field>
        }
        @if (me.failed()) {
          <qz-load-failed what="Your account" (again)="me.load()" />
        } @else if (me.isLoading()) {
          <qz-busy label="Loading">Loading...</qz-busy>
        } @else {
          <qz-loading [of]="invoices()" what="Your fees" [isEmpty]="invoices().value().length === 0">
            @if (invoices().isKnown()) {
              <h2>You have paid all your {{ chosen?.name }} fees!</h2>
            }
          </qz-loading>
        }
        @if (invoices().value().length > 0) {
          <h2>{{ chosen?.name }} Fees you need to pay.</h2>
          <table class="table free-rows" aria-label="Fees">
            <thead>
              <tr>
                <th [qzSortBy]="table" column="due_by">Fee</th>
                <th [qzSortBy]="table" column="amount" class="number">Amount</th>
                <th class="number">Action</th>
              </tr>
            </thead>
            <tbody>
              @for (invoice of table.shown(); track invoiceKey(invoice)) {
                <tr qzInvoiceRow [invoice]="invoice" [namesTeam]="!chosen && teams().length > 1"></tr>
              }
            </tbody>
          </table>
          <qz-table-pager [table]="table" unit="fees" [choices]="pageLengths" />
        }
      </section>
    </div>
  `,
  styles: `
    header button {
      text-transform: capitalize;
    }

    /* The figures end before their marks. */
    @media (min-width: 600px) {
      th[column='amount'] {
        padding-inline-end: 40px;
      }
    }

    mat-form-field {
      width: min(100%, 360px);
    }

    qz-loading h2 {
      color: var(--mat-sys-on-surface);
    }

    @media (max-width: 599px) {
      th:first-child {
        flex: 1;
      }

      th:last-child {
        width: 104px;
      }
    }
  `,
})
export class UserFees {
  private readonly service = inject(PaymentsService);
  /**
   * The list over all teams. It belongs to a service that outlives this page, so it is only read
   * and reloaded here; the listeners in the constructor patch `teamInvoices` alone.
   */
  private readonly userInvoices = inject(UserFeesDataService).invoices;
  private readonly openDialog = injectOpenDialog();
  private readonly injector = inject(Injector);
  /**
   * In the order shown, so the first is the top row of the current page. Empty while no table is
   * rendered.
   */
  private readonly rows = viewChildren(InvoiceRow);
  protected readonly me = inject(CurrentUser);
  protected readonly teams = inject(UserTeams).list.value;
  protected readonly fees = inject(ServiceFees);
  protected readonly icons = { payments };
  protected readonly pageLengths = PAGE_LENGTHS;
  protected readonly invoiceKey = invoiceKey;

  /**
   * The text 'all' equals no numeric id, so `team` finds nothing and stays undefined.
   */
  protected readonly teamId = signal<number | 'all'>('all');
  /**
   * Undefined also when the chosen team leaves the list. With `teamId` 7 and teams 3 and 7 it is
   * team 7; once 7 is gone, the page falls back to the fees of all teams.
   */
  protected readonly team = computed(() => this.teams().find(({ id }) => id === this.teamId()));
  /**
   * The parameter is the token, a plain string, and not the team. When the list of teams brings a
   * new object with the same token, the parameter stays equal.
   */
  protected readonly teamInvoices = read({
    params: () => this.team()?.token,
    stream: ({ params: token }) => this.service.ownInvoices(token),
    defaultValue: [],
  });
  /**
   * Yields the source itself and not its value, so that the rows, the loading state and a failure
   * shown together always come from the same request.
   */
  protected readonly invoices = computed(() => (this.team() ? this.teamInvoices : this.userInvoices));
  /**
   * Dates are compared as milliseconds. An invoice whose date is missing or unreadable counts as
   * Infinity in ascending order, which puts it behind every real date. In descending order
   * Infinity would put it first, so it gets null there.
   */
  protected readonly table = new TableView<MembershipInvoice>({
    rows: () => this.invoices().value(),
    sorting: { column: 'due_by', isDescending: false },
    sortValues: {
      // Those without a date come last in both orders.
      due_by: ({ due_by }): number | null =>
        dateOf(due_by)?.getTime() ?? (this.table.sorting().isDescending ? null : Infinity),
      // The bare number, whatever the currency: 20 dollars and 20 euros tie.
      amount: ({ amount }) => amount,
    },
  });

  constructor() {
    // `withoutInvoice(settled)` gives a function from the old list to the new one, which `update`
    // applies. The paid invoice thus leaves the one-team list without another request.
    for (const end of settlingEvents) listenTo(end, (settled) => this.teamInvoices.update(withoutInvoice(settled)));
    listenTo('qz.payments.invoice.changed', (now) => this.teamInvoices.update(withInvoice(now)));
    // The reminder of unpaid fees stands on this page too.
    const toHere = { from: 'user.fees', to: 'user.fees' };
    // The router ignores a move to the state and parameters that are already active, so hooks for
    // a completed move would not run. `onCreate` runs as soon as the transition is made. The
    // custom option tells the reminder's link from other moves to this page.
    const unwatch = inject(TransitionService).onCreate(toHere, (move) => {
      if (move.options().custom === FROM_REMINDER.custom) this.showFirst();
    });
    // The hook is registered with a service that lives as long as the app. Left in place, one more
    // would pile up with each visit and act on a destroyed page.
    inject(DestroyRef).onDestroy(() => unwatch());
    // The list may be old: managers add fees and book cash at any time.
    if (!this.userInvoices.isLoading()) this.userInvoices.reload();
    // Both signals are read outside `untracked`, so this runs again when the invoices change, when
    // loading ends and when another team is chosen. `load` runs untracked, or signals that it
    // reads would trigger the effect too.
    effect(() => {
      const { value, isLoading } = this.invoices();
      const invoices = value();
      // An invoice can only be paid once its service fee is known. Invoices that are being read again may change.
      if (!isLoading()) untracked(() => this.fees.load(invoices));
    });
  }

  /**
   * With all teams shown the token is undefined, which makes the dialog read the payments to all
   * teams.
   */
  protected showUserPaymentHistory(): void {
    this.openDialog(UserPaymentHistory, {
      data: { teamToken: this.team()?.token },
      closedBy: ['escape', 'outside'],
      size: 'full-screen-when-narrow',
      width: '720px',
      maxWidth: '100vw',
    });
  }

  /**
   * The order matters: the filter goes first, so that page 0 is that of the full list, and the row
   * is looked up only after the next render, when the table has caught up. This is called from a
   * router hook, outside an injection context, hence the explicit injector. With an empty list
   * nothing is pointed at.
   */
  private showFirst(): void {
    this.teamId.set('all');
    this.table.turnTo(0);
    afterNextRender(() => this.rows().at(0)?.point(), { injector: this.injector });
  }
}
