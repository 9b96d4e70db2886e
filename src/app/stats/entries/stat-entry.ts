import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { UIRouterModule } from '@uirouter/angular';
import addChart from 'icons/add_chart.svg';
import { skip } from 'rxjs';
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
import { submission } from '../submission';
import { injectSeason } from '../team-season-select';
import { TeamStat } from '../team-stat-repository';
import { StatEvent, StatKind } from './stat-kind';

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
      <ng-content select="qz-load-failed" />
      <qz-add-form [task]="creation" [label]="wording.addLabel" [isComplete]="!!chosen() && value.valid && !!dating()">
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
  /** What was chosen in the fields given as content; undefined until they are complete. */
  readonly chosen = input<Partial<T>>();
  /** A statistic was added: the fields given as content should be emptied. */
  readonly added = output();

  protected readonly icons = { addChart };
  protected readonly zone = injectStatsZone();
  protected readonly value = new FormControl('', { nonNullable: true, validators: filled });
  protected readonly picked = signal<Date | null>(null);
  /** The season to which days are limited, once one is chosen on this screen. */
  protected readonly limits = toSignal(toObservable(injectSeason()).pipe(skip(1)));
  protected readonly day = computed(() => {
    const day = this.picked();
    return day && this.isOffered(day) ? startOfDayIn(this.zone(), day) : null;
  });
  protected readonly dating = computed(() => {
    const [event, day] = [this.event(), this.day()];
    if (event) return { date: event.start_time, event_id: event.id };
    return day && { date: wireTime(day) };
  });

  protected readonly creation = submission(
    () => 'The statistic',
    () => ({ ...this.chosen(), value: this.value.value.trim(), ...this.dating() }) as Draft<T>,
    (stat) => this.kind().stats.add(stat),
    () => {
      this.value.reset();
      this.picked.set(null);
      this.added.emit();
    },
  );

  private isOffered(day: Date): boolean {
    const [season, zone] = [this.limits(), this.zone()];
    if (season?.start_date && day < calendarDay(season.start_date, zone)) return false;
    return !season?.end_date || day <= calendarDay(season.end_date, zone);
  }
}
