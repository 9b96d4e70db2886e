/*
 * Tests the weather component from the outside, by the request it makes and the text it shows.
 * Angular's testing controller catches the request and supplies the answer, so no network is
 * needed.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { anEvent } from '../../../testing/event';
import { allSent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { show, textOf } from '../../../testing/screen';
import { aTeam } from '../../../testing/team';
import { EventWeather } from './event-weather';

const place = { lat: 43.64, lng: -79.38 };
/**
 * Two neighbouring days with different texts, so a day taken from the wrong zone shows up as the
 * wrong text.
 */
const forecast = [
  { date: '07 Mar 2018', code: '16', text: 'Snow', high: '1', low: '-4' },
  { date: '08 Mar 2018', code: '32', text: 'Sunny', high: '5', low: '0' },
];

describe('EventWeather', () => {
  function open(event_location: object | null, country = 'Canada'): void {
    TestBed.configureTestingModule({
      providers: provideService({ weatherURL: 'https://sky.test', weatherTables: 't' }),
    });
    show(EventWeather, { event: anEvent({ event_location }), team: aTeam({ country }) });
  }

  // The same event falls on 7 March in the team's zone and on 8 March in Berlin. The country
  // changes only the unit asked for.
  it.each([
    ["the team's zone", place, 'Canada', 'c', 'Snow 1° -4°'],
    ["the place's zone", { ...place, timezone: 'Europe/Berlin' }, 'United States', 'f', 'Sunny 5° 0°'],
  ])('shows the day in %s', (_, location, country, unit, text) => {
    open(location, country);
    const asked = TestBed.inject(HttpTestingController).expectOne(
      'https://sky.test/v1/public/yql?q=select%20*%20from%20weather.forecast%20where%20woeid%20in%20(select%20woeid%20' +
        `from%20geo.places(1)%20where%20text%3D%22(43.64,-79.38)%22)%20and%20u%3D%22${unit}%22&format=json&env=t`,
    );
    expect(asked.request.headers.keys()).toEqual([]);
    asked.flush({ query: { results: { channel: { item: { forecast } } } } });
    // Lets the answer reach the template before its text is read.
    TestBed.tick();
    expect(textOf()).toBe(text);
  });

  // No location, empty coordinates and a latitude that isn't a number: in each case the component
  // ends up with NaN and makes no request.
  it.each([null, { lat: null, lng: null }, { lat: '1") or ("', lng: 2 }])('asks nothing for %o', (location) => {
    open(location);
    expect(allSent()).toEqual([]);
  });
});
