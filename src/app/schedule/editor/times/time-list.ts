/*
 * Shows the times of one day as buttons in three columns, and moves the focus among them by key.
 * Once rendered, it focuses the row of the held time. Each later key press reaches `move` on the
 * host, which either steps on from `row` or adds to `typed` and looks for a match. Picking is a
 * click on a button, whether by mouse or by the browser's own handling of Enter and the blank.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { formatInZone } from '../../../core/dates/dates';
import { MINUTE } from '../../../core/dates/durations';
import { isTyped, timesOfDay, typedTime } from './times-of-day';

/** How many times further each key moves. They lie five minutes apart, in rows of three. */
const STEPS: Partial<Record<string, number>> = {
  ArrowRight: 1,
  ArrowLeft: -1,
  ArrowDown: 3,
  ArrowUp: -3,
  PageDown: 12,
  PageUp: -12,
  End: Infinity,
  Home: -Infinity,
};

/** How long typed keys belong together, in milliseconds. */
const PAUSE = 1000;

/** The times of a day to pick from. It opens at `time`. */
@Component({
  selector: 'qz-time-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (choice of times(); track +choice.moment) {
      <button
        type="button"
        role="option"
        tabindex="-1"
        [attr.aria-selected]="isHeld(choice.moment)"
        (click)="picked.emit(choice.moment)"
      >
        {{ choice.label }}
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      box-sizing: border-box;
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      width: min(312px, 100vw - 32px);
      max-height: min(336px, 50dvh);
      padding: 8px;
      border-radius: 8px;
      /* Shows only with forced colours, which leave no shadow. */
      outline: 1px solid transparent;
      background: var(--mat-sys-surface);
      box-shadow: var(--mat-sys-level2);
      overflow-y: auto;
      overscroll-behavior: contain;
    }

    button {
      min-height: 40px;
      padding: 0;
      border: 0;
      border-radius: 8px;
      background: none;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-medium);
      cursor: pointer;

      &:nth-child(3n + 1) {
        color: var(--mat-sys-on-surface);
        font-weight: 600;
      }

      &:hover {
        background: var(--mat-sys-surface-container-highest);
      }

      &[aria-selected='true'] {
        background: var(--mat-sys-primary);
        color: var(--mat-sys-on-primary);
      }
    }
  `,
  host: { role: 'listbox', tabindex: '-1', '(keydown)': 'move($event)' },
})
export class TimeList {
  readonly time = input.required<Date>();
  readonly zone = input.required<string>();
  readonly earliest = input<Date>();
  readonly picked = output<Date>();

  protected readonly times = computed(() => timesOfDay(this.time(), this.zone(), this.earliest()));
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * The keys typed so far, and the time stamp of the last one. A step by arrow key empties the
   * text, so that the next key begins a new time.
   */
  private typed = { text: '', at: 0 };
  /** The row that has the focus, or had it last. */
  private row = 0;

  constructor() {
    // `focus` looks the buttons up in the DOM, where they don't exist before the first render.
    afterNextRender(() => this.focusHeld());
  }

  /**
   * Compares whole minutes, so a `time` of 19:30:42 still marks the row of 19:30:00.
   */
  protected isHeld(moment: Date): boolean {
    return Math.floor(+moment / MINUTE) === Math.floor(+this.time() / MINUTE);
  }

  protected move(press: KeyboardEvent): void {
    const { key, timeStamp: at } = press;
    const step = STEPS[key];
    // No step is 0, so this skips just the keys without one. End and Home give an infinite row,
    // which `focus` limits to the last or the first.
    if (step) {
      press.preventDefault();
      this.typed.text = '';
      this.focus(this.row + step);
    } else if (key === 'Backspace' && this.typed.text) {
      this.type({ text: this.typed.text.slice(0, -1), at });
    } else if (key === 'Tab' && this.typed.text) {
      // Needs the focus to be on the row still. When nothing matched, the list itself has the
      // focus, and a click on it picks nothing.
      (document.activeElement as HTMLElement).click();
    } else if (key.length === 1 && !press.ctrlKey && !press.metaKey) {
      const text = this.typed.text + key;
      const goesOn = isTyped(text);
      // Unless it belongs to a typed time, a blank picks the time that has the focus.
      if (key === ' ' && !goesOn) return;
      press.preventDefault();
      // Text that still reads as a time goes on after any pause: "7", then "3", gives "73".
      // Otherwise the pause decides: "8" after "7:30" gives "7:308" within a second, which finds
      // nothing, and a new "8" after that.
      this.type({ text: goesOn || at - this.typed.at < PAUSE ? text : key, at });
    }
  }

  private type(typed: { text: string; at: number }): void {
    this.typed = typed;
    if (!typed.text) return this.focusHeld();
    // The held time's half of the day breaks ties: with 6:00 PM held, "7" finds 7:00 PM before
    // 7:00 AM.
    const found = typedTime(this.times(), typed.text, formatInZone(this.time(), this.zone(), 'a'));
    if (found >= 0) this.focus(found);
    // So that "Enter" picks nothing.
    else this.list.focus({ preventScroll: true });
  }

  private focusHeld(): void {
    // The last row that isn't later than `time`: 19:32 goes to 19:30. If every row is later, the
    // -1 becomes row 0 in `focus`.
    this.focus(this.times().findLastIndex(({ moment }) => moment <= this.time()));
  }

  private focus(row: number): void {
    const options = [...this.list.querySelectorAll('button')];
    this.row = Math.min(Math.max(row, 0), options.length - 1);
    const option = options[this.row];
    option.focus({ preventScroll: true });
    // Puts the row's top edge at half the list's height: 400 down in a list 300 high scrolls to
    // 250. `offsetTop` counts from the list because the host is positioned.
    this.list.scrollTop = option.offsetTop - this.list.clientHeight / 2;
  }
}
