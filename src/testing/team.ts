/*
 * Builds team and membership records for tests, and a provider that makes a loaded `TeamStore`
 * from them. `provideTeam` turns its options into small repositories that answer at once with
 * fixed records, and puts them with the store in a child injector. Whatever else the store injects
 * comes from the test's own injector.
 */
import { EnvironmentInjector, Provider, createEnvironmentInjector, inject } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { of } from 'rxjs';
import { Duty, DutyRepository } from '../app/team/duty-repository';
import { Membership } from '../app/team/members/membership';
import { PositionRepository } from '../app/team/positions/position-repository';
import { Position, Team, TeamProfile } from '../app/team/team';
import { TeamRepository } from '../app/team/team-repository';
import { TeamStore } from '../app/team/team-store';

export const aTeam = (fields: Partial<Team> = {}): Team => ({
  id: 1,
  token: 'herons',
  name: 'Herons',
  activity: 'Soccer',
  country: 'Canada',
  province: 'Ontario',
  city: 'Toronto',
  time_zone: 'America/Toronto',
  webcal: '',
  is_open: false,
  ...fields,
});

export const aMember = (id: number, player_name: string, fields: Partial<Membership> = {}): Membership => ({
  id,
  player_name,
  status: 1,
  type: 'Playership',
  is_manager: false,
  version: 1,
  ...fields,
});

/**
 * The signed-in person's memberships for each role. A stranger has none, and the ids 100 and 101
 * tell the other two apart.
 */
const ownPlaces = {
  manager: [aMember(100, 'Morgan', { type: 'Managership', is_manager: true })],
  player: [aMember(101, 'Pat')],
  stranger: [],
};

/**
 * Without options the person is a manager, the profile is empty, and there are no features,
 * positions or duties.
 */
export interface OpenTeam {
  as?: keyof typeof ownPlaces;
  team?: Partial<Team>;
  profile?: TeamProfile;
  /** The names of the features that are switched on. */
  features?: readonly string[];
  positions?: Position[];
  duties?: Duty[];
}

/** The real store of the team "herons", already loaded: only what the screen itself asks for reaches the network. */
export function provideTeam({ as = 'manager', team, profile = {}, ...lists }: OpenTeam = {}): Provider {
  // Answers `of(...).all()` with the same records whatever team is asked for; a list left out
  // counts as empty.
  const listOf = (records: unknown[] = []) => ({ of: () => ({ all: () => of(records) }) });
  const repository = {
    get: () => of(aTeam(team)),
    profile: () => of(profile),
    ownMemberships: () => of(ownPlaces[as]),
    // `['chat']` becomes `[{ name: 'chat', value: true }]`; a feature that isn't named is absent,
    // not false.
    features: () => of((lists.features ?? []).map((name) => ({ name, value: true }))),
  };
  // These entries take precedence over the outer injector's. `TeamStore` must be among them, or
  // the lookup would come back to the factory below.
  const visit = [
    TeamStore,
    { provide: Transition, useValue: { params: () => ({ team_token: aTeam(team).token }) } },
    { provide: TeamRepository, useValue: repository },
    { provide: PositionRepository, useValue: listOf(lists.positions) },
    { provide: DutyRepository, useValue: listOf(lists.duties) },
  ];
  return {
    provide: TeamStore,
    // Runs when `TeamStore` is first injected, not when `provideTeam` is called.
    useFactory: () => {
      const store = createEnvironmentInjector(visit, inject(EnvironmentInjector)).get(TeamStore);
      store.load().subscribe();
      return store;
    },
  };
}
