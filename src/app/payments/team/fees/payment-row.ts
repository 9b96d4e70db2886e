/*
 * Renders one fee as a table body of its own with up to three rows: the line, the details and the
 * form. The lower two span as many cells as the line has, 2 in a collapsed table and 5 otherwise.
 * What is open is decided outside: the table knows the details and the selected fee, the parent
 * passes `isEdited`, and the outputs ask for changes. Only deleting is run from here, through the
 * store.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input, output } from '@angular/core';
import { isStillAt } from '../../../core/fields/lost-focus';
import { task } from '../../../core/tasks/task';
import { Payment } from '../../payment';
import { DetailsToggle } from '../details-toggle';
import { FoldingTable } from '../folding-table';
import { TeamPaymentsStore } from '../team-payments-store';
import { AddEditPaymentView } from './add-edit-payment-view';
import { PaymentActions } from './payment-actions';
import { paymentCells } from './payment-cells';

/** A fee, with its details and its form below it while they are open. */
@Component({
  selector: 'tbody[qzPaymentRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddEditPaymentView, DetailsToggle, NgTemplateOutlet, PaymentActions],
  host: {
    tabindex: '-1',
    '[id]': '"payment-" + payment().id',
    '[class.selected]': 'table().selected() === payment().id',
    '(click)': 'table().selected.set(payment().id)',
  },
  template: `
    @let isOpen = table().showsDetailsOf(payment());
    <tr #line>
      @if (table().isCollapsed()) {
        <th scope="row" class="words">
          <button qzDetailsToggle [isOpen]="isOpen" (click)="toggleDetails.emit()">{{ cells().name }}</button>
        </th>
        <td class="number tight">{{ cells().amount }}</td>
      } @else {
        <th scope="row" class="words">{{ cells().name }}</th>
        <td class="words">{{ cells().groups }}</td>
        <td class="number amount">{{ cells().amount }}</td>
        <td>{{ cells().due }}</td>
        <td class="tight"><ng-container [ngTemplateOutlet]="actions" /></td>
      }
    </tr>
    @if (isOpen) {
      <tr>
        <td [colSpan]="line.cells.length">
          <dl>
            <dt>Groups</dt>
            <dd>{{ cells().groups }}</dd>
            <dt>Due Date</dt>
            <dd>{{ cells().due }}</dd>
            <dt>Actions</dt>
            <dd><ng-container [ngTemplateOutlet]="actions" /></dd>
          </dl>
        </td>
      </tr>
    }
    @if (isEdited()) {
      <tr>
        <td class="form" [colSpan]="line.cells.length">
          <qz-add-edit-payment-view [payment]="payment()" (saved)="finish()" (cancelled)="finish()" />
        </td>
      </tr>
    }

    <ng-template #actions>
      <qz-payment-actions
        class="controls"
        [payment]="payment()"
        [isDeleting]="deletion.running()"
        (modify)="modify.emit()"
        (remove)="deletion.run()"
      />
    </ng-template>
  `,
  styleUrl: '../folding-row.scss',
  styles: `
    :host {
      outline: none;
    }

    .amount {
      padding-inline-end: 48px;
    }

    /* The form takes the table's width, and never widens it. */
    .form {
      max-width: 0;
      padding-block: 12px;
    }
  `,
})
export class PaymentRow {
  readonly payment = input.required<Payment>();
  /**
   * Shared state and not just data: a click anywhere in this body writes the fee's id to
   * `selected`.
   */
  readonly table = input.required<FoldingTable<Payment>>();
  /**
   * Emitting `modify` opens nothing by itself; the form appears once the parent sets this.
   */
  readonly isEdited = input.required<boolean>();
  readonly toggleDetails = output();
  readonly modify = output();
  /** The form was saved or cancelled, and the page should scroll back to the row. */
  readonly finished = output();
  /** The form can be closed. */
  readonly closed = output();

  private readonly store = inject(TeamPaymentsStore);
  /**
   * The table body itself. Its tabindex of -1 lets `finish` focus it, but keeps it out of the Tab
   * order.
   */
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Built once for each version of the fee and read by the line and the details alike.
   */
  protected readonly cells = computed(() => paymentCells(this.payment()));
  /**
   * The fee is read when the task runs, so it is the current one. Success emits `closed`, because
   * a form may still be open for the deleted fee.
   */
  protected readonly deletion = task('The fee', 'deleted', () => this.store.deletePayment(this.payment()), {
    done: () => this.closed.emit(),
  });

  /** Gives the focus to the row, as the form with the focus closes. Someone who is busy elsewhere keeps it there. */
  protected finish(): void {
    // Emits either `closed` or `finished`, never both. Without the focus in this row, the form
    // just closes and the page stays where it is.
    if (!isStillAt(this.element)) return this.closed.emit();
    // Comes before the emit: once the form is gone, the focus inside it would be lost to the page.
    // The browser's own scrolling is held back, as `finished` leaves that to the page.
    this.element.focus({ preventScroll: true });
    this.finished.emit();
  }
}
