/*
 * Shows a moment as a day in a given zone and lets a person pick another from a calendar. The
 * moment is turned into a date in the device's zone with the same year, month and day, because
 * that is what the date picker compares and draws. A pick goes out in the same form, so the parent
 * has to combine it with the zone to get a moment again, as `startOfDayIn` does. The date adapter
 * and the formats are provided for each field separately and inject that field, which is how they
 * follow its zone and pattern.
 */
import { MediaMatcher } from '@angular/cdk/layout';
import {
  ChangeDetectionStrategy,
  Component,
  Injectable,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import {
  DateAdapter,
  MATERIAL_ANIMATIONS,
  MAT_DATE_FORMATS,
  MAT_DATE_LOCALE,
  MatDateFormats,
} from '@angular/material/core';
import { DateFnsAdapter, MAT_DATE_FNS_FORMATS } from '@angular/material-date-fns-adapter';
import { MatDatepickerModule } from '@angular/material/datepicker';
import { enUS } from 'date-fns/locale/en-US';
import calendarMonth from 'icons/calendar_month.svg';
import close from 'icons/close.svg';
import { FormFields } from '../fields/form-fields';
import { Icon } from '../icons/icon';
import { Instant } from './dates';
import { calendarDay } from './wall-clock';

const { display } = MAT_DATE_FNS_FORMATS;

/** A calendar in which "today" is today in the field's zone. */
@Injectable()
class ZoneCalendar extends DateFnsAdapter {
  /**
   * This works because the adapter is among the component's own providers. Provided any higher, it
   * would find no field to inject.
   */
  private readonly field = inject(DayField);

  override today(): Date {
    // At 03:00 UTC on January 1, a field in America/Toronto marks December 31 as today, even if
    // the device's own calendar already shows January 1.
    return calendarDay(new Date(), this.field.zone());
  }
}

/**
 * Runs as a provider factory, so it may inject. The getter comes after the spread of `display`,
 * and so replaces the library's own `dateInput`.
 */
function fieldFormats(): MatDateFormats {
  const { pattern } = inject(DayField);
  return {
    ...MAT_DATE_FNS_FORMATS,
    display: {
      ...display,
      get dateInput() {
        // Read anew each time the format is needed. A plain string would stay as it was when the
        // factory ran and miss later changes of the input.
        return pattern();
      },
    },
  };
}

/** A field for a day in a zone's calendar. The day is picked, never typed. */
@Component({
  selector: 'qz-day-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormFields, Icon, MatDatepickerModule, MatIconButton],
  providers: [
    { provide: DateAdapter, useClass: ZoneCalendar },
    // A day that is picked while the calendar still opens would otherwise not close it.
    { provide: MATERIAL_ANIMATIONS, useValue: { animationsDisabled: true } },
    { provide: MAT_DATE_LOCALE, useValue: enUS },
    { provide: MAT_DATE_FORMATS, useFactory: fieldFormats },
  ],
  template: `
    <mat-form-field>
      <mat-label>{{ label() }}</mat-label>
      <input
        matInput
        readonly
        [matDatepicker]="calendar"
        [min]="earliestDay()"
        [max]="latestDay()"
        [placeholder]="label()"
        [required]="!clearable()"
        [value]="day()"
        (click)="calendar.open()"
        (dateChange)="picked.emit($event.value)"
        (keydown.arrowdown)="calendar.open()"
        (keydown.enter)="$event.preventDefault(); calendar.open()"
      />
      @if (clearable() && time()) {
        <button
          matIconButton
          matIconSuffix
          type="button"
          [attr.aria-label]="'Clear ' + label()"
          (click)="clear($event)"
        >
          <mat-icon [svg]="icons.close" />
        </button>
      }
      <mat-datepicker-toggle matIconSuffix [disabled]="!hasButton()" [for]="calendar">
        <mat-icon matDatepickerToggleIcon [svg]="icons.calendarMonth" />
      </mat-datepicker-toggle>
      <mat-datepicker #calendar [disabled]="!zone()" [touchUi]="hasThumbs" />
      <mat-hint><ng-content /></mat-hint>
    </mat-form-field>
  `,
  styles: `
    mat-form-field {
      width: 100%;
    }

    input {
      text-overflow: ellipsis;
      cursor: pointer;
    }

    mat-hint:empty {
      display: none;
    }
  `,
})
export class DayField {
  readonly label = input.required<string>();
  /**
   * Null, an empty string and 0 count as no day: the input stays empty and there is nothing to
   * clear.
   */
  readonly time = input.required<Instant | null>();
  /**
   * While this is empty, the datepicker is disabled, so a click or a key on the input opens
   * nothing.
   */
  readonly zone = input.required<string>();
  /**
   * Only the day of a limit counts, in the field's zone. With 3 PM as the earliest time, that
   * whole day can still be picked, so a parent that cares about the hour must check it itself.
   */
  readonly earliest = input<Instant>();
  readonly latest = input<Instant>();
  readonly pattern = input('EEEE, MMMM d, yyyy');
  readonly hasButton = input(true);
  /**
   * A field that can't be cleared is marked as required. The transform lets the bare attribute
   * `clearable` count as true.
   */
  readonly clearable = input(false, { transform: booleanAttribute });
  /** A day of the calendar: only its year, month and day count. */
  readonly picked = output<Date | null>();

  protected readonly icons = { calendarMonth, close };
  /**
   * Asked once, when the field is created; a change of pointer later on doesn't switch the
   * calendar's layout.
   */
  protected readonly hasThumbs = inject(MediaMatcher).matchMedia('(pointer: coarse)').matches;
  /**
   * For 02:00 UTC on July 1 and America/Toronto this is June 30, since the clocks there show 10 PM
   * of the day before.
   */
  protected readonly day = computed(() => this.inCalendar(this.time()));
  protected readonly earliestDay = computed(() => this.inCalendar(this.earliest()));
  protected readonly latestDay = computed(() => this.inCalendar(this.latest()));

  protected clear(click: Event): void {
    // Keeps the click from the form field around the button, which would otherwise handle it as a
    // click on itself.
    click.stopPropagation();
    // Only tells the parent. The shown day goes away once the parent passes a time of null.
    this.picked.emit(null);
  }

  private inCalendar(time: Instant | null | undefined): Date | null {
    return time ? calendarDay(time, this.zone()) : null;
  }
}
