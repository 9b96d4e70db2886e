/*
 * Checks what a draft would save while its place and time zone are still being looked up, and how
 * it treats places that came without a chosen id. The look-ups are Subjects, so a test decides
 * when and in which order their answers arrive. Most steps go through `choose`, which starts a
 * look-up and notes in `isSettled` when a waiting save could go on.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, Subject } from 'rxjs';
import { provideTeam } from '../../../testing/team';
import { LocationService } from '../../core/places/location-service';
import { Place } from '../../core/places/place';
import { changesOf, withChanges } from '../../core/saving/edits';
import { TeamEvent } from '../../team/events/event';
import { EventDraft } from './event-draft';
import { pickStart } from './times/event-times';

/**
 * It has no id, so `EventPlace` doesn't keep its missing place as acceptable; the calendar test
 * adds id 7 for that.
 */
const stored = {
  title: 'Practice',
  start_time: '2099-07-05T00:00:00.000Z', // 8:00 PM in Toronto
  end_time: '2099-07-05T01:00:00.000Z',
};

const place = (name: string): Place => ({
  place_id: name,
  name,
  formatted_address: `1 ${name} Lane`,
  point: { lat: 49, lng: -123 },
  country: undefined,
});

describe('an event that is edited, and its place', () => {
  let zone: Subject<string | undefined>;
  let found: Record<string, Subject<Place>>;
  let draft: EventDraft;
  let isSettled: boolean;

  beforeEach(() => {
    zone = new Subject();
    found = { Forum: new Subject(), Dome: new Subject() };
    const locations: Partial<LocationService> = {
      // The countries don't arrive, as no expectation here depends on them.
      getCountries: () => NEVER,
      getPlaceByPlaceId: (id) => found[id],
      getTimezone: () => zone,
    };

    TestBed.configureTestingModule({
      providers: [{ provide: LocationService, useValue: locations }, provideTeam()],
    });
    draft = TestBed.runInInjectionContext(() => new EventDraft(stored));
    isSettled = false;
  });

  // Subscribes after choosing: before it, no look-up would be running and `settled` would emit at
  // once.
  function choose(id: string): void {
    draft.place.choose({ place_id: id, description: id });
    draft.place.settled().subscribe(() => (isSettled = true));
  }

  it('takes the time that was picked meanwhile as its own, and leaves all others', () => {
    choose('Forum');
    found['Forum'].next(place('Forum'));
    // Differs from the times remembered at the choice, so it counts as picked for the new place:
    // 00:30Z is 8:30 PM in Toronto, and 8:30 PM in Vancouver is 03:30Z.
    draft.times.update((times) => pickStart(times, new Date('2099-07-05T00:30:00.000Z')));
    // The place has arrived but its zone hasn't, and a save must wait for both.
    expect(isSettled).toBe(false);
    zone.next('America/Vancouver');
    expect(isSettled).toBe(true);
    expect(draft.record()).toMatchObject({
      start_time: '2099-07-05T03:30:00.000Z', // 8:30 PM in Vancouver
      end_time: '2099-07-05T05:00:00.000Z',
      event_location: { google_maps_place_id: 'Forum', name: 'Forum', timezone: 'America/Vancouver' },
      location: 'Forum',
      address: '1 Forum Lane',
    });
  });

  it('is the one that was chosen last, whatever arrives later', () => {
    choose('Forum');
    choose('Dome');
    found['Dome'].next(place('Dome'));
    // Choosing Dome has unsubscribed from the look-up of Forum, so this answer reaches nobody.
    found['Forum'].next(place('Forum'));
    expect(draft.record().event_location).toMatchObject({ google_maps_place_id: 'Dome', name: 'Dome' });
  });

  // The first two end as an undefined zone, the third in `giveUp`, which leaves a loaded place
  // alone. The functions read `zone` when called, since `beforeEach` assigns it only after this
  // table is built.
  it.each([
    ['fails', () => zone.error('OVER_QUERY_LIMIT')],
    ['finds nothing', () => zone.next(undefined)],
    ['takes too long', () => vi.advanceTimersByTime(5000)],
  ])('is saved with the zone of before when the look-up of its own %s', (_, end) => {
    // Must come before `choose`, because the 5000 ms of `settled` start with its subscription.
    vi.useFakeTimers();
    choose('Forum');
    found['Forum'].next(place('Forum'));
    end();
    vi.useRealTimers();
    expect(isSettled).toBe(true);
    expect(draft.record()).toMatchObject({
      start_time: stored.start_time,
      event_location: { google_maps_place_id: 'Forum', timezone: 'America/Toronto' },
    });
  });

  it('keeps its name while an address is typed and chosen, until it is edited', () => {
    const imported = { ...stored, event_location: { name: 'Rink 2', address: '1 Forum Lane' } };
    draft = TestBed.runInInjectionContext(() => new EventDraft(imported));
    // Drops the place but not the name; a chosen place then fills in its own name only where none
    // is left.
    draft.place.address.setValue(null);
    choose('Forum');
    found['Forum'].next(place('Forum'));
    expect(draft.record().event_location).toMatchObject({ google_maps_place_id: 'Forum', name: 'Rink 2' });
    // Resets the name too, so the next place may supply one. It works because choosing has locked
    // the address.
    draft.place.edit();
    choose('Dome');
    found['Dome'].next(place('Dome'));
    expect(draft.record().event_location).toMatchObject({ name: 'Dome' });
  });

  it('gets from its look-ups what the record lacks, unless somebody has moved the event meanwhile', () => {
    const event = { ...stored, event_location: { google_maps_place_id: 'Forum', name: 'Rink 2' } };
    draft = TestBed.runInInjectionContext(() => new EventDraft(event));
    found['Forum'].next(place('Forum'));
    // Showing the map looks up the zone, which needs the point that the stored place's look-up has
    // just added.
    draft.place.toggleMap();
    zone.next('America/Vancouver');
    // Nothing is dirty, so both records hold the looked-up details, and these don't count as a
    // person's edits.
    const edits = { opened: draft.opened(), edited: draft.record() };
    const savedOver = (now: Partial<TeamEvent>) =>
      withChanges(draft.completed(now), changesOf(edits), edits).event_location;
    expect(savedOver(event)).toMatchObject({
      name: 'Rink 2',
      address: '1 Forum Lane',
      lat: 49,
      lng: -123,
      timezone: 'America/Vancouver',
    });
    // Differs from the place the draft was opened with, so `completed` adds nothing of Forum to
    // it.
    const moved = { google_maps_place_id: 'Dome', name: 'Dome' };
    expect(savedOver({ ...event, event_location: moved })).toEqual(moved);
  });

  it.each([{ name: 'Rink 2', address: '1 Forum Lane' }, { name: 'Rink 2' }, null])(
    'stays as a calendar gave it, until the address is changed: %j',
    (event_location) => {
      // The id together with a place that has no Google id makes `EventPlace` keep the stored
      // place as valid.
      draft = TestBed.runInInjectionContext(() => new EventDraft({ ...stored, id: 7, event_location }));
      expect(draft.problems()).toEqual([]);
      expect(draft.record().event_location).toEqual(event_location);
      choose('Forum');
      found['Forum'].next(place('Forum'));
      zone.next('America/Vancouver');
      draft.place.edit();
      draft.place.name.setValue('Rink 3');
      draft.place.type('2 Dome Lane');
      expect(draft.problems()).toEqual(['Please check Location Address.']);
      // Typing the stored address again, or nothing where there was none, restores the kept place
      // and the stored zone.
      draft.place.type(event_location?.address ?? '');
      // As Angular does for a field that is no longer required.
      draft.place.address.updateValueAndValidity();
      expect(draft.problems()).toEqual([]);
      expect(draft.record()).toMatchObject({ event_location: { ...event_location, name: 'Rink 3' } });
      // The copies made for Forum are gone as well.
      expect(draft.record()).not.toHaveProperty('address');
      expect(draft.zone()).toBe('America/Toronto');
      // With the stored name back, the place contributes nothing to the record, so even a stored
      // null stays null.
      draft.place.name.setValue(event_location?.name ?? null);
      expect(draft.record().event_location).toEqual(event_location);
    },
  );

  it('has no title or name that is only blanks', () => {
    draft.fields.controls.title.setValue('  ');
    draft.place.name.setValue('  ');
    // The address is listed too, since this event has neither a chosen nor a kept place.
    expect(draft.problems()).toContain('Please check Event Title, Location Address, Location Name.');
  });

  it('goes without an interval that is wrong and hidden', () => {
    // A repeat other than custom disables `repeat_every`. Its raw value is then replaced by the
    // stored one, which is undefined here and so left out.
    draft.fields.patchValue({ repeat: 'weekly', repeat_every: -3 });
    expect(draft.record()).not.toHaveProperty('repeat_every');
  });

  it('is named when it is missing', () => {
    expect(draft.problems()).toContain('Please check Location Address, Location Name.');
  });
});
