/*
 * Joins the entry and the history of players' statistics, which both work from one StatKind with
 * its wording, columns and records. This component owns the fields for player, category and
 * position and turns them into a partial statistic, which the entry gets through choices. Given an
 * event, it passes it to both parts and to the read of the statistics.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatSelectModule } from '@angular/material/select';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { FormFields } from '../../core/fields/form-fields';
import { LoadFailed } from '../../core/loading/load-failed';
import { readList } from '../../core/loading/read';
import { readActiveMembers } from '../../team/members/active-members';
import { isCoach } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { MembershipStat, MembershipStatCategory, MembershipStatRepository } from '../membership-stat-repository';
import { StatRecords } from '../stat-records';
import { membershipColumns } from './membership-columns';
import { readStats } from './read-stats';
import { StatChoices, StatEntry } from './stat-entry';
import { StatHistory } from './stat-history';
import { StatEvent, StatKind, StatWording, statProperties } from './stat-kind';

const wording: StatWording = {
  addTitle: 'Add Player Statistic',
  instruction:
    'Select a player, the statistical category, their position if needed, add the value, and select the date.',
  dateLabel: 'Date',
  addLabel: 'Add Membership Stat',
  noCategories:
    'It looks like you have no player categories added. You need some categories to be able to add player statistics.',
  historyTitle: 'Player Statistic History',
  subject: 'player statistics',
  valuePlaceholder: 'Membership Stat Value',
  rowName: 'Membership Stats',
};

/** The players' statistics: on their page, or those of one event in its report. */
@Component({
  selector: 'qz-membership-stats',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, LoadFailed, MatSelectModule, ReactiveFormsModule, StatEntry, StatHistory],
  host: { class: 'stack' },
  template: `
    <qz-stat-entry [kind]="kind" [event]="event()" [choices]="choices">
      @if (members.failure()) {
        <qz-load-failed what="The players" (again)="members.reload()" />
      }
      <mat-form-field class="long">
        <mat-label>Player</mat-label>
        <mat-select [formControl]="form.controls.player">
          @for (player of players(); track player.id) {
            <mat-option [value]="player.id">{{ player.player_name || 'N/A' }}</mat-option>
          }
        </mat-select>
        <mat-error>A player is required</mat-error>
      </mat-form-field>
      <mat-form-field class="long">
        <mat-label>Category</mat-label>
        <mat-select [formControl]="form.controls.category" (selectionChange)="form.controls.position.reset()">
          @for (category of categories.value(); track category.id) {
            <mat-option [value]="category">{{ category.name }}</mat-option>
          }
        </mat-select>
        <mat-error>A category is required</mat-error>
      </mat-form-field>
      @if (positions().length > 0) {
        <mat-form-field>
          <mat-label>Position</mat-label>
          <mat-select [formControl]="form.controls.position">
            @for (position of positions(); track $index) {
              <mat-option [value]="position">{{ position }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
      }
    </qz-stat-entry>
    <qz-stat-history [kind]="kind" [event]="event()" />
  `,
})
export class MembershipStats {
  /**
   * Undefined where the statistics are not limited to one event.
   */
  readonly event = input<StatEvent>();

  private readonly team = inject(TeamStore);
  private readonly repository = inject(MembershipStatRepository);

  protected readonly members = readActiveMembers(this.team);
  /**
   * Coaches cannot be picked for a new statistic. The columns of the history get the unfiltered
   * members instead.
   */
  protected readonly players = computed(() => this.members.value().filter((member) => !isCoach(member)));
  /**
   * A plain read without StatRecords, because categories are chosen here but not changed. The
   * entry's field and the history's columns share it.
   */
  protected readonly categories = readList(() => this.repository.categories(this.team.token).all());

  /**
   * The player is held as an id, but the category as a whole object, since its positions decide
   * whether there is a further field. A position is optional and has no validator.
   */
  protected readonly form = new FormGroup({
    player: new FormControl<number | null>(null, Validators.required),
    category: new FormControl<MembershipStatCategory | null>(null, Validators.required),
    position: new FormControl<string | null>(null),
  });
  /**
   * Form values are not signals, so this copy lets the computed values below follow the fields.
   * The initial value is needed because valueChanges emits nothing before the first change.
   */
  private readonly entered = toSignal(this.form.valueChanges, { initialValue: this.form.value });
  /**
   * Empty without a category or when the category has no positions; the template then leaves the
   * position field out.
   */
  protected readonly positions = computed(() => this.entered().category?.positions ?? []);
  protected readonly choices: StatChoices<MembershipStat> = {
    control: this.form,
    chosen: computed(() => {
      const { player, category, position } = this.entered();
      // Undefined until both a player and a category are chosen. Player 7 with Goals and no
      // position gives membership_id 7, the category and an undefined position_name, since the
      // control's null is turned into undefined.
      return player && category ? { membership_id: player, category, position_name: position ?? undefined } : undefined;
    }),
    // Keeps the player, so that several statistics can be entered for the same one in a row.
    // Category and position are not named here and go back to null.
    clear: () => this.form.reset({ player: this.form.value.player }),
  };

  /**
   * Uses event, members and categories while it is built, so it has to stay below them. The read
   * gets event as a signal and not its value, because the input is not bound yet when fields are
   * initialized.
   */
  protected readonly kind: StatKind<MembershipStat> = {
    wording,
    categoryEditor: 'team.stats.membershipStatCategories',
    noValue: '',
    categories: this.categories,
    columns: membershipColumns(this.members, this.categories),
    stats: new StatRecords(readStats(this.repository, this.event), this.repository.stats(this.team.token), {
      created: { event: AnalyticsEvents.membershipStatCreated, toast: 'Player Statistic created successfully!' },
      updated: { event: AnalyticsEvents.membershipStatUpdated, toast: 'Player Statistic saved successfully!' },
      removed: { event: AnalyticsEvents.membershipStatRemoved, toast: 'Player Statistic removed successfully!' },
      // Called when a change is reported, by which time the event can be read.
      properties: (stat) => ({
        ...statProperties(stat, this.event()),
        'stat membership name': stat.membership_name,
        'stat position name': stat.position_name,
      }),
    }),
  };
}
