import { getDayOfYear } from 'date-fns/getDayOfYear';
import { formatInZone } from '../../src/app/core/dates/dates';
import { DAY } from '../../src/app/core/dates/durations';
import type { Forecast, WeatherAnswer } from '../../src/app/schedule/weather/forecast';
import { Service } from '../service';
import { conditions } from './conditions';

/** Further than real forecasts go, so that the example club's next game always has one. */
const DAYS_AHEAD = 16;

/** Stands in for the weather service: made-up weather that suits the latitude and the time of year. */
export function weatherRoutes({ app }: Service): void {
  app.get<{ Querystring: { q?: string } }>('/v1/public/yql', ({ query }): WeatherAnswer => {
    const [, lat, unit] = /text="\((-?[\d.]+),-?[\d.]+\)"\) and u="([cf])"$/.exec(query.q ?? '') ?? [];
    if (!lat) return { query: { results: null } };
    // Starts with yesterday, because somewhere in the world it still is that day.
    const days = Array.from({ length: DAYS_AHEAD + 1 }, (_, index) => new Date(Date.now() + (index - 1) * DAY));
    const forecast = days.map((day) => forecastFor(day, Number(lat), unit));
    return { query: { results: { channel: { item: { forecast } } } } };
  });

  app.get('/zz/combo', ({ url }, reply) => {
    const condition = Object.values(conditions).find(({ code }) => url.endsWith(`/${code}.gif`));
    if (!condition) return reply.code(404).send();
    return reply
      .type('image/svg+xml')
      .send(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">${condition.drawing}</svg>`);
  });
}

function forecastFor(day: Date, lat: number, unit: string): Forecast {
  const luck = (getDayOfYear(day) * 7 + Math.round(Math.abs(lat))) % 4;
  const winter = Math.cos(((getDayOfYear(day) - 20) / 365) * 2 * Math.PI);
  const high = 33 - Math.abs(lat) * 0.45 - lat * 0.3 * winter - luck;
  const { sunny, mixed, cloudy, rain, snow } = conditions;
  const { code, text } = [sunny, mixed, cloudy, high > 1 ? rain : snow][luck];
  const shown = (celsius: number) => String(Math.round(unit === 'f' ? celsius * 1.8 + 32 : celsius));
  return { date: formatInZone(day, 'UTC', 'dd MMM yyyy'), code, text, high: shown(high), low: shown(high - 7) };
}
