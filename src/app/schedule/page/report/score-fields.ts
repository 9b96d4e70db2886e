/*
 * Shows and edits an event's two scores and its outcome through a form that EventReport owns, so
 * this component keeps no values of its own. Submitting runs the report's scoreSaving, and the
 * same report tells whether the score is known and whether a save is running. Those two signals
 * decide whether the form accepts input. The outcome can be chosen only while both scores hold
 * text.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatRadioModule } from '@angular/material/radio';
import { map, startWith } from 'rxjs';
import { FormFields } from '../../../core/fields/form-fields';
import { LoadFailed } from '../../../core/loading/load-failed';
import { shortened } from '../../../core/text/shortened';
import { TeamStore } from '../../../team/team-store';
import { EventReport } from './event-report';

/** The score, which is saved only by its button. If the service refuses it, the stored score shows again. */
@Component({
  selector: 'qz-score-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, LoadFailed, MatButton, MatRadioModule, ReactiveFormsModule],
  template: `
    <form
      class="stack"
      name="postEventReportForm"
      autocomplete="off"
      [formGroup]="form"
      (ngSubmit)="isEditable() && report.scoreSaving.run()"
    >
      @if (report.score.failure() && !report.score.isKnown()) {
        <qz-load-failed what="The score" (again)="report.score.reload()" />
      }
      <div class="scores">
        <mat-form-field floatLabel="always">
          <mat-label>{{ teamName() }}</mat-label>
          <input matInput name="yourScore" formControlName="your_score" placeholder="N/A" />
        </mat-form-field>
        <mat-form-field floatLabel="always">
          <mat-label>Opponent</mat-label>
          <input matInput name="theirScore" formControlName="their_score" placeholder="N/A" />
        </mat-form-field>
      </div>
      <div class="row">
        @if (hasBothScores()) {
          <mat-radio-group formControlName="outcome" aria-label="Outcome">
            @for (outcome of outcomes; track outcome) {
              <mat-radio-button [value]="outcome">{{ outcome }}</mat-radio-button>
            }
          </mat-radio-group>
        }
        <button matButton="tonal" disabledInteractive [disabled]="!isEditable()">Save Score</button>
      </div>
    </form>
  `,
  styles: `
    .scores {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 16px;
    }

    mat-radio-group {
      display: flex;
      gap: 8px;
      margin-left: -10px;
    }

    button {
      margin-left: auto;
    }
  `,
})
export class ScoreFields {
  protected readonly report = inject(EventReport);
  private readonly team = inject(TeamStore);

  /**
   * Each string is both the label of a radio button and the value written to the form's outcome
   * control, so changing a label changes the form's data too.
   */
  protected readonly outcomes = ['Win', 'Tie', 'Loss'];
  protected readonly teamName = computed(() => shortened(this.team.team().name, 10));
  protected readonly form = this.report.scoreForm;
  /**
   * valueChanges stays silent until something changes, so startWith supplies the values the form
   * already holds. The result is used only as true or false: "3" and "0" give "0", which is truthy
   * as a string, while a score of spaces trims to "" and hides the outcome.
   */
  protected readonly hasBothScores = toSignal(
    this.form.valueChanges.pipe(
      startWith(this.form.value),
      map(({ your_score, their_score }) => your_score?.trim() && their_score?.trim()),
    ),
  );
  /**
   * The submit handler checks this too, because disabledInteractive leaves the button able to
   * receive clicks while it looks disabled.
   */
  protected readonly isEditable = computed(() => this.report.score.isKnown() && !this.report.scoreSaving.running());

  constructor() {
    // Disabling the group keeps its values. Enabling it enables each control in it, so a control
    // that was disabled on its own elsewhere would be opened again here.
    effect(() => (this.isEditable() ? this.form.enable() : this.form.disable()));
  }
}
