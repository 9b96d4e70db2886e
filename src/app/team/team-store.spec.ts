/*
 * Checks how the team store opens, what it takes for known, and how it follows later changes. Most
 * tests open a store through `load`, which answers the team's record and answers or refuses the
 * other reads, then send an event or a further reply and look at the store's signals. The time
 * limit is tested with fake timers.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Transition } from '@uirouter/angular';
import { answer, refuse, sent } from '../../testing/network';
import { provideService } from '../../testing/providers';
import { ApplicationEvents } from '../core/events/application-events';
import { TeamStore } from './team-store';

const team = 'https://zave.test/api/v1/teams/herons';
/**
 * The two refusals stand for different things: a 404 tells that there is none, a 503 leaves it
 * unknown.
 */
const refused = { status: 404, statusText: 'Not Found' };
const broken = { status: 503, statusText: 'Service Unavailable' };

describe('TeamStore', () => {
  const loaded = vi.fn();
  const failed = vi.fn();

  beforeEach(() => {
    // Both mocks are made once for all tests, so without this their calls would add up.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        TeamStore,
        { provide: Transition, useValue: { params: () => ({ team_token: 'herons' }) } },
      ],
    });
  });

  /** Everything that a visit waits for; what isn't given is refused. */
  const load = (answers: Record<string, object> = {}, refusal = refused) => {
    // The store reads its token from the transition while it is being constructed, so the
    // providers must be set before this.
    const store = TestBed.inject(TeamStore);
    store.load().subscribe({ next: loaded, error: failed });
    const service = TestBed.inject(HttpTestingController);
    // This one is answered in every case, because the store can't open without the team's own
    // record.
    service.expectOne(team).flush({ ok: { token: 'herons', name: 'Herons' } });
    for (const path of ['refreshments_and_gear', 'memberships/self', 'discovery/profile']) {
      const request = service.expectOne(`${team}/${path}`);
      // Each path needs a reply of either kind, as the store waits for all of its reads before it
      // opens.
      if (answers[path]) request.flush({ ok: answers[path] });
      else request.flush(null, refusal);
    }
    return store;
  };

  // Any place on the team makes a member, even an inactive one. A manager needs a Managership that
  // isn't inactive: status 0 fails that, also as the text '0', while 1, 3 and 4 pass.
  it.each([
    ['a player', [{ type: 'Playership', status: 1 }], true, false],
    ['an inactive manager', [{ type: 'Managership', status: 0 }], true, false],
    ['a manager whose status is text', [{ type: 'Managership', status: '0' }], true, false],
    ['a deleted manager', [{ type: 'Managership', status: 3 }], true, true],
    [
      'a player who coaches too',
      [
        { type: 'Playership', status: 1 },
        { type: 'Managership', status: 4 },
      ],
      true,
      true,
    ],
    ['somebody whose places are not known', undefined, false, false],
  ])('knows the rights of %s', (_, memberships, isMember, isManager) => {
    // For the last row this passes undefined, so `load` falls back to its default and refuses the
    // places with a 404.
    const store = load(memberships && { 'memberships/self': memberships });
    expect([store.isMember(), store.isManager()]).toEqual([isMember, isManager]);
  });

  it.each([
    ['a refusal for none', refused, true],
    ['a broken service for unknown', broken, false],
  ])('opens without the profile and the own places, and takes %s', (_, refusal, isKnown) => {
    const { profileRead, membershipsRead } = load({}, refusal);
    // The store opens once and doesn't fail, whichever way the three other reads are refused.
    expect([loaded.mock.calls.length, failed.mock.calls.length]).toEqual([1, 0]);
    expect([profileRead.isKnown(), membershipsRead.isKnown()]).toEqual([isKnown, isKnown]);
  });

  it('keeps the own places when reading them again is refused, until the person is no longer found on the team', () => {
    const store = load({ 'memberships/self': [{ type: 'Managership', status: 1 }] });
    // All three statuses hit the same store in turn. The 404 has to come last, since it takes the
    // place away that the other two must leave alone.
    const afterRefusal = (status: number) => {
      store.refreshMemberships();
      refuse('GET teams/herons/memberships/self', status);
      return [store.isManager(), Boolean(store.membershipsRead.failure())];
    };
    // Each pair tells whether the person still manages and whether a failure is held. After 400
    // and 409 the old places stay beside the failure; the 404 is read as an empty list, which is
    // no failure.
    expect([400, 409, 404].map(afterRefusal)).toEqual([
      [true, true],
      [true, true],
      [false, false],
    ]);
  });

  it('opens after a while without what is not answered, and takes the answer however late it comes', () => {
    // The clock must be faked before `load` starts its timers.
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const store = TestBed.inject(TeamStore);
    store.load().subscribe(loaded);
    // The request is kept in hand so that it can be answered after the store has stopped waiting
    // for it.
    const unanswered = sent('GET teams/herons/memberships/self');
    answer('GET teams/herons', { token: 'herons' });
    vi.advanceTimersByTime(9000);
    expect(loaded).not.toHaveBeenCalled();
    // At 9 seconds the store still waits; at 10 it opens without the missing reads, and the places
    // hold a failure instead of a value.
    vi.advanceTimersByTime(1000);
    expect(loaded).toHaveBeenCalledOnce();
    expect([store.isManager(), Boolean(store.membershipsRead.failure())]).toEqual([false, true]);
    answer(unanswered, [{ type: 'Managership', status: 1 }]);
    expect([store.isManager(), store.membershipsRead.failure()]).toEqual([true, null]);

    store.refreshMemberships();
    // A later reload is not cut off either: its answer counts after a whole minute.
    vi.advanceTimersByTime(60_000);
    answer('GET teams/herons/memberships/self', [{ type: 'Membership', status: 1 }]);
    expect(store.isManager()).toBe(false);
  });

  it("doesn't take a proxy's page for a team without a profile", () => {
    const { profileRead } = load({}, broken);
    profileRead.reload();
    // The page arrives with status 200, so only its content shows that it is no profile. Read as
    // an empty one, it would make the profile count as known.
    sent('GET teams/herons/discovery/profile').flush('<html>Please sign in to the hotel</html>');
    expect(profileRead.isKnown()).toBe(false);
  });

  it('follows a feature that an earlier visit switched while its own list was on the way', () => {
    const store = load();
    // Sets the read of the features going, so that the switch below comes while its answer is
    // still outstanding.
    TestBed.tick();
    TestBed.inject(ApplicationEvents).announce('qz.feature.toggled', {
      team: 'herons',
      feature: { name: 'stats', value: true },
    });
    // The list still has the old value. The announced one must win over it.
    answer('GET teams/herons/features', [{ name: 'stats', value: false }]);
    expect(store.hasFeature('stats')).toBe(true);
  });

  it('is up to date only when the record has followed a change', async () => {
    const store = load();
    // This counts as a change under way as soon as it is called, so `upToDate` has something to
    // wait for.
    store.refreshTeam();
    const least = store.upToDate().then(() => store.team().min_players);
    // Gives a promise that resolved too early the chance to read the team before the answer, where
    // `min_players` would be undefined instead of 9.
    await Promise.resolve();
    answer('GET teams/herons', { token: 'herons', min_players: 9 });
    expect(await least).toBe(9);
  });

  it('follows what is stored of its own team', () => {
    const store = load();
    const events = TestBed.inject(ApplicationEvents);
    events.announce('qz.team.updated', { token: 'herons', name: 'Grey Herons' });
    events.announce('qz.team.updated', { token: 'others', name: 'Others' });
    // The announced name lies over the loaded one, and the update with the other token has left no
    // trace.
    expect(store.team()).toEqual({ token: 'herons', name: 'Grey Herons' });
  });
});
