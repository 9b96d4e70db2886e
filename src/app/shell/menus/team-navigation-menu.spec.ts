import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { CurrentUser } from '../../identity/current-user';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { TeamNavigationMenu } from './team-navigation-menu';

const { STATS, PAYMENTS, SEASONS, EMAIL_TEAM, TEAM_REFRESHMENTS_AND_GEAR } = TeamFeatures;
const everything = [STATS, PAYMENTS, SEASONS, EMAIL_TEAM, TEAM_REFRESHMENTS_AND_GEAR];

describe('TeamNavigationMenu', () => {
  it.each([
    ['nobody of the team', { isMember: false, isManager: false, features: everything }, ''],
    ['a player', { isMember: true, isManager: false, features: [PAYMENTS] }, 'Herons, Events, Players'],
    [
      'a player whose team keeps statistics',
      { isMember: true, isManager: false, features: everything },
      'Herons, Events, Players, Statistics',
    ],
    [
      'a manager before the features are known',
      { isMember: true, isManager: true, features: [] },
      'Herons, Events, Players, Positions, Configure Team',
    ],
    [
      'a manager of a team that uses everything',
      { isMember: true, isManager: true, features: everything },
      'Herons, Events, Players, Positions, Statistics, Refreshments & Gear, Seasons, Payments, Email Team, Configure Team',
    ],
  ])('offers %s what they may see', (_, { isMember, isManager, features }, expected) => {
    const store = {
      team: signal({ name: 'Herons' }),
      isMember: signal(isMember),
      isManager: signal(isManager),
      hasFeature: (name: string) => (features as string[]).includes(name),
    };
    TestBed.configureTestingModule({
      providers: [
        provideUIRouter({ states: [] }),
        { provide: TeamStore, useValue: store },
        { provide: CurrentUser, useValue: { isSignedIn: signal(true) } },
      ],
    });
    const menu = TestBed.createComponent(TeamNavigationMenu);
    menu.detectChanges();
    const links = [...(menu.nativeElement as HTMLElement).querySelectorAll('a')];
    expect(links.map((link) => link.textContent.trim()).join(', ')).toBe(expected);
  });
});
