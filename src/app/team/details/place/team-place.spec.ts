/*
 * Checks how TeamPlace fills the team form from a chosen city, a typed post code or a stored
 * position, and what happens when answers are late, missing or overtaken. Each test builds a real
 * form and a real TeamPlace over stubbed records and a mocked location service. Subjects stand in
 * for slow look-ups, so a test decides when an answer arrives; `of` answers at once, within the
 * call itself. Mocked answers that the constructor needs have to be set before `open`.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, Observable, Subject, of, throwError } from 'rxjs';
import { LocationService } from '../../../core/places/location-service';
import { City } from '../../../core/places/place';
import { Team, TeamProfile } from '../../team';
import { TeamRecords } from '../../team-records';
import { TEAM_FORM, provideTeamForm } from '../team-form';
import { TeamPlace } from './team-place';

const canada = { name: 'Canada', code: 'CA' };
/**
 * The postal code makes the zoom 12; a city without one would give 7.
 */
const city = (locality: string, more: Partial<City> = {}): City => ({
  locality,
  province: 'Ontario',
  country: canada,
  displayName: `${locality}, Ontario`,
  point: { lat: 43, lng: -79 },
  postalCode: 'M5J',
  ...more,
});

describe('TeamPlace', () => {
  const location = {
    getCities: vi.fn<(text: string, country?: object) => Observable<City[]>>(),
    getLatlngDetails: vi.fn<() => Observable<City[]>>(),
    getCurrentLocation: vi.fn<() => Observable<City[]>>(),
    getTimezone: vi.fn<() => Observable<string | undefined>>(),
  };

  beforeEach(() => {
    // This also drops answers left over from the test before, so the default time zone has to be
    // set after it. The other look-ups return undefined until a test gives them an answer.
    vi.resetAllMocks();
    location.getTimezone.mockReturnValue(of('America/Toronto'));
  });

  // A team without an id starts no look-up on creation, so tests about later choices leave it out.
  // With an id, the constructor looks for the stored place right away.
  function open(team: Partial<Team> = {}, profile: TeamProfile = {}) {
    TestBed.configureTestingModule({
      providers: [
        provideTeamForm(),
        TeamPlace,
        { provide: TeamRecords, useValue: { team: () => team, profile: () => profile } },
        { provide: LocationService, useValue: location },
      ],
    });
    const place = TestBed.inject(TeamPlace);
    const form = TestBed.inject(TEAM_FORM);
    // Team and profile values are merged into one flat object, read afresh at each call.
    return { place, form, values: () => ({ ...form.getRawValue().team, ...form.getRawValue().profile }) };
  }

  it('takes everything from the chosen city', () => {
    const { place, values } = open();
    place.onCitySelect(city('Toronto'));
    expect(values()).toMatchObject({
      country: canada,
      city: 'Toronto',
      province: 'Ontario',
      post_code: 'M5J',
      time_zone: 'America/Toronto',
    });
    expect([place.point(), place.label(), place.zoom()]).toEqual([{ lat: 43, lng: -79 }, 'Toronto, Ontario', 12]);
  });

  it('counts only the answer for the latest choice, and leaves a zone alone that was picked by hand', () => {
    const { place, form, values } = open();
    // One zone for each of the three cities chosen below, in that order.
    const zones = [new Subject<string>(), new Subject<string>(), new Subject<string>()];
    zones.forEach((zone) => location.getTimezone.mockReturnValueOnce(zone));

    place.onCitySelect(city('Halifax'));
    place.onCitySelect(city('Toronto'));
    zones[1].next('America/Toronto');
    // Choosing Toronto has unsubscribed from this one, so the late answer reaches nobody.
    zones[0].next('America/Halifax');
    expect(values().time_zone).toBe('America/Toronto');

    place.onCitySelect(city('Paris'));
    expect(values().time_zone).toBe('');
    form.patchValue({ team: { time_zone: 'Europe/Paris' } });
    // Ending a look-up empties the zone while it still counts as that of the former city. The
    // hand-picked zone survives because this call resets that mark before it unsubscribes.
    place.onTimezoneSelect();
    zones[2].next('America/Toronto');
    expect(values().time_zone).toBe('Europe/Paris');
  });

  it('looks up a post code only after it was changed', () => {
    const { place, form, values } = open();
    const { post_code } = form.controls.profile.controls;
    location.getCities.mockReturnValue(of([city('Toronto')]));
    place.onPostCodeSelect();
    expect(location.getCities).not.toHaveBeenCalled();
    form.patchValue({ team: { country: canada } });
    post_code.setValue('M5J 2N8');
    // Setting a value from code leaves a control pristine, so typing has to be imitated.
    post_code.markAsDirty();
    place.onPostCodeSelect();
    expect(location.getCities).toHaveBeenCalledWith('M5J 2N8', canada);
    // The city's own postal code replaces the typed "M5J 2N8".
    expect(values()).toMatchObject({ city: 'Toronto', post_code: 'M5J' });
  });

  it('is settled when a typed post code has led to its city and time zone', () => {
    const { place, form } = open();
    const [cities, zone, settled] = [new Subject<City[]>(), new Subject<string>(), vi.fn()];
    location.getCities.mockReturnValue(cities);
    location.getTimezone.mockReturnValue(zone);
    form.controls.profile.controls.post_code.markAsDirty();
    place.onPostCodeSelect();
    place.settled().subscribe(settled);
    cities.next([city('Toronto')]);
    cities.complete();
    // The city is known, but its zone look-up, started by that answer, is still open.
    expect(settled).not.toHaveBeenCalled();
    // Ending without a zone is enough: settled means that the look-ups are over, not that they
    // found something.
    zone.complete();
    expect(settled).toHaveBeenCalledOnce();
  });

  it.each([
    ['Europe/Paris', 'VALID'],
    ['', 'INVALID'],
  ])('misses no time zone before its look-up has ended, here with "%s"', (found, status) => {
    const { place, form } = open();
    const zone = new Subject<string>();
    const { time_zone } = form.controls.team.controls;
    location.getTimezone.mockReturnValue(zone);
    place.onCitySelect(city('Paris'));
    // An empty zone counts as valid while it is being looked up. Validation runs again at the end,
    // so "" turns invalid only then.
    expect([time_zone.status, form.status], 'the other fields are still missing').toEqual(['VALID', 'INVALID']);
    zone.next(found);
    zone.complete();
    expect(time_zone.status).toBe(status);
  });

  describe('when a post code leads to another city', () => {
    // The clock has to be replaced before `settled` is subscribed to, as that starts its timer of
    // 10,000 ms.
    beforeEach(() => vi.useFakeTimers());
    afterEach(() => vi.useRealTimers());

    it.each<[string, (zone: Subject<string>) => void, string, string]>([
      [
        'comes after five seconds',
        (zone) => (zone.next('America/Vancouver'), zone.complete()),
        'America/Vancouver',
        'settled',
      ],
      ['can not be had', (zone) => zone.error('ERROR'), '', 'settled'],
      ['never comes', () => vi.advanceTimersByTime(5000), '', 'failed'],
    ])('never keeps the zone of the former one: its own %s', (_, end, time_zone, outcome) => {
      vi.spyOn(console, 'warn').mockReturnValue();
      const { place, form, values } = open({ city: 'Toronto', time_zone: 'America/Toronto' });
      const zone = new Subject<string>();
      const heard: unknown[] = [];
      location.getCities.mockReturnValue(of([city('Vancouver')]));
      location.getTimezone.mockReturnValue(zone);
      form.controls.profile.controls.post_code.markAsDirty();
      place.onPostCodeSelect();
      const hear = (how: string) => () => heard.push(how, values().city, values().time_zone);
      place.settled().subscribe({ next: hear('settled'), error: hear('failed') });
      // Half of the patience is used up here. The last case lets the other 5,000 ms pass, which
      // ends the wait as failed and empties Toronto's zone before the error is heard.
      vi.advanceTimersByTime(5000);
      end(zone);
      expect(heard).toEqual([outcome, 'Vancouver', time_zone]);
    });

    it.each<[string, (place: TeamPlace) => void, string]>([
      ['asks for it again', () => undefined, 'Vancouver'],
      ['leaves a city alone that was chosen meanwhile', (place) => place.onCitySelect(city('Ottawa')), 'Ottawa'],
    ])('after the code got no answer in time, the next save %s', (_, meanwhile, stored) => {
      const { place, form, values } = open({ city: 'Toronto', time_zone: 'America/Toronto' });
      const [failed, settled] = [vi.fn(), vi.fn()];
      // The first look-up never answers; the next one finds Vancouver.
      location.getCities.mockReturnValueOnce(NEVER).mockReturnValue(of([city('Vancouver')]));
      form.controls.profile.controls.post_code.markAsDirty();
      place.onPostCodeSelect();
      place.settled().subscribe({ error: failed });
      // Giving up marks the unanswered post code as dirty again, which is what makes the next
      // `settled` repeat the look-up.
      vi.advanceTimersByTime(10_000);
      expect(failed).toHaveBeenCalledOnce();

      // Choosing Ottawa makes the post code pristine, so the second save has nothing to look up.
      meanwhile(place);
      place.settled().subscribe(() => settled(values().city));
      expect(settled).toHaveBeenCalledExactlyOnceWith(stored);
    });
  });

  it('still takes the time zone of a chosen city when a post code leads nowhere', () => {
    const { place, form, values } = open();
    const zone = new Subject<string>();
    location.getTimezone.mockReturnValue(zone);
    location.getCities.mockReturnValue(of([]));
    place.onCitySelect(city('Toronto'));
    // This has to follow the choice of the city, which makes the field pristine. The empty answer
    // then moves the team nowhere and leaves Toronto's zone look-up running.
    form.controls.profile.controls.post_code.markAsDirty();
    place.onPostCodeSelect();
    zone.next('America/Toronto');
    expect(values().time_zone).toBe('America/Toronto');
  });

  it('empties what belonged to another country', () => {
    const { place, values } = open({ city: 'Toronto', province: 'Ontario', time_zone: 'America/Toronto' });
    place.onCountrySelect();
    expect(values()).toMatchObject({ city: '', province: '', time_zone: '', post_code: '' });
  });

  it('only fills what is missing when it shows a stored place', () => {
    location.getLatlngDetails.mockReturnValue(of([city('Mississauga')]));
    const stored = { city: 'Toronto', time_zone: 'America/New_York' };
    const { place, form, values } = open({ id: 1, country: 'Canada', ...stored }, { lat: 43.6, lng: -79.4 });
    expect(place.point()).toEqual({ lat: 43.6, lng: -79.4 });
    // The nearest city is Mississauga, yet Toronto and its zone stay; only the empty province is
    // filled. The country's name is swapped for the matching object.
    expect(values()).toMatchObject({ ...stored, country: canada, province: 'Ontario' });
    expect(form.dirty).toBe(false);
  });

  it.each([
    [
      'finds a team without a position by its city',
      { city: 'Toronto', country: 'Canada' },
      of([city('Toronto')]),
      false,
    ],
    ['says when there is no such city', { city: 'Atlantis', country: 'Canada' }, of([]), true],
    ['makes nothing of a failed look-up', { city: 'Toronto', country: 'Canada' }, throwError(() => 'ERROR'), false],
  ])('%s', (_, team, answer, isLost) => {
    // A failed look-up is logged and leaves the team not lost, unlike an empty answer.
    vi.spyOn(console, 'warn').mockReturnValue();
    location.getCities.mockReturnValue(answer);
    const { place } = open({ id: 1, ...team });
    expect(location.getCities).toHaveBeenCalledWith(`${team.city}, Canada`);
    expect(place.couldNotGeolocate()).toBe(isLost);
  });

  it('goes where others have moved the team, unless another place was chosen meanwhile', () => {
    location.getLatlngDetails.mockReturnValue(of([city('Ottawa')]));
    const [here, there] = [
      { lat: 1, lng: 2 },
      { lat: 8, lng: 9 },
    ];
    const profile = { ...here };
    const { place } = open({ id: 1 }, profile);
    // The stub hands out this same object, so changing it plays the part of a newly stored
    // position, which `follow` reads again.
    Object.assign(profile, there);
    expect(place.follow(here, there)).toEqual(there);
    expect([place.point(), place.label()]).toEqual([there, 'Ottawa, Ontario']);
    place.onCitySelect(city('Toronto'));
    // The map now shows Toronto and no longer the point that was sent, so the stored move is
    // ignored and the sent point comes back.
    expect(place.follow(there, here)).toEqual(there);
    expect(place.label()).toBe('Toronto, Ontario');
  });

  it("asks for the device's position only for a team that says nothing of its place", () => {
    location.getCurrentLocation.mockReturnValue(throwError(() => []));
    // Without a city to search for, a refused device position counts as an empty answer, so the
    // team is lost.
    expect(open({ id: 1 }).place.couldNotGeolocate()).toBe(true);
    TestBed.resetTestingModule();
    // The reset also clears the recorded calls, so the last check counts only the team without an
    // id.
    location.getCurrentLocation.mockReset().mockReturnValue(NEVER);
    open();
    expect(location.getCurrentLocation).not.toHaveBeenCalled();
  });
});
