/*
 * Shows the form for a new statistic and puts together what is sent for it. The choices come from
 * the parent as content plus a StatChoices object, while the value and the day are kept here. From
 * these the statistic is built when the form is submitted, and Additions gets the functions to
 * read, refill, empty, name and send one. A picked day passes through the season's limits first,
 * and until choices, value and date are all there the form counts as incomplete. Nothing but the
 * state of the categories is shown while there are none.
 */
import { ChangeDetectionStrategy, Component, Signal, computed, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl, FormControl, ReactiveFormsModule } from '@angular/forms';
import { UIRouterModule } from '@uirouter/angular';
import addChart from 'icons/add_chart.svg';
import { skip } from 'rxjs';
import { Additions } from '../../core/adding/additions';
import { wireTime } from '../../core/dates/dates';
import { DayField } from '../../core/dates/day-field';
import { calendarDay, startOfDayIn } from '../../core/dates/wall-clock';
import { filled } from '../../core/fields/filled';
import { FormFields } from '../../core/fields/form-fields';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { Draft } from '../../core/requests/record-list';
import { AddForm } from '../add-form';
import { injectStatsZone } from '../stat-dates';
import { injectSeason } from '../team-season-select';
import { TeamStat } from '../team-stat-repository';
import { StatEvent, StatKind } from './stat-kind';

/** What is chosen in the fields that the form for a new statistic is given as content. */
export interface StatChoices<T> {
  /**
   * Stands for all the choices at once: its value is kept with every addition, and resetting it to
   * that value brings the choices back.
   */
  control: AbstractControl;
  /** Undefined until all is chosen. */
  chosen: Signal<Partial<T> | undefined>;
  /** Empties them for the next statistic. */
  clear: () => void;
}

/** The form for a new statistic: the choices given as content, then the value and, outside an event, the day. */
@Component({
  selector: 'qz-stat-entry',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddForm, DayField, FormFields, Icon, Loading, ReactiveFormsModule, UIRouterModule],
  host: { class: 'card stack', role: 'region', '[attr.aria-label]': 'kind().wording.addTitle' },
  template: `
    @let categories = kind().categories;
    @let wording = kind().wording;
    @if (categories.value().length > 0) {
      <h2 class="with-icon"><mat-icon [svg]="icons.addChart" />{{ wording.addTitle }}</h2>
      <p class="hint">{{ wording.instruction }}</p>
      <qz-add-form
        [additions]="additions"
        [label]="wording.addLabel"
        [isComplete]="!!choices().chosen() && value.valid && !!dating()"
      >
        <ng-content />
        <mat-form-field class="short">
          <mat-label>Value</mat-label>
          <input matInput [formControl]="value" />
          <mat-error>A value is required</mat-error>
        </mat-form-field>
        @if (!event()) {
          <qz-day-field
            pattern="MMM do, yyyy"
            [label]="wording.dateLabel"
            [time]="day()"
            [zone]="zone()"
            [earliest]="limits()?.start_date"
            [latest]="limits()?.end_date"
            (picked)="picked.set($event)"
          />
        }
      </qz-add-form>
      <ng-content select="qz-load-failed" />
    } @else {
      <qz-loading [of]="categories" what="The categories" [isEmpty]="true">
        {{ wording.noCategories }} Click <a [uiSref]="kind().categoryEditor">HERE</a> to add some!
      </qz-loading>
    }
  `,
  styles: `
    qz-day-field {
      flex: 2 1 180px;
      min-width: 0;
    }
  `,
})
export class StatEntry<T extends TeamStat> {
  readonly kind = input.required<StatKind<T>>();
  readonly event = input<StatEvent>();
  readonly choices = input.required<StatChoices<T>>();

  protected readonly icons = { addChart };
  protected readonly zone = injectStatsZone();
  /**
   * Non-nullable, so a reset gives '' instead of null and entered() can trim it without a check.
   */
  protected readonly value = new FormControl('', { nonNullable: true, validators: filled });
  /**
   * The day as it was picked, even if the season excludes it. Use day() for what may be sent.
   */
  protected readonly picked = signal<Date | null>(null);
  /** The season to which days are limited, once one is chosen on this screen. */
  protected readonly limits = toSignal(toObservable(injectSeason()).pipe(skip(1)));
  /**
   * Null both before a pick and for a day outside the season. The pick itself stays, so it counts
   * again once a season that includes it is chosen.
   */
  protected readonly day = computed(() => {
    const day = this.picked();
    return day && this.isOffered(day) ? startOfDayIn(this.zone(), day) : null;
  });
  /**
   * An event gives its own start time and id, whatever was picked. Without an event or a day this
   * is null, which keeps the form incomplete.
   */
  protected readonly dating = computed(() => {
    const [event, day] = [this.event(), this.day()];
    if (event) return { date: event.start_time, event_id: event.id };
    return day && { date: wireTime(day) };
  });

  /**
   * The values are a snapshot: the raw choices and the picked day are kept beside the finished
   * statistic because fill() can't restore the fields from the statistic alone.
   */
  protected readonly additions = new Additions({
    values: () => ({ fields: this.choices().control.value as unknown, stat: this.entered(), day: this.picked() }),
    fill: ({ fields, stat, day }) => {
      this.choices().control.reset(fields);
      this.value.reset(String(stat.value));
      // A reset leaves the field pristine, though a refilled value is still unsent input.
      this.value.markAsDirty();
      this.picked.set(day);
    },
    clear: () => {
      this.choices().clear();
      this.value.reset();
      this.picked.set(null);
    },
    // For the category "Wins" and the value 3 this gives "Wins, 3". Columns without a chosen name
    // are left out.
    nameOf: ({ stat }) => [...this.chosenNames(stat as T), stat.value].filter(Boolean).join(', '),
    send: ({ stat }) => this.kind().stats.add(stat),
  });

  /**
   * An entry named like the column's `none` text stands for no choice, so it adds no name.
   */
  private chosenNames(stat: T) {
    return this.kind().columns.map(
      ({ choices, none }) => choices(stat).find(({ name, isChosen }) => isChosen && name !== none)?.name,
    );
  }

  /**
   * Spreading undefined or null adds nothing, so this also works on a half-filled form. The cast
   * holds only for a complete one.
   */
  private entered(): Draft<T> {
    return { ...this.choices().chosen(), value: this.value.value.trim(), ...this.dating() } as Draft<T>;
  }

  /**
   * Both ends belong to the season, and a missing end sets no limit. With a season from March 1 to
   * May 31, May 31 is offered and June 1 isn't; without an end date June 1 is offered too.
   */
  private isOffered(day: Date): boolean {
    const [season, zone] = [this.limits(), this.zone()];
    if (season?.start_date && day < calendarDay(season.start_date, zone)) return false;
    return !season?.end_date || day <= calendarDay(season.end_date, zone);
  }
}
