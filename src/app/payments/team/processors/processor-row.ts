/*
 * Draws one connected account as a table row and lets the person remove it. The component sits on
 * the tr itself, so no extra element comes between the table body and its cells. Removal runs
 * through the service first and is then reported by an event; the row changes no list, which is up
 * to whoever listens.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import remove from 'icons/delete.svg';
import { tap } from 'rxjs';
import { Icon } from '../../../core/icons/icon';
import { Deletes } from '../../../core/tasks/deletes';
import { task } from '../../../core/tasks/task';
import { TeamStore } from '../../../team/team-store';
import { PaymentProcessor } from '../../payment-processor';
import { PaymentsService } from '../../payments-service';
import { PaymentAnalytics } from '../payment-analytics';

@Component({
  selector: 'tr[qzProcessorRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Deletes, Icon, MatIconButton],
  template: `
    <th scope="row" class="email">{{ account()?.processor_service_email_address }}</th>
    <td class="wide-only">
      @if (account()?.processor_type === 'stripe') {
        <span class="badge stripe">Stripe</span>
      }
    </td>
    <td class="wide-only">{{ currency() }}</td>
    <td class="number">
      <button
        matIconButton
        type="button"
        aria-label="Remove Account"
        title="Remove Account"
        [qzDeletes]="account()?.processor_service_email_address"
        [disabled]="removal.running()"
        (click)="removal.run()"
      >
        <mat-icon [svg]="icons.remove" />
      </button>
    </td>
  `,
  styleUrl: '../stripe-badge.scss',
  styles: `
    .email {
      overflow-wrap: anywhere;
    }
  `,
})
export class ProcessorRow {
  readonly processor = input.required<PaymentProcessor>();
  /**
   * Carries no value, since the listener already knows which processor it gave to this row.
   */
  readonly removed = output();

  private readonly processors = inject(PaymentsService).processors(inject(TeamStore).token);
  private readonly analytics = inject(PaymentAnalytics);
  protected readonly icons = { remove };

  /**
   * The account may be absent, in which case the row still appears, with empty cells.
   */
  protected readonly account = computed(() => this.processor().payment_processor_account);
  /**
   * The processor's default currency is a key into the account's available currencies, not a code
   * to show. If any step of the lookup is missing, the result is undefined and the cell stays
   * empty.
   */
  protected readonly currency = computed(
    () =>
      this.account()?.available_transaction_currencies?.[this.processor().default_transaction_currency]?.iso4217_code,
  );
  /**
   * The event is recorded when the deletion succeeds, not at the click, so a failed removal leaves
   * no record.
   */
  protected readonly removal = task(
    'The account',
    'removed',
    () =>
      this.processors
        .delete(this.processor())
        .pipe(tap(() => this.analytics.record('Payments: User clicked to remove a Payment Processor'))),
    { done: () => this.removed.emit() },
  );
}
