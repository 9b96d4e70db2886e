/*
 * Reads a summary for each of the team's payments and shows them as balances by currency and as
 * cards. `pass` waits for the store's payments, then asks for their summaries side by side. Its
 * value goes through `collections`, from which the balances and both groups of cards are computed.
 * Loading and failing cover both stages, since the second can't start without the first.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Observable, defaultIfEmpty, forkJoin, map } from 'rxjs';
import { Fold } from '../../../core/layout/fold';
import { Busy } from '../../../core/loading/busy';
import { LoadFailed } from '../../../core/loading/load-failed';
import { read } from '../../../core/loading/read';
import { Money } from '../../money-pipe';
import { Payment } from '../../payment';
import { PaymentsService } from '../../payments-service';
import { TeamPaymentsStore } from '../team-payments-store';
import { CollectedRing } from './collected-ring';
import { Collection, balancesOf } from './collections';
import { PaymentSummaryCard } from './payment-summary-card';

/** How many cards always show. */
const LEADING = 3;

/** What the team is still owed and what it has collected: in all, and fee by fee. */
@Component({
  selector: 'qz-payments-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, CollectedRing, Fold, LoadFailed, MatButton, Money, PaymentSummaryCard],
  host: { role: 'region', 'aria-label': 'Overview', '[attr.aria-busy]': 'isLoading()' },
  templateUrl: './payments-overview.html',
  styleUrl: './payments-overview.scss',
})
export class PaymentsOverview {
  private readonly store = inject(TeamPaymentsStore);
  private readonly service = inject(PaymentsService);
  protected readonly payments = this.store.payments;

  private readonly pass = read({
    // Undefined while the payments load or after they have failed, so that no summaries are asked
    // for from a list that isn't settled.
    params: () => (this.payments.isLoading() || this.payments.failure() ? undefined : this.payments.value()),
    stream: ({ params: payments }) => {
      // `forkJoin` emits once, after the last summary has come, and fails as soon as one does, so
      // that no balance is computed from a part of the fees.
      const collections = forkJoin(payments.map((payment) => this.collectionOf(payment)));
      // For a team without payments `forkJoin` completes without a value. The default turns that
      // into an empty list, which counts as a result.
      return this.store.unlessGone(payments, collections.pipe(defaultIfEmpty([])));
    },
  });
  protected readonly hasFailed = computed(() => [this.payments, this.pass].some((one) => one.failure()));
  protected readonly isLoading = computed(() => this.payments.isLoading() || this.pass.isLoading());
  /** While the figures are read again, the old ones stay in place, faded, so that the page below doesn't jump. */
  protected readonly collections = linkedSignal<Collection[] | undefined, Collection[] | undefined>({
    source: this.pass.value,
    // An empty list is a result as well and replaces the old figures; just undefined falls back to
    // them.
    computation: (latest, before) => latest ?? before?.value,
  });

  protected readonly balances = computed(() => balancesOf(this.collections() ?? []));
  protected readonly leading = computed(() => this.collections()?.slice(0, LEADING) ?? []);
  /**
   * With five collections, the first three are leading and two remain here.
   */
  protected readonly further = computed(() => this.collections()?.slice(LEADING) ?? []);
  protected readonly isMorePaymentsCollapsed = signal(true);

  private collectionOf(payment: Payment): Observable<Collection> {
    // Keeps the payment beside its summary, because the balances are grouped by the payment's
    // currency.
    return this.service.summary(this.store.teamToken, payment.id).pipe(map((summary) => ({ payment, summary })));
  }
}
