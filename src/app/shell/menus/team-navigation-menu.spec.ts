/*
 * Checks which links the team menu offers to strangers, players and managers, depending on the
 * features of the team. Each case opens a team in a given role, draws the menu and compares the
 * texts of its links in order. The person is signed in throughout, so only the role and the
 * features make the difference.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { show, textsOf } from '../../../testing/screen';
import { OpenTeam, provideTeam } from '../../../testing/team';
import { CurrentUser } from '../../identity/current-user';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamNavigationMenu } from './team-navigation-menu';

const { STATS, PAYMENTS, SEASONS, EMAIL_TEAM, TEAM_REFRESHMENTS_AND_GEAR } = TeamFeatures;
/**
 * Listed in another order than the menu's, so the expected texts also show that the menu keeps its
 * own order.
 */
const everything = [STATS, PAYMENTS, SEASONS, EMAIL_TEAM, TEAM_REFRESHMENTS_AND_GEAR];

describe('TeamNavigationMenu', () => {
  it.each<[string, OpenTeam, string]>([
    ['nobody of the team', { as: 'stranger', features: everything }, ''],
    ['a player', { as: 'player', features: [PAYMENTS] }, 'Herons, Events, Players'],
    [
      'a player whose team keeps statistics',
      { as: 'player', features: everything },
      'Herons, Events, Players, Statistics',
    ],
    [
      'a manager before the features are known',
      { as: 'manager', features: [] },
      'Herons, Events, Players, Positions, Configure Team',
    ],
    [
      'a manager of a team that uses everything',
      { as: 'manager', features: everything },
      'Herons, Events, Players, Positions, Statistics, Refreshments & Gear, Seasons, Payments, Email Team, Configure Team',
    ],
  ])('offers %s what they may see', (_, team, expected) => {
    TestBed.configureTestingModule({
      providers: [
        provideUIRouter({ states: [] }),
        provideTeam(team),
        { provide: CurrentUser, useValue: { isSignedIn: signal(true) } },
      ],
    });
    show(TeamNavigationMenu);
    // For a stranger there are no links at all, and joining an empty list gives the empty string
    // that case expects.
    expect(textsOf('a').join(', ')).toBe(expected);
  });
});
