/*
 * Checks how a list of teams is condensed into the user properties that analytics receives. A stub
 * stands in for `Analytics`, so each case compares the object handed to `setUserProperties` with
 * the expected one.
 */
import { TestBed } from '@angular/core/testing';
import { Analytics } from '../../core/analytics/analytics';
import { TeamListItem } from '../team';
import { TeamAnalyticsService } from './team-analytics-service';

describe('TeamAnalyticsService', () => {
  const none = {
    'team types': [],
    'youth age groups': [],
    'team abilities': [],
    'team activities': [],
    manager_team_tokens: [],
    is_manager: false,
    organizations: [],
  };

  // Age groups are compared as they are, so '', 5 and '5' stay three values, and null is dropped.
  // Organization ids become text first: 12 and '12' merge into '12', and 0 is left out. The
  // managed team with the empty token adds no manager token.
  it.each([
    ['no teams', [], none],
    [
      'several teams',
      [
        { token: 'a', is_manager: true, activity: 'Hockey', ability: null, youth_age_group: null, organization_id: 12 },
        { token: 'b', is_manager: true, activity: 'Hockey', ability: null, youth_age_group: '', organization_id: '12' },
        { token: '', is_manager: true, activity: 'Golf', youth_age_group: 5, organization_id: 0 },
        { token: 'd', is_manager: false, youth_age_group: '5' },
      ],
      {
        ...none,
        'youth age groups': ['', 5, '5'],
        'team abilities': [null],
        'team activities': ['Hockey', 'Golf'],
        manager_team_tokens: ['a', 'b'],
        is_manager: true,
        organizations: ['12'],
      },
    ],
  ])('sums up %s', (_, teams, expected) => {
    const setUserProperties = vi.fn();
    TestBed.configureTestingModule({ providers: [{ provide: Analytics, useValue: { setUserProperties } }] });
    TestBed.inject(TeamAnalyticsService).setTeamPropertiesForUser(teams as unknown as TeamListItem[]);
    expect(setUserProperties).toHaveBeenCalledWith(expected);
  });
});
