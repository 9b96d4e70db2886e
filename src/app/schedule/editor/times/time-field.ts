import { Component, ElementRef, Injectable, computed, effect, input, output, signal, viewChild } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { DateAdapter, MAT_DATE_FORMATS, MAT_DATE_LOCALE } from '@angular/material/core';
import { DateFnsAdapter, MAT_DATE_FNS_FORMATS } from '@angular/material-date-fns-adapter';
import { MatIcon } from '@angular/material/icon';
import { MatFormField, MatInputModule } from '@angular/material/input';
import { MatTimepicker, MatTimepickerConnectedInput } from '@angular/material/timepicker';
import { enUS } from 'date-fns/locale/en-US';
import { formatInZone } from '../../../core/dates/dates';
import { timesOfDay } from './times-of-day';

/** Times are moments here: two of them are the same only when they are, also where the clocks show one hour twice. */
@Injectable()
class Moments extends DateFnsAdapter {
  override sameTime(one: Date | null, other: Date | null): boolean {
    return one?.getTime() === other?.getTime();
  }
}

/** A moment's time of day, as the zone's clocks show it; it is picked from the times of that day. */
@Component({
  selector: 'qz-time-field',
  imports: [MatIcon, MatIconButton, MatInputModule, MatTimepicker],
  providers: [
    { provide: DateAdapter, useClass: Moments },
    { provide: MAT_DATE_FORMATS, useValue: MAT_DATE_FNS_FORMATS },
    { provide: MAT_DATE_LOCALE, useValue: enUS },
  ],
  template: `
    <mat-form-field appearance="outline" subscriptSizing="dynamic">
      <mat-label>{{ label() }}</mat-label>
      <input
        #field
        matInput
        readonly
        required
        role="combobox"
        aria-haspopup="listbox"
        [attr.aria-activedescendant]="times.isOpen() ? times.activeDescendant() : null"
        [attr.aria-controls]="times.isOpen() ? times.panelId : null"
        [attr.aria-expanded]="times.isOpen()"
        [placeholder]="label()"
        [value]="text()"
        (click)="times.open()"
        (keydown.arrowdown)="open($event)"
        (keydown.enter)="open($event)"
      />
      <button
        matIconButton
        matIconSuffix
        type="button"
        [attr.aria-label]="'Choose ' + label()"
        [disabled]="!hasButton()"
        (click)="open($event)"
      >
        <mat-icon svgIcon="schedule" />
      </button>
      <mat-timepicker #times [options]="options()" />
    </mat-form-field>
  `,
  styles: `
    mat-form-field {
      width: 100%;
    }

    input {
      cursor: pointer;
    }
  `,
})
export class TimeField implements MatTimepickerConnectedInput<Date> {
  readonly label = input.required<string>();
  readonly time = input.required<Date>();
  readonly zone = input.required<string>();
  readonly earliest = input<Date>();
  readonly hasButton = input(true);
  readonly picked = output<Date>();

  protected readonly text = computed(() => formatInZone(this.time(), this.zone(), 'h:mm a z'));
  protected readonly options = computed(() => timesOfDay(this.time(), this.zone(), this.earliest()));

  private readonly list = viewChild.required<MatTimepicker<Date>>(MatTimepicker);
  private readonly frame = viewChild.required(MatFormField);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor() {
    effect(() => this.list().registerInput(this));
  }

  /** The key or click that opens the list must not reach it: it would pick a time at once. */
  protected open(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.list().open();
  }

  // What the list of times asks of its field.
  readonly value = this.time;
  readonly min = signal(null);
  readonly max = signal(null);
  readonly disabled = signal(false);
  focus = () => this.field().nativeElement.focus();
  getOverlayOrigin = () => this.frame().getConnectedOverlayOrigin();
  getLabelId = () => this.frame().getLabelId();
  timepickerValueAssigned = (time: Date) => this.picked.emit(time);
}
