/*
 * Shows the forecast for the day on which an event starts. The two inputs lead to a question of
 * place, day and unit, the question leads to a request, and from the answer only the matching day
 * is kept. While there is no such day, as for an event beyond the forecast, the host stays hidden.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { map } from 'rxjs';
import { formatInZone } from '../../core/dates/dates';
import { read } from '../../core/loading/read';
import { TeamEvent } from '../../team/events/event';
import { eventZone } from '../../team/events/event-dates';
import { Team } from '../../team/team';
import { WeatherService, getTemperatureMetricByCountry } from './weather-service';

/**
 * `Number` turns null and empty text into 0, which would pass for a real coordinate. NaN makes the
 * check in `question` fail instead.
 */
const degrees = (value: unknown) => (value === null || value === '' ? NaN : Number(value));

/** The forecast for an event's day. It takes no room unless there is one. */
@Component({
  selector: 'qz-event-weather',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[hidden]': '!weather.value()' },
  template: `
    @if (weather.value(); as day) {
      <img [src]="service.iconOf(day)" alt="" width="24" height="24" />
      <span
        >{{ day.text }} <b>{{ day.high }}°</b>&ngsp;<span class="hint">{{ day.low }}°</span></span
      >
    }
  `,
  styles: `
    :host(:not([hidden])) {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    b {
      margin-inline: 4px;
      font-weight: 600;
    }
  `,
})
export class EventWeather {
  readonly event = input.required<TeamEvent>();
  readonly team = input.required<Pick<Team, 'country' | 'time_zone'>>();

  protected readonly service = inject(WeatherService);

  /** Stays the same object while only other things about the event change, so that the weather isn't read again. */
  private readonly question = computed(
    () => {
      const { start_time, event_location } = this.event();
      const place = { lat: degrees(event_location?.lat), lng: degrees(event_location?.lng) };
      if (!this.service.isAvailable || !Object.values(place).every(Number.isFinite)) return undefined;
      // Must have the same form as a forecast's `date`. An event at 01:00 on 8 March in Berlin
      // asks for "08 Mar 2018", though it is still 7 March in Toronto.
      const day = formatInZone(start_time, eventZone(this.event(), this.team()), 'dd MMM yyyy');
      return { place, day, unit: getTemperatureMetricByCountry(this.team().country) };
    },
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );

  protected readonly weather = read({
    params: this.question,
    // Dates may come without the leading zero: "7 Mar 2018" is padded from 10 to 11 characters and
    // then equals "07 Mar 2018".
    stream: ({ params: { place, day, unit } }) =>
      this.service
        .getWeather(place, unit)
        .pipe(map((days) => days.find(({ date }) => date.padStart(day.length, '0') === day))),
  });
}
