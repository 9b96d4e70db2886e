import {
  ChangeDetectionStrategy,
  Component,
  ViewEncapsulation,
  computed,
  effect,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { CalendarOptions, FullCalendarComponent, FullCalendarModule } from '@fullcalendar/angular';
import dayGridPlugin from '@fullcalendar/angular/daygrid';
import { StateService } from '@uirouter/angular';
import { getWeeksInMonth } from 'date-fns/getWeeksInMonth';
import { formatOnDevice } from '../../core/dates/dates';
import { injectElementHeight } from '../../core/layout/element-size';
import { injectIsWide } from '../../core/layout/wide';
import { CalendarEvent } from './calendar-event';

/** The library draws without a theme, and gives its parts these classes of ours. */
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

/** In pixels, as the styles have them. */
const heights = { weekdays: 37, dayNumber: 29, chip: 22, narrowChip: 27 };

/** A month's weeks with a chip for each event, as high as the place that it is given. */
@Component({
  selector: 'qz-month-grid',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The library's elements know nothing of components, and a day's whole list stands outside this one.
  encapsulation: ViewEncapsulation.None,
  imports: [FullCalendarModule],
  template: `<full-calendar [options]="options()" [events]="chips()" />`,
  styleUrl: './month-grid.scss',
})
export class MonthGrid {
  /** Any day of the month. */
  readonly month = input.required<Date>();
  readonly events = input.required<CalendarEvent[]>();
  readonly chosen = output<CalendarEvent>();

  private readonly states = inject(StateService);
  private readonly calendar = viewChild.required(FullCalendarComponent);
  private readonly height = injectElementHeight();
  private readonly isWide = injectIsWide(600);

  /** Left to find this out, the library would draw and measure the chips that don't fit as well. */
  private readonly linesInDay = computed(() => {
    const week = (this.height() - heights.weekdays) / getWeeksInMonth(this.month());
    const line = this.isWide() ? heights.chip : heights.narrowChip;
    return Math.max(2, Math.floor((week - heights.dayNumber) / line));
  });

  protected readonly options = computed(() => ({ ...this.fixedOptions, dayMaxEventRows: this.linesInDay() }));
  private readonly fixedOptions: CalendarOptions = {
    ...look,
    plugins: [dayGridPlugin],
    initialView: 'dayGridMonth',
    headerToolbar: false,
    height: '100%',
    fixedWeekCount: false,
    // The labels hold the times: the library leaves its own out where a day is narrow.
    displayEventTime: false,
    eventDisplay: 'block',
    // As a day's name, its date would be read out in place of its events.
    dayCellDidMount: ({ el }) => {
      el.ariaDescription = el.ariaLabel;
      el.ariaLabel = null;
    },
    eventClick: ({ event, jsEvent }) => {
      // With a key held, the link opens in a tab or window of its own.
      if (jsEvent.ctrlKey || jsEvent.metaKey || jsEvent.shiftKey) return;
      jsEvent.preventDefault();
      this.chosen.emit(event.extendedProps['event']);
    },
  };

  /** All are given with their times: the library would drop the last hours of one that it takes for whole days. */
  protected readonly chips = computed(() =>
    this.events().map((event) => ({
      title: event.allDay ? event.title : `${formatOnDevice(event.start, 'h:mmaaa')}\n${event.title}`,
      start: event.start,
      end: event.end,
      url: this.states.href('team.events.show', { team_token: event.teamToken, eventId: event.id }) ?? undefined,
      className: event.isHighlighted ? 'highlighted' : '',
      extendedProps: { event },
    })),
  );

  constructor() {
    effect(() => {
      const month = this.month();
      this.calendar().getApi()?.gotoDate(month);
    });
  }
}
