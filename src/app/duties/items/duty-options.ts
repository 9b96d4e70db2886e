/*
 * Renders the fields of an item's two settings and binds them to the forms that each DutySetting
 * owns, so nothing is sent from here. Each block appears once its setting's stored value is known,
 * and its further fields once its checkbox is ticked. The lists to choose from come from the
 * shared DutyChoices, and a list that fails to load offers its own way to try again. The season
 * select isn't bound by a control name: it compares values as strings and marks the control as
 * dirty itself, because setValue alone would leave it pristine.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatSelectModule } from '@angular/material/select';
import { intervalChoices } from '../../core/dates/interval-choices';
import { FormFields } from '../../core/fields/form-fields';
import { LoadFailed } from '../../core/loading/load-failed';
import { FailureList } from '../../core/telling/failure-list';
import { TeamFeatures } from '../../team/features/team-features';
import { PlayerGroup } from '../../team/team';
import { TeamStore } from '../../team/team-store';
import { DutyChoices } from './duty-choices';
import { AutoAssignmentSetting, PlayerSelectionSetting } from './duty-settings';

/**
 * Groups with these two exact names get no option in the select. An item can still have them
 * stored, which is why keepGroupsNotOffered puts them back after each choice.
 */
const isOffered = ({ name }: PlayerGroup) => name !== 'Inactive' && name !== 'Coach';

/** The fields that say how an item is handed out: by the service, or to volunteers. */
@Component({
  selector: 'qz-duty-options',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, FormFields, LoadFailed, MatCheckbox, MatSelectModule, ReactiveFormsModule],
  host: { class: 'stack' },
  template: `
    @if (autoAssignment().stored.isKnown()) {
      <div class="stack" [formGroup]="autoAssignment().form">
        <mat-checkbox formControlName="is_enabled">Automatically assign this item?</mat-checkbox>
        @if (autoAssignment().isOn()) {
          <div class="numbers">
            <mat-form-field>
              <mat-label># of Players</mat-label>
              <input matInput inputmode="numeric" placeholder="1" formControlName="max_assignments" />
              <mat-error>Enter a whole number from 1.</mat-error>
            </mat-form-field>
            <mat-form-field>
              <mat-label>Before Event</mat-label>
              <input matInput inputmode="numeric" placeholder="1" formControlName="assignment_interval" />
              <mat-error>Enter a whole number from 1.</mat-error>
            </mat-form-field>
            <mat-form-field>
              <mat-label>Interval</mat-label>
              <mat-select formControlName="assignment_interval_units">
                @for (unit of intervalUnits; track unit.value) {
                  <mat-option [value]="unit.value">{{ unit.name }}</mat-option>
                }
              </mat-select>
            </mat-form-field>
          </div>
          <p class="hint">Always assign this item to...</p>
          <mat-form-field>
            <mat-label>Player Groups</mat-label>
            <mat-select
              multiple
              formControlName="player_groups"
              [compareWith]="isSameGroup"
              (selectionChange)="keepGroupsNotOffered($event.value)"
            >
              @for (group of groups(); track group.name) {
                <mat-option [value]="group">{{ group.name }}</mat-option>
              }
            </mat-select>
          </mat-form-field>
          @if (choices.playerGroups.failure()) {
            <qz-load-failed what="The player groups" (again)="choices.playerGroups.reload()" />
          }
          @if (choices.teamSeasons.failure()) {
            <qz-load-failed what="The seasons" (again)="choices.teamSeasons.reload()" />
          } @else if (hasSeasons()) {
            @let season = autoAssignment().form.controls.season_id;
            <mat-form-field>
              <mat-label>For which season?</mat-label>
              <mat-select
                aria-label="Select Season"
                [value]="'' + season.value"
                [disabled]="choices.teamSeasons.value().length === 0"
                (selectionChange)="season.markAsDirty(); season.setValue($event.value)"
              >
                @for (one of choices.teamSeasons.value(); track one.id) {
                  <mat-option [value]="'' + one.id">{{ one.name }}</mat-option>
                }
              </mat-select>
            </mat-form-field>
          }
        }
        <qz-failure-list [failure]="autoAssignment().failure()" withStatus />
      </div>
    }
    @if (playerSelection().stored.isKnown()) {
      <div class="stack" [formGroup]="playerSelection().form">
        <mat-checkbox formControlName="is_enabled">Allow volunteers to bring this item</mat-checkbox>
        @if (playerSelection().isOn()) {
          <mat-form-field>
            <mat-label>Number of Players</mat-label>
            <input matInput inputmode="numeric" placeholder="1" formControlName="max_selections" />
            <mat-error>Enter a whole number from 1.</mat-error>
          </mat-form-field>
        }
        <qz-failure-list [failure]="playerSelection().failure()" withStatus />
      </div>
    }
  `,
  styles: `
    .stack > mat-checkbox {
      margin: -4px -10px;
    }

    .numbers {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 16px 8px;

      > :first-child {
        grid-column: 1 / -1;
      }
    }
  `,
})
export class DutyOptions {
  /**
   * The template reads three things of a setting: stored decides whether the block exists, isOn
   * whether its details show, and failure what is listed below them. Ticking the box changes isOn
   * at once, before anything is saved.
   */
  readonly autoAssignment = input.required<AutoAssignmentSetting>();
  readonly playerSelection = input.required<PlayerSelectionSetting>();

  private readonly team = inject(TeamStore);
  /**
   * DutyChoices isn't provided in root, so a component above this one has to provide it. The page
   * does, and its cards therefore share one reading of the groups and seasons.
   */
  protected readonly choices = inject(DutyChoices);

  protected readonly intervalUnits = intervalChoices;
  /**
   * Depends on the team's feature alone, not on whether any season exists. With the feature but an
   * empty list, the select is shown disabled.
   */
  protected readonly hasSeasons = computed(() => this.team.hasFeature(TeamFeatures.SEASONS));
  protected readonly groups = computed(() => this.choices.playerGroups.value().filter(isOffered));
  /**
   * The stored groups and the offered ones come from separate answers and are different objects.
   * Compared by identity, as the select does by default, no stored group would appear as chosen,
   * so the name decides.
   */
  protected readonly isSameGroup = (one: PlayerGroup, other: PlayerGroup) => one.name === other.name;

  /**
   * Runs after the select has already written its own choice to the control. That choice holds
   * offered groups only, so without this step a change to the select would drop a stored “Coach”
   * or “Inactive” on the next save. With Full-Time and Coach stored, ticking Spare gives a choice
   * of Full-Time and Spare, and the control ends up with Full-Time, Spare and Coach.
   */
  protected keepGroupsNotOffered(chosen: PlayerGroup[]): void {
    const { form, stored } = this.autoAssignment();
    // Taken from the stored setting rather than from the form, whose value the select has just
    // replaced. A setting without groups adds nothing.
    const others = stored.value()?.player_groups?.filter((group) => !isOffered(group)) ?? [];
    // The select isn't told of the longer value: it has no options for the added groups and
    // already shows what was chosen. The control is dirty by now through the select's own change.
    form.controls.player_groups.setValue([...chosen, ...others], { emitModelToViewChange: false });
  }
}
