/*
 * Shows one transaction as a table body of its own, with its texts, its fee and the means to
 * delete it. The texts are computed from the transaction input and follow it when it changes.
 * Which row is selected is kept in the table that all rows share, and deleting goes through the
 * store, so the row itself holds no list state.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import checkCircle from 'icons/check_circle.svg';
import remove from 'icons/delete.svg';
import info from 'icons/info.svg';
import lock from 'icons/lock.svg';
import { Icon } from '../../../core/icons/icon';
import { OutsideLinks } from '../../../core/links/outside-links';
import { Busy } from '../../../core/loading/busy';
import { InfoPopover } from '../../../core/popover/info-popover';
import { injectSettings } from '../../../core/settings/settings';
import { Deletes } from '../../../core/tasks/deletes';
import { task } from '../../../core/tasks/task';
import { money } from '../../money';
import { PaymentTransaction, isManual } from '../../payment-transaction';
import { DetailsToggle } from '../details-toggle';
import { FoldingTable } from '../folding-table';
import { TeamPaymentsStore } from '../team-payments-store';
import { processingFee, transactionCells } from './transaction-cells';

/**
 * The component sits on a tbody because HTML allows no element of our own directly inside a table.
 * A click anywhere in it stores this transaction's id as the selected one; as the table holds a
 * single id, the row selected before loses its mark.
 */
@Component({
  selector: 'tbody[qzTransactionRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Deletes, DetailsToggle, Icon, InfoPopover, NgTemplateOutlet, OutsideLinks],
  host: {
    '[id]': '"transaction-" + transaction().id',
    '[class.selected]': 'table().selected() === transaction().id',
    '(click)': 'table().selected.set(transaction().id)',
  },
  templateUrl: './transaction-row.html',
  styleUrls: ['../folding-row.scss', '../stripe-badge.scss'],
  styles: `
    .amount {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: end;
      white-space: nowrap;
    }

    .amount button {
      justify-content: space-between;
    }

    qz-info-popover {
      --mat-icon-button-icon-size: 18px;
    }

    /* Only some amounts have a mark behind them. On the narrowest phones it stands below. */
    @media (min-width: 360px) {
      .number {
        padding-inline-end: 52px;
      }

      .amount qz-info-popover {
        margin-inline-end: -40px;
      }
    }

    .settled {
      color: var(--qz-in);
      vertical-align: middle;
    }

    .plain-icon {
      color: var(--qz-out);
    }

    qz-busy {
      padding: 10px;
    }
  `,
})
export class TransactionRow {
  readonly transaction = input.required<PaymentTransaction>();
  readonly table = input.required<FoldingTable<PaymentTransaction>>();

  private readonly store = inject(TeamPaymentsStore);
  protected readonly icons = { checkCircle, info, lock, remove };
  protected readonly isManual = isManual;
  protected readonly processorSite = injectSettings().cardProcessorURL;

  protected readonly cells = computed(() => transactionCells(this.transaction()));
  /**
   * Is undefined when there is nothing to show, which covers a fee that is missing, 0 or negative.
   * A fee of 1.5 is written with the transaction's own currency symbol.
   */
  protected readonly fee = computed(() => {
    const fee = processingFee(this.transaction());
    return fee > 0 ? money(fee, this.transaction().currency?.symbol) : undefined;
  });
  /**
   * The transaction is read when the task runs, not when this field is set. A required input has
   * no value yet while the component is being created, and reading it then would throw.
   */
  protected readonly deletion = task('The transaction', 'deleted', () =>
    this.store.deleteTransaction(this.transaction()),
  );
}
