import {
  ChangeDetectionStrategy,
  Component,
  ViewEncapsulation,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { CalendarOptions, FullCalendarComponent, FullCalendarModule } from '@fullcalendar/angular';
import dayGridPlugin from '@fullcalendar/angular/daygrid';
import { StateService } from '@uirouter/angular';
import { eachDayOfInterval } from 'date-fns/eachDayOfInterval';
import { eachWeekOfInterval } from 'date-fns/eachWeekOfInterval';
import { endOfWeek } from 'date-fns/endOfWeek';
import { formatOnDevice } from '../../core/dates/dates';
import { injectElementHeight } from '../../core/layout/element-size';
import { injectIsWide } from '../../core/layout/wide';
import { BackSteps } from '../../core/navigation/back-steps';
import { CalendarEvent, daysOf, eventsByDay, shownRange } from './calendar-event';

/** The calendar library has no styles of its own: it gives its parts these classes of ours. */
const look: CalendarOptions = {
  dayHeaderInnerClass: 'weekday',
  dayHeaderDividerClass: 'below-weekdays',
  dayHeaderAlign: 'center',
  dayRowClass: 'week',
  dayCellClass: ({ isToday, isOther, inPopover }) =>
    inPopover ? 'whole-day' : `day ${isToday ? 'today' : ''} ${isOther ? 'other-month' : ''}`,
  dayCellTopClass: 'day-top',
  dayCellTopInnerClass: 'day-number',
  rowEventClass: 'chip',
  rowEventTitleClass: 'chip-title',
  rowMoreLinkClass: 'more',
  popoverClass: 'day-popover',
  popoverCloseClass: 'plain-icon day-popover-close',
  popoverCloseContent: '✕',
};

/** Heights in pixels, the same as in the styles. On narrow screens, an event's name has its own lines. */
const wide = { weekdays: 37, dayNumber: 29, chip: () => 22 };
const narrow = { weekdays: 29, dayNumber: 23, chip: (nameLines: number) => 15 + 12 * nameLines };

/** How many lines an event's name may have: if no other event is on its days, and otherwise. */
interface NameLines {
  alone: number;
  others: number;
}
const fewestLines: NameLines = { alone: 2, others: 1 };
const moreLines: NameLines[] = [3, 2, 1].map((others) => ({ alone: 3, others }));

/** The weeks of a month with their events. It fills the height that it is given. */
@Component({
  selector: 'qz-month-grid',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The library's elements know nothing of components, and a day's whole list stands outside this one.
  encapsulation: ViewEncapsulation.None,
  imports: [FullCalendarModule],
  host: {
    '[style.min-height.px]': 'minHeight()',
    '[style.--lines-alone]': 'nameLines().alone',
    '[style.--lines-of-others]': 'nameLines().others',
  },
  template: `<full-calendar [options]="options()" [events]="chips()" />`,
  styleUrl: './month-grid.scss',
})
export class MonthGrid {
  /** Any day of the month. */
  readonly month = input.required<Date>();
  readonly events = input.required<CalendarEvent[]>();
  readonly chosen = output<CalendarEvent>();

  private readonly states = inject(StateService);
  private readonly backSteps = inject(BackSteps);
  private endStep: (() => void) | undefined;
  private readonly calendar = viewChild.required(FullCalendarComponent);
  private readonly height = injectElementHeight();
  private readonly isWide = injectIsWide(600);

  private readonly sizes = computed(() => (this.isWide() ? wide : narrow));
  private readonly eventsByDay = computed(() => eventsByDay(this.events()));
  /** For each week, how many events its fullest day has. */
  private readonly weeks = computed(() => {
    const [start, end] = shownRange(this.month());
    return eachWeekOfInterval({ start, end }).map((week) => {
      const days = eachDayOfInterval({ start: week, end: endOfWeek(week) });
      return Math.max(...days.map((day) => this.eventsByDay().get(+day) ?? 0));
    });
  });

  /** How many events fit into a day. The library could find out too, but would draw and measure all of them for it. */
  private readonly linesInDay = computed(() => {
    const { weekdays, dayNumber, chip } = this.sizes();
    const week = (this.height() - weekdays) / this.weeks().length;
    return Math.max(2, Math.floor((week - dayNumber) / chip(1)));
  });

  protected readonly minHeight = computed(() => this.heightWith(fewestLines, 2));
  /** As many lines as the month has room for. */
  protected readonly nameLines = computed(
    () => moreLines.find((lines) => this.heightWith(lines, this.linesInDay()) <= this.height()) ?? fewestLines,
  );

  protected readonly options = computed(() => ({ ...this.fixedOptions, dayMaxEventRows: this.linesInDay() }));
  private readonly fixedOptions: CalendarOptions = {
    ...look,
    plugins: [dayGridPlugin],
    initialView: 'dayGridMonth',
    headerToolbar: false,
    height: '100%',
    fixedWeekCount: false,
    // The titles contain the times, as the library leaves its own out in narrow days.
    displayEventTime: false,
    eventDisplay: 'block',
    // Screen readers would read the day's label in place of its events, so it becomes a description.
    dayCellDidMount: ({ el }) => {
      el.ariaDescription = el.ariaLabel;
      el.ariaLabel = null;
    },
    // Like a dialog, a day's whole list closes by Back.
    dayHeaderDidMount: ({ el, inPopover }) => {
      const list = inPopover && el.closest('.day-popover');
      if (list) this.endStep = this.backSteps.claim(() => list.querySelector('button')?.click());
    },
    dayHeaderWillUnmount: ({ inPopover }) => inPopover && this.endStep?.(),
    // Gives the link the date, too: screen readers may read it without its day.
    eventDidMount: ({ el, event }) => {
      el.ariaLabel = `${event.title}, ${formatOnDevice(event.start, 'EEEE, MMMM d')}`;
    },
    eventClick: ({ event, jsEvent }) => {
      // With one of these keys, the browser opens the link in a new tab or window.
      if (jsEvent.ctrlKey || jsEvent.metaKey || jsEvent.shiftKey) return;
      jsEvent.preventDefault();
      this.chosen.emit(event.extendedProps['event']);
    },
  };

  /** All events have times here. From those without, the library would cut off the last hours. */
  protected readonly chips = computed(() =>
    this.events().map((event) => ({
      title: event.allDay ? event.title : `${formatOnDevice(event.start, 'h:mmaaa')}\n${event.title}`,
      start: event.start,
      end: event.end,
      url: this.states.href('team.events.show', { team_token: event.teamToken, eventId: event.id }) ?? undefined,
      className: `${event.isHighlighted ? 'highlighted' : ''} ${this.isAlone(event) ? 'alone' : ''}`,
      extendedProps: { event },
    })),
  );

  constructor() {
    // The library's calendar exists only once it has been drawn.
    afterRenderEffect(() => {
      const month = this.month();
      this.calendar().getApi()?.gotoDate(month);
    });
  }

  private heightWith({ alone, others }: NameLines, linesInDay: number): number {
    const { weekdays, dayNumber, chip } = this.sizes();
    return this.weeks().reduce(
      (height, events) => height + dayNumber + Math.max(chip(alone), Math.min(events, linesInDay) * chip(others)),
      weekdays,
    );
  }

  private isAlone(event: CalendarEvent): boolean {
    return daysOf(event).every((day) => this.eventsByDay().get(+day) === 1);
  }
}
