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
import { MINUTE } from '../../../core/dates/durations';
import { timesOfDay, typedTime } from './times-of-day';

/** How many times further a key leads: a row is a quarter of an hour. */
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

/** Keys that follow each other sooner than this, in milliseconds, are one time. */
const PAUSE = 1000;

/** The times of a moment's day, to pick one from; it opens at the moment itself. */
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
      border-radius: 12px;
      /* Shows only with forced colours, which leave no shadow. */
      outline: 1px solid transparent;
      background: var(--mat-sys-surface-container);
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
  host: { role: 'listbox', '(keydown)': 'move($event)' },
})
export class TimeList {
  readonly time = input.required<Date>();
  readonly zone = input.required<string>();
  readonly earliest = input<Date>();
  readonly picked = output<Date>();

  protected readonly times = computed(() => timesOfDay(this.time(), this.zone(), this.earliest()));
  private readonly list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private typed = { text: '', at: 0 };

  constructor() {
    afterNextRender(() => this.focus(this.times().findLastIndex(({ moment }) => moment <= this.time())));
  }

  protected isHeld(moment: Date): boolean {
    return Math.floor(+moment / MINUTE) === Math.floor(+this.time() / MINUTE);
  }

  protected move(press: KeyboardEvent): void {
    const from = [...this.list.children].indexOf(document.activeElement as Element);
    const step = STEPS[press.key];
    if (step) {
      press.preventDefault();
      this.focus(from + step);
    } else if (/^[\dapm]$/i.test(press.key) && !press.ctrlKey && !press.metaKey) {
      const typed = press.timeStamp - this.typed.at < PAUSE ? this.typed.text : '';
      this.typed = { text: typed + press.key.toLowerCase(), at: press.timeStamp };
      const found = typedTime(this.times(), this.typed.text, from);
      if (found >= 0) this.focus(found);
    }
  }

  private focus(index: number): void {
    const options = [...this.list.querySelectorAll('button')];
    const option = options[Math.min(Math.max(index, 0), options.length - 1)];
    option.focus({ preventScroll: true });
    this.list.scrollTop = option.offsetTop - this.list.clientHeight / 2;
  }
}
