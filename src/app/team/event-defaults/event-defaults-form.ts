/*
 * Edits a team's event defaults and saves them without undoing what others have stored since they
 * were opened. Submitting first asks whether existing events should change too, and the answer is
 * the argument of the `saving` task. save() then has the typed values merged into a fresh read of
 * the record before they are sent. The stored result becomes the new `defaults`, the base of the
 * next comparison. Each field's pristine state tells what was typed during a save, while the
 * form's own state tells whether anything is still unsaved.
 */
import { ChangeDetectionStrategy, Component, OnInit, inject, model } from '@angular/core';
import { AbstractControl, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { map, tap } from 'rxjs';
import { IntervalUnit } from '../../core/dates/interval-choices';
import { IntervalField } from '../../core/dates/interval-field';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { FormFields } from '../../core/fields/form-fields';
import { ReadableNumber } from '../../core/fields/readable-number';
import { Busy } from '../../core/loading/busy';
import { Server } from '../../core/requests/server';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { ToastService } from '../../core/toasts/toast-service';
import { EventDefaults } from '../team';
import { TeamRepository } from '../team-repository';
import { TeamStore } from '../team-store';
import { SpareAssistantLink } from './spare-assistant-link';

/** Each number and its unit are one decision. */
const together = [
  ['invite_interval', 'invite_unit'],
  ['spare_interval', 'spare_unit'],
  ['reminder_interval', 'reminder_unit'],
  ['manager_interval', 'manager_unit'],
] as const;

@Component({
  selector: 'qz-event-defaults-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    FailureList,
    FormFields,
    IntervalField,
    MatButton,
    ReactiveFormsModule,
    ReadableNumber,
    SpareAssistantLink,
  ],
  template: `
    <form autocomplete="off" class="stack" [formGroup]="form" (ngSubmit)="propagateEventDefaultsPrompt()">
      <div class="columns" [inert]="saving.running()">
        <qz-interval-field label="Full-Time Invitation" [interval]="fields.invite_interval" [unit]="fields.invite_unit">
          When Full-Time players are invited.
        </qz-interval-field>
        <qz-interval-field label="Spare Invitation" [interval]="fields.spare_interval" [unit]="fields.spare_unit">
          When your Spare players are invited. <qz-spare-assistant-link />
        </qz-interval-field>
        <qz-interval-field label="Event Reminder" [interval]="fields.reminder_interval" [unit]="fields.reminder_unit">
          When attending players are reminded of their event.
        </qz-interval-field>
        <qz-interval-field label="Manager Report" [interval]="fields.manager_interval" [unit]="fields.manager_unit">
          When Manager Reports are sent.
        </qz-interval-field>
        <mat-form-field>
          <mat-label>Min Players</mat-label>
          <input matInput qzReadableNumber type="number" min="0" [formControl]="fields.min_players" />
          <mat-hint>The minimum number of players you need for your event. Set 0 for no minimum required.</mat-hint>
          <mat-error>Enter a whole number from 0.</mat-error>
        </mat-form-field>
        <mat-form-field>
          <mat-label>Max Players</mat-label>
          <input matInput qzReadableNumber type="number" min="0" [formControl]="fields.max_players" />
          <mat-hint>The maximum number of players you need for your event. Set 0 for no maximum required.</mat-hint>
          <mat-error>Enter a whole number from 0.</mat-error>
        </mat-form-field>
      </div>
      <qz-failure-list [failure]="saving.failure()" withStatus />
      <div class="actions">
        @if (saving.running()) {
          <qz-busy />
        } @else {
          <button matButton="filled">Save Event Defaults</button>
        }
      </div>
    </form>
  `,
  styles: `
    qz-failure-list {
      font-weight: 600;
    }

    .columns {
      display: grid;
      align-items: start;
      gap: 16px;
    }

    @media (min-width: 600px) {
      .columns {
        grid-template-rows: auto auto;
        grid-auto-columns: minmax(0, 1fr);
        grid-auto-flow: column;
      }
    }
  `,
})
export class EventDefaultsForm implements OnInit {
  private readonly store = inject(TeamStore);
  private readonly repository = inject(TeamRepository);
  private readonly server = inject(Server);
  private readonly confirmations = inject(ConfirmationModalService);
  private readonly toasts = inject(ToastService);

  /**
   * The record as last opened or stored. It is a model because a finished save writes to it. After
   * a failed save it stays as it was, so a second try still finds the same edits.
   */
  readonly defaults = model.required<EventDefaults>();

  /**
   * The names have to match those of EventDefaults: filling, merging and resetting all go by name.
   */
  protected readonly fields = {
    invite_interval: wholeNumber(),
    invite_unit: unit(),
    spare_interval: wholeNumber(),
    spare_unit: unit(),
    reminder_interval: wholeNumber(),
    reminder_unit: unit(),
    manager_interval: wholeNumber(),
    manager_unit: unit(),
    min_players: wholeNumber(),
    max_players: wholeNumber(),
  };
  /**
   * Holds the same control instances that the template binds one by one, so the group knows their
   * validity and changes.
   */
  protected readonly form = new FormGroup(this.fields);

  protected readonly saving = formTask('The event defaults', 'saved', (propagate: boolean) => this.save(propagate), {
    done: (stored) => {
      this.defaults.set(stored);
      // Shows what others have changed, too. Otherwise the next save would undo it.
      for (const [name, field] of Object.entries<FormControl>(this.fields)) {
        // A field typed in during the save is dirty again and keeps its text. Resetting the others
        // also makes the form pristine, unless such a field remains. If the stored record lacks a
        // name, reset() gets undefined and falls back to the control's default, which is null for
        // a number.
        if (field.pristine) field.reset(stored[name as keyof EventDefaults]);
      }
    },
  });

  /**
   * A required input cannot be read in the constructor yet. patchValue() skips names that have no
   * field, so the record may hold more than the form shows; save() carries those along.
   */
  ngOnInit(): void {
    this.form.patchValue(this.defaults());
  }

  protected propagateEventDefaultsPrompt(): void {
    // The check stands before the question, so nobody is asked about numbers that cannot be saved.
    // The button is gone during a save, but the form can still be submitted, hence the second
    // condition.
    if (this.form.invalid || this.saving.running()) return;
    this.confirmations
      .ask(
        'Update All Future Events?',
        'Do you want to update all existing events with these settings?',
        'Yes, update all events',
        'No',
      )
      .subscribe((propagate) => this.saving.run(propagate));
  }

  /**
   * Both answers save; 'No' only makes `propagate` false. The token is taken once, so that `send`,
   * which runs later, writes to the same team that was read.
   */
  private save(propagate: boolean) {
    const { token } = this.store;
    const opened = this.defaults();
    // The opened record comes first, so properties without a field survive. Say 3 was opened as
    // invite_interval and then emptied, while someone else stored 20 as max_players: the merge
    // sends null and 20.
    const edited = { ...opened, ...this.form.getRawValue() };
    const send = (defaults: EventDefaults) => {
      // `propagate` comes last because a record kept from an earlier save still carries the former
      // answer.
      const sent = { ...defaults, propagate };
      // The service's values win over the sent ones, and whatever its answer leaves out stays as
      // sent. An answer of {} therefore yields the sent record.
      return this.repository.saveEventDefaults(token, sent).pipe(map((stored) => ({ ...sent, ...stored })));
    };
    // Only the fields, to tell what is typed from now on. The form itself counts as changed until it is stored.
    for (const field of Object.values(this.fields)) field.markAsPristine({ onlySelf: true });
    return this.server
      .mergeAndSave(`event defaults ${token}`, { opened, edited, together }, this.repository.eventDefaults(token), send)
      .pipe(
        tap(() => {
          // Reached only once the record is stored. A failure passes this by and shows up in the
          // list above the button.
          this.toasts.toast('You have successfully updated your Event Defaults!');
          this.store.refreshTeam();
        }),
        this.store.awaited(),
      );
  }
}

/** A whole number, or nothing. Its smallest value is set at the input. */
const wholeNumber = () => new FormControl<number | null>(null, isWhole);
/**
 * Non-nullable, so a reset without a value gives undefined again and not null.
 */
const unit = () => new FormControl<IntervalUnit | undefined>(undefined, { nonNullable: true });

/**
 * Null passes, since a field may be empty, and 2.5 gives { whole: true }. So does undefined, which
 * is why an absent number has to become null. -1 passes here and is left to the input's min.
 */
function isWhole({ value }: AbstractControl<number | null>) {
  return value === null || Number.isInteger(value) ? null : { whole: true };
}
