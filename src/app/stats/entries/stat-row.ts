/*
 * Draws one statistic as a tbody, either as text or as fields. What is entered goes into the
 * RowEdit given by the parent, never into the statistic itself, and comes back through the draft,
 * which the fields show. The texts for the day and the event are taken from the stored statistic.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import check from 'icons/check.svg';
import close from 'icons/close.svg';
import trash from 'icons/delete.svg';
import pencil from 'icons/edit.svg';
import { formatInZone, wireTime } from '../../core/dates/dates';
import { DayField } from '../../core/dates/day-field';
import { keepFocus } from '../../core/fields/keep-focus';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { Deletes } from '../../core/tasks/deletes';
import { FailureList } from '../../core/telling/failure-list';
import { readable } from '../../core/text/readable';
import { movedTo } from '../stat-dates';
import { TeamStat } from '../team-stat-repository';
import { RowEdit } from './row-edit';
import { StatKind } from './stat-kind';

/** One statistic of the history. If its last change was refused, the reason stands below. */
@Component({
  selector: 'tbody[qzStatRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, DayField, Deletes, FailureList, Icon, UIRouterModule],
  host: { class: 'among-fields' },
  templateUrl: './stat-row.html',
  styleUrl: './stat-row.scss',
})
export class StatRow<T extends TeamStat> {
  readonly stat = input.required<T>({ alias: 'qzStatRow' });
  readonly edit = input.required<RowEdit<T>>();
  readonly kind = input.required<StatKind<T>>();
  readonly zone = input.required<string>();

  protected readonly icons = { check, close, pencil, trash };
  /**
   * Entered changes lie over the stored values. While nothing is being edited the changes are
   * undefined and the draft equals the statistic.
   */
  protected readonly draft = computed<T>(() => ({ ...this.stat(), ...this.edit().changes() }));
  protected readonly eventTitle = computed(() => readable(this.stat().event_title) || 'N/A');
  protected readonly day = computed(() => formatInZone(this.stat().date, this.zone(), 'EEE, MMM do, yyyy'));
  /** Tells the row from all others, for whoever only hears what "Delete" deletes. */
  protected readonly text = computed(() => {
    // Read from the stored statistic, so the name doesn't change during typing. Without an event
    // it reads like "Wins, 40, Sun, Mar 10th, 2024".
    const stat = this.stat();
    const event = stat.event_id ? [this.eventTitle()] : [];
    return [...this.kind().columns.map(({ text }) => text(stat)), stat.value, ...event, this.day()].join(', ');
  });
  /**
   * Asked with the draft, so that the entry marked as chosen follows what was just selected.
   */
  protected readonly selects = computed(() =>
    this.kind().columns.map(({ title, prompt, choices }) => ({ title, prompt, choices: choices(this.draft()) })),
  );

  constructor() {
    // No target is named while a request runs. Afterwards it is the first input in edit mode, else
    // the "Edit" button.
    keepFocus(() => {
      if (this.edit().isBusy()) return undefined;
      return this.edit().isEditing() ? 'input' : '[aria-label=Edit]';
    });
  }

  protected type(value: string): void {
    this.edit().enter({ value } as Partial<T>);
  }

  /**
   * Starts from the draft's date, so a second pick builds on the first. A cleared field gives null
   * and leaves the date as it was.
   */
  protected moveTo(day: Date | null): void {
    if (day) this.edit().enter({ date: wireTime(movedTo(day, this.draft().date, this.zone())) } as Partial<T>);
  }
}
