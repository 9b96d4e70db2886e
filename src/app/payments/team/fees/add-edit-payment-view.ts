/*
 * Creates a fee, or changes the one given as `payment`. An effect copies each new version of that
 * fee into the fields that the person hasn't touched; `save` then sends what `changes` collects,
 * and success resets the form before `saved` is emitted. The due date is no control of the form
 * group but a signal of its own, so filling, collecting and resetting each handle it separately.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import {
  FormControl,
  FormGroupDirective,
  NonNullableFormBuilder,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatSelectModule } from '@angular/material/select';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { startOfDay } from 'date-fns/startOfDay';
import { Observable } from 'rxjs';
import { wireTime } from '../../../core/dates/dates';
import { DayField } from '../../../core/dates/day-field';
import { filled } from '../../../core/fields/filled';
import { FocusWhen } from '../../../core/fields/focus-when';
import { FormFields } from '../../../core/fields/form-fields';
import { Busy } from '../../../core/loading/busy';
import { LoadFailed } from '../../../core/loading/load-failed';
import { Draft } from '../../../core/requests/record-list';
import { formTask } from '../../../core/tasks/task';
import { PlayerGroup } from '../../../team/team';
import { AmountField } from '../../amount-field';
import { CurrencyChoice, Payment, paymentCurrencyChoices } from '../../payment';
import { dateOf } from '../../payment-dates';
import { TeamPaymentsStore } from '../team-payments-store';
import { WriteFailure } from '../write-failure';

/** The form for a new fee, or for changing the given one. */
@Component({
  selector: 'qz-add-edit-payment-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AmountField,
    Busy,
    DayField,
    FocusWhen,
    FormFields,
    LoadFailed,
    MatButton,
    MatSelectModule,
    MatSlideToggle,
    ReactiveFormsModule,
    WriteFailure,
  ],
  templateUrl: './add-edit-payment-view.html',
  styleUrl: '../form-card.scss',
})
export class AddEditPaymentView {
  /**
   * Undefined for a new fee. `save` looks at it again with each attempt to choose between creating
   * and changing.
   */
  readonly payment = input<Payment>();
  /** Whether its first field gets the focus. */
  readonly takesFocus = input(false);
  readonly saved = output<Payment>();
  readonly cancelled = output();

  private readonly store = inject(TeamPaymentsStore);
  /**
   * The directive and not just the group, because its `resetForm` also forgets that the form was
   * submitted. Otherwise the emptied required fields would show errors at once.
   */
  private readonly formElement = viewChild.required(FormGroupDirective);
  protected readonly groups = this.store.playerGroups;
  protected readonly currencies = paymentCurrencyChoices;
  protected readonly zone = Intl.DateTimeFormat().resolvedOptions().timeZone;

  protected readonly form = inject(NonNullableFormBuilder).group({
    name: ['', filled],
    amount: [null as number | null, Validators.required],
    currency: [null as CurrencyChoice | null, Validators.required],
    player_groups: new FormControl<Payment['player_groups']>(null),
    description: ['' as string | null | undefined],
    notifications_on: [true],
  });
  /** Stands for the fee in the form: the same object for all attempts to save it. */
  private entry = {};
  /**
   * A step of its own, so that `dueDate` depends on the text alone. A new version of the fee with
   * the same date leaves a picked day in place; only a different stored date replaces it.
   */
  private readonly storedDueDate = computed(() => this.payment()?.due_date);
  /** Null if the person has cleared it; undefined if there never was one. */
  protected readonly dueDate = linkedSignal<Date | null | undefined>(() => dateOf(this.storedDueDate()) ?? undefined);

  /**
   * The reset comes first, since the parent may remove the form as soon as it hears `saved`.
   */
  protected readonly saving = formTask('The fee', 'saved', () => this.save(), {
    done: (payment) => {
      this.reset();
      this.saved.emit(payment);
    },
  });

  constructor() {
    // Only a new `payment` runs this again; `untracked` keeps out whatever `follow` reads. For a
    // new fee the fields keep their defaults.
    effect(() => {
      const payment = this.payment();
      if (payment) untracked(() => this.follow(payment));
    });
  }

  /**
   * A fee from the server carries its own currency object, so identity would match none of the
   * choices. The symbol wouldn't do either, as CAD and USD share "$". With nothing chosen the
   * result is false.
   */
  protected readonly isSameCurrency = (one: CurrencyChoice, other: CurrencyChoice | null) =>
    one.iso4217_code === other?.iso4217_code;
  protected readonly isSameGroup = (one: PlayerGroup, other: PlayerGroup) => one.name === other.name;

  /**
   * Null passes through and means "cleared"; a day is moved to its midnight on this device.
   */
  protected pickDueDate(day: Date | null): void {
    this.dueDate.set(day && startOfDay(day));
  }

  protected cancel(): void {
    this.reset();
    this.cancelled.emit();
  }

  /** Shows what others change while the form is open, except in edited fields. A first transaction locks the amount. */
  private follow(payment: Payment): void {
    for (const [name, field] of Object.entries<FormControl>(this.form.controls)) {
      const disabled = Boolean(payment.has_transactions) && (name === 'amount' || name === 'currency');
      // A null or missing value becomes the field's default, such as an empty name.
      const value = payment[name as keyof Payment] ?? field.defaultValue;
      // Say the amount was 20 and the person has typed 30. If someone else makes it 25, the field
      // is dirty and keeps 30. Once the fee has a transaction, it is reset to 25 and disabled,
      // edited or not. A reset field is pristine again and so keeps following.
      if (disabled || field.pristine) field.reset({ value, disabled });
    }
  }

  private save(): Observable<Payment> {
    // `changes` leaves out an untouched switch, so a new fee states its notifications explicitly.
    // The spread comes after it, so a switch turned off wins.
    const opened = this.payment();
    return opened
      ? this.store.savePayment(opened, this.changes(), this.entry)
      : this.store.createPayment({ notifications_on: true, ...this.changes() } as Draft<Payment>, this.entry);
  }

  /** Only what the person has changed. */
  private changes(): Partial<Payment> {
    const changed = Object.entries(this.form.controls)
      .filter(([, field]) => field.dirty && field.enabled)
      .map(([name, { value }]) => [name, typeof value === 'string' ? value.trim() : value]);
    // Undefined adds no `due_date`, since spreading false adds nothing. Null is sent as null and
    // removes the date; a Date is sent in wire format.
    const due = this.dueDate();
    return {
      ...Object.fromEntries(changed),
      ...(due !== undefined && { due_date: due && wireTime(due) }),
    };
  }

  /**
   * A fresh `entry` marks what is typed next as another fee and not a new attempt at this one.
   * `resetForm` doesn't reach the due date, so it is cleared by hand.
   */
  private reset(): void {
    this.entry = {};
    this.formElement().resetForm();
    this.dueDate.set(undefined);
    this.saving.failure.clear();
  }
}
