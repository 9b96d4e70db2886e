/*
 * Runs `TeamDetails` with its real form, sport and alerts against a simulated network, while plain
 * objects take the place of `TeamRecords` and `TeamPlace`. Each test opens a form, starts a save
 * and then answers the requests in the order in which the save makes them: the team first, then
 * its profile and alerts together. A record that is already stored is read again before it is
 * written, so its POST appears only after a GET has been answered.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { EnvironmentInjector, createEnvironmentInjector, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { Failure } from '../../core/failures/failure';
import { Team, TeamProfile } from '../team';
import { TeamRecords } from '../team-records';
import { TeamPlace } from './place/team-place';
import { TeamAlerts } from './sport/team-alerts';
import { TeamDetails, teamDetailsProviders } from './team-details';

const PROFILE = 'teams/herons/discovery/profile';
const subscriptions = 'https://zave.test/api/v1/teams/herons/subscriptions';
/**
 * A team of adults is offered Pro Tips alone, because Peewee is a youth division and needs its
 * level chosen. The teams below say "Ice Hockey", which has to be recognised as this "Hockey".
 */
const library = [
  {
    name: 'Hockey',
    short_name: 'hockey',
    trainora_divisions: [
      { id: 11, name: 'Peewee', short_name: '', order_number: 1, is_youth_division: true, has_subscription: true },
      { id: 12, name: 'Pro Tips', short_name: 'protips', order_number: 2, has_subscription: true },
    ],
  },
];
const herons = { name: 'Herons', country: 'Canada', city: 'Toronto', time_zone: 'America/Toronto' };
/**
 * The token decides the path of a save: with it the team is read and merged, without it, as in
 * `herons`, it is created by a single POST.
 */
const stored = { ...herons, id: 1, token: 'herons', banner_file_path: '' };
/**
 * Has no `version`, so the profile is posted without being read first. Tests that add one take the
 * merging path.
 */
const adults = { activity: 'Ice Hockey', ability: 'any', age_group: 'Adult', gender: 'Co-ed' };

describe('TeamDetails', () => {
  function open(team: Partial<Team>, profile: TeamProfile) {
    const records = {
      team: signal(team),
      profile: signal(profile),
      // Lays the news over what is held, so a partial answer keeps the other fields. Tests also
      // call it to change the records behind an open form.
      takeOver: (news: { team?: Partial<Team>; profile?: TeamProfile }) => {
        records.team.update((held) => ({ ...held, ...news.team }));
        records.profile.update((held) => ({ ...held, ...news.profile }));
      },
    };
    // `settled` emits at once, so `save` takes its copy of the form before it returns. The point
    // stays the same, and `follow` gives back what was sent.
    const place = { point: () => ({ lat: 1, lng: 2 }), settled: () => of(true), follow: (sent: TeamProfile) => sent };
    TestBed.configureTestingModule({
      providers: [provideService(), { provide: TeamRecords, useValue: records }],
    });
    // Each call creates a new form with its own services over the same records, as when the person
    // enters the screen again.
    const enter = () =>
      createEnvironmentInjector(
        [teamDetailsProviders, { provide: TeamPlace, useValue: place }],
        TestBed.inject(EnvironmentInjector),
      );
    const screen = enter();
    const details = screen.get(TeamDetails);

    // Runs the effects queued while the services were created, before a test answers the first
    // requests.
    TestBed.tick();
    return { details, records, screen, enter };
  }

  /** What follows from an answer takes its turn. */
  const write = (path: string) => vi.waitFor(() => sent(`POST ${path}`));
  // Answers the read that comes before a write, then hands over the POST still unanswered, so that
  // the test can check it and decide how it ends.
  const writeOver = async (stored: object, path = 'teams/herons') => {
    await vi.waitFor(() => answer(`GET ${path}`, stored));
    return write(path);
  };

  it('completes the same team after a creation that failed halfway', async () => {
    const { details } = open(herons, adults);
    answer('GET trainora/activities', library);
    const outcomes: string[] = [];
    const create = () =>
      details.save().subscribe({ next: () => outcomes.push('done'), error: () => outcomes.push('no') });

    create();
    answer(await write('teams/'), stored);
    const alerts = await write('teams/herons/subscriptions');
    // A new team's alerts begin switched on.
    expect(alerts.request.body).toMatchObject({ subscriptions: [{ is_subscribed: true }] });
    answer(alerts, {});
    refuse(await write('teams/herons/discovery/profile'));

    // The first answer brought a token, so this attempt merges into `teams/herons` instead of
    // creating a second team. The profile was never stored and still has no version, so it is
    // posted without a read.
    create();
    answer(await writeOver(stored), stored);
    answer(await write('teams/herons/subscriptions'), {});
    const profile = await write('teams/herons/discovery/profile');
    expect(profile.request.body).toMatchObject({ ...adults, team_name: 'Herons', lat: 1, lng: 2 });
    answer(profile, { version: 1 });
    expect(outcomes).toEqual(['no', 'done']);
  });

  // A 504 leaves open whether "Blue" was stored, and the next read shows that it was. A newly
  // entered form never edited the field, so it must leave "Blue" alone. The first form did send
  // it, so going back to the old value there counts as an edit, although it equals what the form
  // was opened with.
  it.each([
    ['name', 'team', 'teams/herons', 'Herons'],
    ['description', 'profile', PROFILE, ''],
  ])('after a lost answer, the old %s goes back only from the same form', async (field, record, path, before) => {
    const { details, enter } = open(stored, { ...adults, version: 1 });
    const now = { ...stored, ...adults, [field]: 'Blue' };
    const save = async (form: TeamDetails) => {
      form.save().subscribe({ error: () => undefined });
      // The profile is written only after the team, so the team's save has to get through first.
      if (path === PROFILE) answer(await writeOver(stored), stored);
      return writeOver(now, path);
    };
    details.form.get([record, field])?.setValue('Blue');
    refuse(await save(details), 504);
    expect(answer(await save(enter().get(TeamDetails)), now)).toMatchObject(now);
    details.form.get([record, field])?.setValue(before);
    expect((await save(details)).request.body).toMatchObject({ [field]: before });
  });

  it('lays only what was edited over the records as they are stored by now', async () => {
    const profile = { ...adults, version: 1, lat: 1, lng: 2 };
    const { details, records } = open(stored, profile);
    details.form.patchValue({ team: { name: 'Blue Herons' }, profile: { ability: 'A' } });
    expect(records.team().name).toBe('Herons');
    // The name was changed on both sides, and the one typed here wins. The city was not edited
    // here, so "Ottawa" must stay although the form still holds "Toronto".
    const theirs = { name: 'Grey Herons', city: 'Ottawa', banner_file_path: 'new.png', min_players: 8 };
    records.takeOver({ team: theirs });
    details.save().subscribe();
    const team = { ...stored, ...theirs, name: 'Blue Herons' };
    expect(answer(await writeOver({ ...stored, ...theirs }), team)).toMatchObject(team);
    // The same holds for the profile: the gender comes from the others, the ability from the form,
    // and the version sent must be the 2 just read, not the 1 from opening.
    await vi.waitFor(() => answer('GET teams/herons/discovery/profile', { ...profile, gender: 'Female', version: 2 }));
    expect((await write('teams/herons/discovery/profile')).request.body).toMatchObject({
      ...profile,
      gender: 'Female',
      ability: 'A',
      version: 2,
    });
  });

  it('leaves a team where others have moved it, also with a second save', async () => {
    const profile = { ...adults, version: 1, lat: 1, lng: 2 };
    const moved = { ...profile, lat: 8, lng: 9 };
    const { details } = open(stored, profile);
    // The form's point is 1, 2 in both rounds, as when it was opened, so it is no edit and 8, 9
    // stays. If the first save took 8, 9 over as the opened point, the second round would see 1, 2
    // as an edit and move the team back.
    for (const name of ['Herons', 'Blue Herons']) {
      details.form.patchValue({ team: { name } });
      details.save().subscribe();
      answer(await writeOver(stored), stored);
      const saved = await writeOver(moved, 'teams/herons/discovery/profile');
      expect(answer(saved, moved)).toMatchObject(moved);
    }
  });

  it('shows what is stored after a save, and keeps what was typed meanwhile', async () => {
    const { details } = open({ ...stored, is_open: true }, adults);
    const { team, profile } = details.form.controls;
    team.patchValue({ name: ' Herons ', webcal: ' example.com/feed' });
    details.save().subscribe();
    // Typed after the save took its copy, so the answer must not overwrite it. The other fields
    // still match what was sent, apart from blanks, and take the stored values.
    team.patchValue({ name: 'Blue Herons' });
    const saved = await writeOver(stored);
    expect(saved.request.body).toMatchObject({ name: 'Herons', webcal: 'example.com/feed' });
    answer(saved, { ...stored, webcal: 'webcal://example.com/feed', is_open: false });
    // Sport, age and level change in one answer. Set one by one, a later change of sport or age
    // would clear the level again. The sports stay unanswered here, so "U-10" isn't translated.
    const youth = { activity: 'Hockey', age_group: 'Youth', youth_age_group: 'U-10' };
    answer(await write('teams/herons/discovery/profile'), youth);
    expect(team.value).toMatchObject({ name: 'Blue Herons', webcal: 'webcal://example.com/feed', is_open: false });
    expect(profile.value).toMatchObject(youth);
  });

  it('stores the alerts once they are known, and never when they could not be loaded', async () => {
    const { details } = open(stored, adults);
    const save = async () => {
      details.save().subscribe();
      answer(await writeOver(stored), stored);
    };
    await save();
    // The team is stored, but the alerts wait for both loads, which are answered next.
    TestBed.inject(HttpTestingController).expectNone({ method: 'POST', url: subscriptions });
    answer('GET trainora/activities', library);
    answer('GET teams/herons/subscriptions', []);
    const [, proTips] = library[0].trainora_divisions;
    // Pro Tips begins switched off here, as the loaded list was empty. The read before the write
    // says that it is on by now, and since nobody touched the switch in this form, that stays.
    const switched = [{ trainora_division: proTips, is_subscribed: true }];
    expect((await writeOver(switched, 'teams/herons/subscriptions')).request.body).toEqual({ subscriptions: switched });

    TestBed.resetTestingModule();
    const { details: others } = open(stored, adults);
    answer('GET trainora/activities', library);
    refuse('GET teams/herons/subscriptions');
    others.save().subscribe();
    answer(await writeOver(stored), stored);
    // The profile and the alerts start together, so once the profile's POST is there, a missing
    // one for the alerts means something.
    await write('teams/herons/discovery/profile');
    TestBed.inject(HttpTestingController).expectNone({ method: 'POST', url: subscriptions });
  });

  it('stores the alerts also when the person leaves while the sports still load', async () => {
    const { details, screen } = open(stored, adults);
    answer('GET teams/herons/subscriptions', []);
    details.save().subscribe();
    // This ends the signals behind `toStore`, which then goes on without waiting for them. The
    // sports arrive only later, and Pro Tips must still be in the list sent.
    screen.destroy();
    answer(await writeOver(stored), stored);
    answer('GET trainora/activities', library);
    expect((await writeOver([], 'teams/herons/subscriptions')).request.body).toMatchObject({
      subscriptions: [{ trainora_division: { id: 12 } }],
    });
  });

  it('keeps what was stored of the profile when the alerts are refused before it', async () => {
    const { details, records } = open(herons, adults);
    const failed = vi.fn();
    answer('GET trainora/activities', library);
    details.save().subscribe({ error: failed });
    answer(await write('teams/'), stored);
    // The refusal comes while the profile is still under way. The save has to wait for it: failing
    // at once would cancel that request and lose the version that the next attempt needs.
    refuse(await write('teams/herons/subscriptions'), 400, 'No alerts.');
    answer(await write('teams/herons/discovery/profile'), { id: 5, version: 1 });
    expect(records.profile()).toMatchObject({ id: 5, version: 1 });
    expect(failed).toHaveBeenCalledWith(expect.objectContaining({ message: 'No alerts.' }));
  });

  it('sends nothing, and says why, when a look-up has left it without a time zone', () => {
    const { details } = open({ ...stored, time_zone: '' }, adults);
    const failed = vi.fn();
    details.save().subscribe({ error: failed });
    expect(failed).toHaveBeenCalledWith(expect.objectContaining({ message: expect.stringContaining('time zone') }));
    // Opening the form already sends reads, so only writes are counted.
    expect(allSent().filter((line) => line.startsWith('POST'))).toEqual([]);
  });

  it('keeps the switches of its alerts while the same sport is typed anew', async () => {
    const { details, screen } = open(stored, adults);
    const { activity } = details.form.controls.profile.controls;
    const alerts = screen.get(TeamAlerts);
    const switches = () => alerts.subscriptions()?.map(({ is_subscribed }) => is_subscribed);
    answer('GET trainora/activities', library);
    answer('GET teams/herons/subscriptions', [
      { trainora_division: library[0].trainora_divisions[1], is_subscribed: true },
    ]);
    await vi.waitFor(() => expect(switches()).toEqual([true]));
    // "Ice" is no sport of the library, so no alerts are shown, but the switches are kept
    // underneath. Were they dropped, the list would be built anew for "Ice Hockey" and begin with
    // `false`, since this team isn't new.
    activity.setValue('Ice');
    expect(switches()).toEqual([]);
    activity.setValue('Ice Hockey');
    expect(switches()).toEqual([true]);
  });

  it('turns an old youth level into its division, and asks anew when the sport or the age changes', () => {
    const { details } = open(stored, { ...adults, age_group: 'Youth', youth_age_group: 'Peewee' });
    const { activity, age_group, youth_age_group } = details.form.controls.profile.controls;
    answer('GET trainora/activities', library);
    // The text "Peewee" has become id 11. A value set by code doesn't make the form dirty, so the
    // translation doesn't count as an edit.
    expect([youth_age_group.value, details.form.valid, details.form.dirty]).toEqual([11, true, false]);
    // Picking the same sport again is no change and keeps the level. "Golf" clears it, and a youth
    // team without a level is invalid; "Senior" clears it too but needs none.
    activity.setValue('Ice Hockey');
    expect(youth_age_group.value).toBe(11);
    activity.setValue('Golf');
    expect([youth_age_group.value, details.form.valid]).toEqual([null, false]);
    youth_age_group.setValue('U-10');
    age_group.setValue('Senior');
    expect([youth_age_group.value, details.form.valid]).toEqual([null, true]);
  });

  it('forgets what the service said of the calendar feed once that is emptied', () => {
    const { details } = open({ ...stored, webcal: 'x' }, adults);
    details.failure.show(new Failure('refused', 422, undefined, { webcal: 'No feed', name: 'Taken' }));
    expect(details.webcalRefusal()).toBe('No feed');
    // Only the feed's message goes, because the name is still refused. If no other field had a
    // message, the whole failure would be cleared.
    details.form.patchValue({ team: { webcal: '' } });
    expect(details.failure()?.lines).toEqual(['Taken']);
  });
});
