import { Component, OnInit, inject, model, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { map, tap } from 'rxjs';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { FailureList } from '../../core/requests/failure-list';
import { injectSettings } from '../../core/settings/settings';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { EventDefaults, IntervalUnit } from '../team';
import { TeamRepository } from '../team-repository';
import { TeamStore } from '../team-store';
import { NumberField, wholeNumber } from './number-field';

@Component({
  selector: 'qz-event-defaults-form',
  imports: [FailureList, NumberField, MatButton, MatProgressSpinner, ReactiveFormsModule],
  template: `
    <form autocomplete="off" class="stack" [formGroup]="form" (ngSubmit)="propagateEventDefaultsPrompt()">
      <div class="columns">
        <div class="stack">
          <qz-number-field label="Full-Time Invitation" [number]="fields.invite_interval" [unit]="fields.invite_unit">
            When Full-Time players are invited.
          </qz-number-field>
          <qz-number-field label="Spare Invitation" [number]="fields.spare_interval" [unit]="fields.spare_unit">
            When your Spare players are invited. <a [href]="spareHelp" target="_blank" rel="noopener">Learn More</a>
          </qz-number-field>
        </div>
        <div class="stack">
          <qz-number-field label="Event Reminder" [number]="fields.reminder_interval" [unit]="fields.reminder_unit">
            When attending players are reminded of their event.
          </qz-number-field>
          <qz-number-field label="Manager Report" [number]="fields.manager_interval" [unit]="fields.manager_unit">
            When Manager Reports are sent.
          </qz-number-field>
        </div>
        <div class="stack">
          <qz-number-field label="Min Players" [number]="fields.min_players" [least]="0">
            The minimum number of players you need for your event.<br />Set 0 for no minimum required.
          </qz-number-field>
          <qz-number-field label="Max Players" [number]="fields.max_players" [least]="0">
            The maximum number of players you need for your event.<br />Set 0 for no maximum required.
          </qz-number-field>
        </div>
      </div>
      <qz-failure-list [failure]="failure()" withStatus />
      <div class="actions">
        @if (saving.running()) {
          <mat-spinner diameter="40" aria-label="Saving" />
        } @else {
          <button matButton="filled">Save Event Defaults</button>
        }
      </div>
    </form>
  `,
  styles: `
    .columns {
      display: grid;
      gap: 16px;
    }

    @media (min-width: 600px) {
      .columns {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }
    }
  `,
})
export class EventDefaultsForm implements OnInit {
  private readonly store = inject(TeamStore);
  private readonly repository = inject(TeamRepository);
  private readonly confirmations = inject(ConfirmationModalService);
  private readonly toasts = inject(ToastService);

  readonly defaults = model.required<EventDefaults>();

  protected readonly fields = {
    invite_interval: wholeNumber(1),
    invite_unit: unit(),
    spare_interval: wholeNumber(1),
    spare_unit: unit(),
    reminder_interval: wholeNumber(1),
    reminder_unit: unit(),
    manager_interval: wholeNumber(1),
    manager_unit: unit(),
    min_players: wholeNumber(0),
    max_players: wholeNumber(0),
  };
  protected readonly form = new FormGroup(this.fields);
  protected readonly spareHelp = `${injectSettings().helpCentreURL}/hc/en-us/articles/spare-assistant`;
  protected readonly failure = signal<{ reason: unknown } | null>(null);

  protected readonly saving = task((propagate: boolean) => this.save(propagate), {
    done: (stored) => {
      this.failure.set(null);
      this.defaults.set(stored);
    },
    failed: (reason) => this.failure.set({ reason }),
  });

  ngOnInit(): void {
    this.form.patchValue(this.defaults());
  }

  protected propagateEventDefaultsPrompt(): void {
    if (this.form.invalid) return;
    this.confirmations
      .ask(
        'Update All Future Events?',
        'Do you want to update all existing events with these settings?',
        'Yes, update all events',
        'No',
      )
      .subscribe((propagate) => this.saving.run(propagate));
  }

  private save(propagate: boolean) {
    const sent = { ...this.defaults(), ...this.form.getRawValue(), propagate };
    return this.repository.saveEventDefaults(this.store.token, sent).pipe(
      map((stored) => ({ ...sent, ...stored })),
      tap(() => {
        this.toasts.toast('You have successfully updated your Event Defaults!');
        this.store.refreshTeam();
      }),
    );
  }
}

const unit = () => new FormControl<IntervalUnit | undefined>(undefined, { nonNullable: true });
