/*
 * Offers the statistics and the duties of the event, each only if the team has the feature for it.
 * With neither feature nothing is rendered, and the host's class is there to keep this wrapper out
 * of the layout. The statistics take the whole event, the duties just its id.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EventAttendanceRefreshmentsAndGearAssignments } from '../../../duties/assignments/event-assignments';
import { MembershipStats } from '../../../stats/entries/membership-stats';
import { TeamStats } from '../../../stats/entries/team-stats';
import { TeamFeatures } from '../../../team/features/team-features';
import { TeamStore } from '../../../team/team-store';
import { EventStore } from '../event-store';

/** What else a manager records after an event: its statistics, and who brought what. */
@Component({
  selector: 'qz-report-tools',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventAttendanceRefreshmentsAndGearAssignments, MembershipStats, TeamStats],
  host: { class: 'contents' },
  template: `
    @if (team.hasFeature(features.STATS)) {
      <qz-team-stats [event]="store.event()" />
      <qz-membership-stats [event]="store.event()" />
    }
    @if (team.hasFeature(features.TEAM_REFRESHMENTS_AND_GEAR)) {
      <qz-event-attendance-refreshments-and-gear-assignments [eventId]="store.id" />
    }
  `,
})
export class ReportTools {
  protected readonly store = inject(EventStore);
  protected readonly team = inject(TeamStore);
  /**
   * Templates see only members of their class, so the imported features are handed on here.
   */
  protected readonly features = TeamFeatures;
}
