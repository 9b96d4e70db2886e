/*
 * Checks how a schedule's row turns into an event, and how the places of many rows are looked up.
 * The first group calls the converters directly with a valid row and a valid place, and spreads
 * faults over them. The second group runs the real `EventDataService` on a fake `LocationService`
 * that notes each question in `asked` and replies with whatever `answer` holds at that moment.
 * Tests set `answer` before they subscribe and may swap it between look-ups.
 */
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, catchError, defer, forkJoin, of, switchMap, throwError } from 'rxjs';
import { LocationService } from '../../../core/places/location-service';
import { EventLocation } from '../../../team/events/event';
import { EventDataService } from './event-data-service';
import { LeagueScheduleRow, RowFailure, getEventFromRawData, getLeagueEventFromRawData } from './schedule-row';

/**
 * The longitude of 0 must pass as a real coordinate, which a plain truthiness test would refuse.
 */
const rink: EventLocation = {
  address: '65 Queens Quay West, Toronto',
  google_maps_place_id: 'rink',
  lat: 43.65,
  lng: 0,
  timezone: 'America/Toronto',
};

/**
 * Valid as it stands, so a case needs to name just the fields it spoils. It mixes both date
 * separators and both cases of "am" and "pm". Toronto is five hours behind UTC in February, so
 * 9:00 PM on the 5th is 02:00 UTC on the 6th.
 */
const game: LeagueScheduleRow = {
  title: 'Herons vs. Jets',
  locationName: 'Rink 2',
  startDate: '2018/02/05',
  startTime: '9:00 PM',
  endDate: '2018-02-06',
  endTime: '12:15 am',
  division: 'North',
  teamThree: 'Herons',
};

/**
 * Turns the thrown `RowFailure` into its text, so that one table can hold the faulty rows and the
 * valid one.
 */
const reason = (convert: () => unknown) => {
  try {
    convert();
    return 'valid';
  } catch (failure) {
    return (failure as RowFailure).error;
  }
};

describe('a row of a schedule', () => {
  it("becomes an event at its place's time", () => {
    expect(getLeagueEventFromRawData(game, rink)).toMatchObject({
      title: 'Herons vs. Jets',
      start_time: new Date('2018-02-06T02:00:00Z'),
      end_time: new Date('2018-02-06T05:15:00Z'),
      event_location: { ...rink, name: 'Rink 2' },
      team_three: 'Herons',
    });
  });

  const dates = 'please use "YYYY/MM/DD" or "YYYY-MM-DD"';
  // Many rows break several rules at once, which fixes the order of the checks. The first has a
  // wrong end date, no end time and no start date, and must be told about the end date. 2018/02/29
  // has the right shape but isn't a day of that year.
  it.each<[string, Partial<LeagueScheduleRow>, Partial<EventLocation>]>([
    [`Invalid end date format, ${dates}`, { endDate: '2018/02/29', endTime: '', startDate: '' }, {}],
    ['Invalid end time format, please use "h:mm a"', { endTime: '9:00pm', startDate: '05/02/2018' }, {}],
    [`Invalid start date format, ${dates}`, { startDate: '2018-2-05', startTime: undefined }, {}],
    ['Invalid start time format, please use "h:mm a"', { startTime: '13:00 pm', title: '' }, {}],
    ['Event must have a title.', { title: '', locationName: '' }, { address: '' }],
    ['Event must have a location address.', { locationName: '' }, { address: '' }],
    ['Event must have a location name.', { locationName: undefined }, { timezone: undefined }],
    ['Event must have a valid location.', {}, { timezone: undefined }],
    ['Event start time must be before the end time.', { endDate: '2018/02/05', endTime: '9:00 PM' }, {}],
    ['A league event must include atleast one team.', { teamThree: '', division: '' }, {}],
    ['A league event must have a division', { division: undefined }, {}],
    ['valid', {}, {}],
  ])('is told: %s', (message, row, place) => {
    expect(reason(() => getLeagueEventFromRawData({ ...game, ...row }, { ...rink, ...place }))).toBe(message);
  });

  it("needs neither team nor division on a team's own schedule", () => {
    const { division, teamThree, ...row } = game;
    expect(reason(() => getEventFromRawData(row, rink))).toBe('valid');
  });
});

describe('the places of rows', () => {
  let asked: string[];
  let answer: (question: string) => Observable<unknown>;

  beforeEach(() => {
    asked = [];
    // `defer` notes the question at subscription and not when the look-up is built, so `asked`
    // counts look-ups that really started. It also reads `answer` that late.
    const ask = (question: string) => defer(() => (asked.push(question), answer(question)));
    const locations = {
      getAddressDetails: (address: string) => ask(`address ${address}`),
      getTimezone: () => ask('zone'),
    };
    TestBed.configureTestingModule({ providers: [{ provide: LocationService, useValue: locations }] });
  });

  const found = (question: string) =>
    question === 'zone'
      ? of('America/Toronto')
      : of({ address: 'Rink', googleMapsPlaceId: 'rink', location: { lat: 1, lng: 2 } });

  const find = (address: string) => TestBed.inject(EventDataService).findEventLocationByAddress(address);

  // Works for answers that come synchronously; otherwise the result stays 'pending'. A failure is
  // turned into a value, so both outcomes can be compared in the same way.
  function outcome(address: string): unknown {
    let result: unknown = 'pending';
    find(address)
      .pipe(catchError((failure: unknown) => of(failure)))
      .subscribe((value) => (result = value));
    return result;
  }

  it('need few look-ups for a thousand rows', () => {
    const network = new Subject<void>();
    answer = (question) => network.pipe(switchMap(() => found(question)));
    let places: EventLocation[] = [];
    const rows = Array.from({ length: 1000 }, (_, row) => find(`Rink ${row % 3}`));
    forkJoin(rows).subscribe((all) => (places = all));
    // The first step answers the addresses, and these then ask for the timezone, which the second
    // step answers. The `complete` below is needed too, because the service waits for the last
    // value of each look-up.
    for (let step = 0; step < 2; step++) network.next();
    network.complete();

    expect(places).toHaveLength(1000);
    expect(places[0]).toMatchObject({ google_maps_place_id: 'rink', lat: 1, lng: 2, timezone: 'America/Toronto' });
    // The thousand rows hold three different addresses, and `found` gives them all the same place
    // id, so three address look-ups and one for the timezone are enough.
    expect(asked).toEqual(['address Rink 0', 'address Rink 1', 'address Rink 2', 'zone']);
  });

  it('are remembered as missing only when there is no such place', () => {
    const none = { error: 'Could not find location address.' };
    answer = () => throwError(() => ({ ...none, noResults: false }));
    expect(outcome('Rink')).toEqual({ ...none, canRetry: true });
    answer = () => throwError(() => ({ ...none, noResults: true }));
    expect([outcome('Rink'), outcome('Rink')]).toEqual([none, none]);
    // The look-up that may be retried is one question and the first confirmed miss is the second.
    // The last call gets that miss from the store.
    expect(asked).toHaveLength(2);

    // The address is found here and the timezone fails, so the next call must ask again instead of
    // repeating the stored failure.
    answer = (question) => (question === 'zone' ? throwError(() => 'OVER_QUERY_LIMIT') : found(question));
    expect(outcome('Gardens')).toEqual({ error: 'Could not find location timezone.', canRetry: true });
    answer = found;
    expect(outcome('Gardens')).toMatchObject({ timezone: 'America/Toronto' });
  });

  it('are asked for again after everybody left while the look-up ran', () => {
    // This look-up never answers, so leaving it drops its last subscriber while it still runs.
    // Were it kept, the next caller would stay 'pending'.
    answer = () => new Subject();
    find('Rink').subscribe().unsubscribe();
    answer = found;
    expect(outcome('Rink')).toMatchObject({ address: 'Rink' });
  });
});
