/*
 * Leads from a fee to its invoices, from a chosen member to that member's invoice, and from there
 * to the users who may have paid. Each step is derived from the one before, so choosing again
 * higher up clears what lies below. Saving sends the invoice's ids with the form's values to the
 * store; success empties the form, and most failures cause a reread. Two effects keep the form
 * true to the invoices when these change while it is open.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { FormGroupDirective, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { listenTo } from '../../../core/events/application-events';
import { refusal } from '../../../core/failures/failure';
import { FocusWhen } from '../../../core/fields/focus-when';
import { FormFields } from '../../../core/fields/form-fields';
import { Busy } from '../../../core/loading/busy';
import { LoadFailed } from '../../../core/loading/load-failed';
import { Loading } from '../../../core/loading/loading';
import { read } from '../../../core/loading/read';
import { formTask } from '../../../core/tasks/task';
import { MembershipRepository } from '../../../team/members/membership-repository';
import { AmountField } from '../../amount-field';
import { paymentCurrencyChoices } from '../../payment';
import { ManualMethod, PaymentTransaction, manualMethods, methodOf } from '../../payment-transaction';
import { PaymentsService } from '../../payments-service';
import { TeamPaymentsStore } from '../team-payments-store';
import { WriteFailure } from '../write-failure';

/** The form for what a member paid in cash or by cheque: first the fee, then who owes it, then the rest. */
@Component({
  selector: 'qz-add-transaction-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AmountField,
    Busy,
    FocusWhen,
    FormFields,
    LoadFailed,
    Loading,
    MatButton,
    MatSelectModule,
    ReactiveFormsModule,
    WriteFailure,
  ],
  templateUrl: './add-transaction-view.html',
  styleUrl: '../form-card.scss',
})
export class AddTransactionView {
  /** Whether its first field gets the focus. */
  readonly takesFocus = input(false);
  readonly saved = output<PaymentTransaction>();
  readonly cancelled = output();

  private readonly store = inject(TeamPaymentsStore);
  private readonly service = inject(PaymentsService);
  private readonly members = inject(MembershipRepository);
  /**
   * Its resetForm also clears the submitted state; otherwise emptied required fields could show
   * errors at once.
   */
  private readonly formElement = viewChild.required(FormGroupDirective);
  protected readonly payments = this.store.payments.value;
  protected readonly currencies = paymentCurrencyChoices;
  protected readonly methods = manualMethods;
  protected readonly methodOf = methodOf;

  /**
   * These three choices live outside the form group, so resetting the form does not clear them;
   * reset therefore calls choosePayment too.
   */
  protected readonly paymentId = signal<number | undefined>(undefined);
  protected readonly memberId = signal<number | undefined>(undefined);
  protected readonly paidBy = signal<number | undefined>(undefined);
  protected readonly form = inject(NonNullableFormBuilder).group({
    amount: [null as number | null, Validators.required],
    currency: ['', Validators.required],
    method: ['cash' as ManualMethod, Validators.required],
  });

  protected readonly memberInvoices = read({
    // The id is looked up in the list rather than taken from the signal, so a chosen fee that
    // leaves the list makes the params undefined. That also replaces a request which unlessGone
    // has left without an end.
    params: () => this.payments().find(({ id }) => id === this.paymentId())?.id,
    stream: ({ params: id }) => this.store.unlessGone([{ id }], this.service.invoices(this.store.teamToken, id)),
    defaultValue: [],
  });
  private readonly invoice = computed(() =>
    this.memberInvoices.value().find(({ member_id }) => member_id === this.memberId()),
  );
  /**
   * True during a reread as well, when an invoice may be at hand but its amount could be out of
   * date.
   */
  protected readonly isInvoiceInDoubt = computed(
    () => this.memberInvoices.isLoading() || this.memberInvoices.failure() !== null,
  );
  /**
   * The params are the bare id, so a reread that brings a new object for the same member does not
   * fetch the users again.
   */
  protected readonly memberUsers = read({
    params: () => this.invoice()?.member_id,
    stream: ({ params: id }) => this.members.users(this.store.teamToken, id).all(),
    defaultValue: [],
  });
  /**
   * With no user or just one there is nothing to choose; from two on, someone must be picked.
   */
  protected readonly hasPayer = computed(
    () => this.memberUsers.isKnown() && (this.memberUsers.value().length <= 1 || this.paidBy() !== undefined),
  );

  /**
   * The method is passed as a plain function, so without bind it would lose its store.
   */
  protected readonly saving = formTask('The transaction', 'saved', this.store.addTransaction.bind(this.store), {
    done: (transaction) => {
      this.reset();
      this.saved.emit(transaction);
    },
    // Another manager, or the player's card, may have been first.
    failed: ({ kind }) => {
      // An unsent request cannot have changed anything, nor does it tell that someone else has.
      if (kind === 'unsent') return;
      this.memberInvoices.reload();
      this.store.transactions.reload();
    },
  });

  constructor() {
    // Each of these can change what members owe. A deleted fee needs no entry, because the params
    // above follow the list.
    for (const change of [
      'qz.payments.payment.edited',
      'qz.payments.transaction.added',
      'qz.payments.transaction.deleted',
    ] as const) {
      listenTo(change, () => this.memberInvoices.reload());
    }
    effect(() => {
      // While invoices are loading or have failed to load, a missing one proves nothing, so the
      // chosen player stays.
      const isKnown = this.memberInvoices.isKnown() && !this.isInvoiceInDoubt();
      if (!isKnown || this.memberId() === undefined || this.invoice()) return;
      // Untracked, so that signals read in choosePlayer do not become triggers of this effect. It
      // must also run before the refusal is shown, since it clears the failure.
      untracked(() => this.choosePlayer(undefined));
      this.formElement().resetForm();
      this.saving.failure.show(refusal('This player owes nothing more. What they have paid is in the list below.'));
    });
    // Until someone types an amount, the field shows the invoice's, also when that changes.
    effect(() => {
      // The invoice is a signal but pristine is not, so this runs when the invoice changes, not on
      // typing. If an untouched 40 becomes 30, the field follows; a typed 25 stays. Without an
      // invoice the field returns to its initial null.
      const [owed, field] = [this.invoice()?.amount, this.form.controls.amount];
      if (field.pristine) field.reset(owed);
    });
  }

  protected choosePayment(id: number | undefined): void {
    this.paymentId.set(id);
    this.form.controls.currency.reset();
    this.choosePlayer(undefined);
  }

  protected choosePlayer(id: number | undefined): void {
    // Set before the amount is reset, because invoice is computed from it and would otherwise
    // still give the previous player's. The reset also makes the field pristine, so the effect may
    // fill it again.
    this.memberId.set(id);
    this.paidBy.set(undefined);
    this.form.controls.amount.reset(this.invoice()?.amount);
    this.saving.failure.clear();
  }

  protected saveTransaction(): void {
    const [paymentId, invoice] = [this.paymentId(), this.invoice()];
    const { amount, currency, method } = this.form.getRawValue();
    if (paymentId === undefined || !invoice || amount === null) return;
    // If several users exist and one is chosen, that one is sent as the payer; with a single user
    // and no choice, it is that user. Without users paid_by stays undefined.
    this.saving.run({ payment_id: paymentId, member_id: invoice.member_id }, method, {
      amount,
      currency,
      name: invoice.payment_name,
      member_name: invoice.member_name,
      paid_by: this.paidBy() ?? this.memberUsers.value().at(0)?.id,
    });
  }

  protected cancel(): void {
    this.reset();
    this.cancelled.emit();
  }

  private reset(): void {
    // Clears the fee, the player and the payer; resetForm then returns the controls to their
    // initial values, including cash as the method.
    this.choosePayment(undefined);
    this.formElement().resetForm();
  }
}
