/*
 * Tests TeamSearch and SavedSearch together against a faked network, with the user, the places and
 * the toasts replaced. Each test begins with open, which picks Toronto and leaves its request
 * unanswered. The tests then answer or change something and compare the sentence, the result or
 * the requests sent. Effects run at a tick, so the helpers tick after their changes.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UIRouterGlobals } from '@uirouter/angular';
import { Subject, of } from 'rxjs';
import { allSent, answer, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { LocationService } from '../../core/places/location-service';
import { City } from '../../core/places/place';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { SavedSearch } from './saved-search';
import { TeamSearch } from './team-search';

const country = { name: 'Canada', code: 'CA' };
/**
 * The latitude tells the cities apart in a request: 1 is Toronto and 2 is Ottawa.
 */
const cityAt = (locality: string, lat: number): City => ({
  locality,
  displayName: `${locality}, ON`,
  country,
  point: { lat, lng: 0 },
});
const [toronto, ottawa] = [cityAt('Toronto', 1), cityAt('Ottawa', 2)];
/**
 * The defaults are those of a fresh search, 25 km, so searchAt(1) is the request that open causes.
 */
const searchAt = (lat: number, distance = 25, unit = 'km') =>
  `GET discovery/search?latitude=${lat}&longitude=0&distance=${distance}&distanceUnit=${unit}`;
const SAVED = 'GET identity/self/discovery/savedSearch';
/**
 * Chosen for the edges: a curly apostrophe, an activity in other letters, an ability of "any" and
 * a team whose name and activity are null.
 */
const teams = [
  { name: 'Blackhawks', activity: 'Ice Hockey', gender: "Men's", ability: 'Competitive' },
  { name: 'O’HAWKS', activity: 'ice hockey', gender: 'Co-ed', ability: 'any' },
  { name: null, activity: null },
];

function open(atSavedPoint: City[] = [ottawa]) {
  // Emits nothing until a test does so, which lets the device's position arrive late.
  const position = new Subject<City[]>();
  const toast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      SavedSearch,
      TeamSearch,
      { provide: UIRouterGlobals, useValue: { params: {} } },
      { provide: CurrentUser, useValue: { user: signal({ id: 1 }) } },
      { provide: ToastService, useValue: { toast } },
      {
        provide: LocationService,
        useValue: { getCurrentLocation: () => position, getLatlngDetails: () => of(atSavedPoint) },
      },
    ],
  });
  const search = TestBed.inject(TeamSearch);
  const change = (fields: Parameters<typeof search.form.patchValue>[0]) => (
    search.form.patchValue(fields),
    TestBed.tick()
  );
  change({ country, city: toronto });
  // Filling the field isn't the same as picking a suggestion, so the pick is reported as the
  // fields would do it.
  search.onCitySelect(toronto);
  TestBed.tick();
  return { search, change, position, toast };
}

/**
 * The order counts: the first tick sends the reading, the answer makes the search exist, and only
 * then can it be run. The last tick sends the search that follows.
 */
function runSaved(record: object): void {
  const saved = TestBed.inject(SavedSearch);
  TestBed.tick();
  answer(SAVED, record);
  saved.running.run();
  TestBed.tick();
}

describe('the search for teams', () => {
  // An activity must match whole, so "hock" finds 0, while "o'h" finds O’HAWKS despite the other
  // apostrophe. "Competitive" leaves out the team whose own ability is "any". A city that is
  // merely typed, "Otta", leaves the search at Toronto.
  it.each([
    [{}, '3 teams'],
    [{ name: ' hawk ' }, '2 teams named hawk'],
    [{ name: "o'h" }, "1 team named o'h"],
    [{ activity: 'ICE HOCKEY', ability: 'any' }, '2 ICE HOCKEY teams'],
    [{ activity: 'hock' }, '0 hock teams'],
    [{ ability: 'Competitive' }, '1 Competitive team'],
    [{ gender: "Men's" }, "1 Men's team"],
    [{ city: 'Otta' }, '3 teams'],
  ])('asks nothing for %o, and finds %s', (fields, words) => {
    const { search, change } = open();
    answer(searchAt(1), teams);
    change(fields);
    expect(search.sentence()).toBe(`${words} 25 km from Toronto, ON`);
    expect(allSent()).toEqual([]);
  });

  it("counts only the latest choice, whatever the device's position", () => {
    const { search, change, position } = open();
    const first = sent(searchAt(1));
    change({ distance: '50' });
    // Comes after a city was picked, so Ottawa must not replace Toronto.
    position.next([ottawa]);
    answer(searchAt(1, 50), teams);
    expect([first.cancelled, search.isBusy(), search.teams().length]).toEqual([true, false, 3]);
  });

  it('has no result once the city is taken away', () => {
    const { search, change } = open();
    answer(searchAt(1), teams);
    change({ city: ' ' });
    // Typing again must not bring back the old result; that takes a picked city.
    change({ city: 'O' });
    expect([search.hasResult(), search.teams()]).toEqual([false, []]);
  });

  it('runs a saved search once, and follows what is changed meanwhile', () => {
    const { search } = open();
    answer(searchAt(1), teams);
    runSaved({ lat: 2.1, lng: 0, distance: 1000, distance_unit: 'mi', team_name: 'hawk', gender: null });
    // Asks at latitude 2, the point of the city that was found, not at the stored 2.1.
    expect(allSent()).toEqual([searchAt(2, 1000, 'mi')]);
    search.increaseSearchDistance();
    TestBed.tick();
    answer(searchAt(2, 25, 'mi'), teams);
    // Here the place reads "Ottawa", the locality, whereas a picked city reads "Toronto, ON".
    expect(search.sentence()).toBe('2 teams named hawk 25 mi from Ottawa');
  });

  it("says when a saved search's place is not found", () => {
    const { toast } = open([]);
    answer(searchAt(1), teams);
    // Latitude 0 still counts as a saved search, so the message is about the place and the run
    // isn't silently dropped.
    runSaved({ lat: 0, lng: 0 });
    expect(toast).toHaveBeenCalledWith('The place of your saved search could not be found.');
    expect(allSent()).toEqual([]);
  });
});
