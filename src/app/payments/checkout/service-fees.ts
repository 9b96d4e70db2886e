/*
 * Keeps one signal map from invoice to its fee, which is a number, 'loading' or 'failed'. load
 * fills it ahead of time for the invoices paid by card, and need serves a caller who must have the
 * fee now. Both write through keep, so templates that read the map follow. The keys are the
 * invoice objects themselves, so a record that is read anew starts without a fee.
 */
import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, of, tap } from 'rxjs';
import { MembershipInvoice, isPaidByCard } from '../membership-invoice';
import { PaymentsService } from '../payments-service';

type Fee = number | 'loading' | 'failed';

/** The service fee that a card payment adds to each invoice. It is asked for again when the invoice is read again. */
@Injectable()
export class ServiceFees {
  private readonly service = inject(PaymentsService);
  private readonly screen = inject(DestroyRef);
  private readonly fees = signal<ReadonlyMap<MembershipInvoice, Fee>>(new Map());

  readonly isLoading = computed(() => [...this.fees().values()].includes('loading'));

  of(invoice: MembershipInvoice): number | undefined {
    const fee = this.fees().get(invoice);
    return typeof fee === 'number' ? fee : undefined;
  }

  hasEnded(invoice: MembershipInvoice): boolean {
    return (this.fees().get(invoice) ?? 'loading') !== 'loading';
  }

  load(invoices: readonly MembershipInvoice[]): void {
    // A failed fee has an entry too, so load doesn't ask for it again, while need does.
    for (const invoice of invoices.filter((one) => isPaidByCard(one) && !this.fees().has(one))) {
      this.keep(invoice, 'loading');
      this.need(invoice).subscribe({ error: () => this.keep(invoice, 'failed') });
    }
  }

  /** Asks the service, unless the fee is known. */
  need(invoice: MembershipInvoice): Observable<number> {
    const known = this.of(invoice);
    // A fee of 0 is known, so this can't be a test for truthiness.
    if (known !== undefined) return of(known);
    return this.service.getPaymentMembershipServiceFee(invoice).pipe(
      tap((fee) => this.keep(invoice, fee)),
      takeUntilDestroyed(this.screen),
    );
  }

  private keep(invoice: MembershipInvoice, fee: Fee): void {
    // The map is copied because a signal that gets the same object back tells its readers nothing.
    this.fees.update((fees) => new Map(fees).set(invoice, fee));
  }
}
