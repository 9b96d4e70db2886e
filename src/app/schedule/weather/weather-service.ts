/*
 * Reads forecasts from an outside weather service, whose address and tables come from the
 * settings, and builds the addresses of its icons. The request carries a query in the manner of
 * SQL as a url parameter, and an answer that lacks a forecast at any level becomes an empty list.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { outside } from '../../core/pipeline/request-options';
import { Point } from '../../core/places/place';
import { Server } from '../../core/requests/server';
import { injectSettings } from '../../core/settings/settings';
import { Team, countryName } from '../../team/team';
import { Forecast, WeatherAnswer } from './forecast';

/**
 * Compared with the result of `countryName`, so the spelling must match exactly. Any other country
 * gets 'c'.
 */
const FahrenheitCountries = [
  'United States',
  'The Bahamas',
  'Belize',
  'Cayman Islands',
  'Palau',
  'Puerto Rico',
  'U.S. Virgin Islands',
];

export const getTemperatureMetricByCountry = (country: Team['country']): 'f' | 'c' =>
  FahrenheitCountries.includes(countryName(country)) ? 'f' : 'c';

/** Avoids texts such as "1e-7", which the service can't read. */
const decimal = (degrees: number) => Number(degrees.toFixed(6));

@Injectable({ providedIn: 'root' })
export class WeatherService {
  private readonly server = inject(Server);
  private readonly settings = injectSettings();

  /**
   * `getWeather` doesn't look at this, so a caller has to check it first.
   */
  readonly isAvailable = this.settings.weatherURL !== '';

  /** The coming days at a place. */
  getWeather({ lat, lng }: Point, unit: 'f' | 'c'): Observable<Forecast[]> {
    const { weatherURL, weatherTables } = this.settings;
    // The inner query finds the place, the outer one its forecast. A latitude of 43.64 and a
    // longitude of -79.38 give the text "(43.64,-79.38)".
    const place = `select woeid from geo.places(1) where text="(${decimal(lat)},${decimal(lng)})"`;
    const query = `select * from weather.forecast where woeid in (${place}) and u="${unit}"`;
    const params = { q: query, format: 'json', env: weatherTables };
    // Only the values are encoded, as the names are fixed. `encoded` is declared further down,
    // which works because this runs after the module has loaded.
    const search = Object.entries(params).map(([name, value]) => `${name}=${encoded(value)}`);
    return this.server
      .get(`${weatherURL}/v1/public/yql?${search.join('&')}`, { context: outside() })
      .record<WeatherAnswer>()
      .pipe(map((answer) => answer.query?.results?.channel?.item?.forecast ?? []));
  }

  iconOf({ code }: Forecast): string {
    return `${this.settings.weatherIconsURL}/zz/combo?/a/i/us/we/52/${encodeURIComponent(code)}.gif`;
  }
}

/** The service wants the comma between the coordinates as it is. */
const encoded = (value: string) => encodeURIComponent(value).replaceAll('%2C', ',');
