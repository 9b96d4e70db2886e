import { Injectable, inject } from '@angular/core';
import { Analytics } from '../../core/analytics/analytics';
import { TeamListItem } from '../team';

/** Describes the signed-in person to product analytics by the teams they are on. */
@Injectable({ providedIn: 'root' })
export class TeamAnalyticsService {
  private readonly analytics = inject(Analytics);

  setTeamPropertiesForUser(teams: TeamListItem[]): void {
    const managed = teams.filter(({ is_manager, token }) => is_manager && token);
    const organizations = teams.map(({ organization_id }) => organization_id).filter(Boolean);
    this.analytics.setUserProperties({
      'team types': distinct(teams, 'team_type'),
      'youth age groups': distinct(teams, 'youth_age_group').filter((group) => group !== null),
      'team abilities': distinct(teams, 'ability'),
      'team activities': distinct(teams, 'activity'),
      manager_team_tokens: managed.map(({ token }) => token),
      is_manager: managed.length > 0,
      organizations: [...new Set(organizations.map(String))],
    });
  }
}

/** The different values of a field. Teams without the field are left out; an empty value counts. */
function distinct(teams: TeamListItem[], field: keyof TeamListItem): unknown[] {
  return [...new Set(teams.map((team) => team[field]).filter((value) => value !== undefined))];
}
