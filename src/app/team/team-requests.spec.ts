/*
 * Checks the method and address of single requests from several repositories whose addresses are
 * easy to get wrong. Each row pairs the expected request with the call that should send it, and
 * `itSends` makes the tests from them.
 */
import { TestBed } from '@angular/core/testing';
import { itSends } from '../../testing/sent-requests';
import { ActivityLogRepository } from '../chat/activity-log-repository';
import { TeamApplicationRepository } from '../discovery/team-application-repository';
import { ImportRepository } from '../schedule/import/calendar/import-repository';
import { TeamStatRepository } from '../stats/team-stat-repository';
import { DutyRepository } from './duty-repository';
import { PositionRepository } from './positions/position-repository';

// The calls are wrapped in functions so that nothing is injected while the table is being built. A
// position without an id goes to the collection and one with id 5 to its own address, both by
// POST.
itSends([
  ['POST teams/T/positions', () => TestBed.inject(PositionRepository).of('T').save({ name: 'Goalie' })],
  ['POST teams/T/positions/5', () => TestBed.inject(PositionRepository).of('T').save({ id: 5, name: 'Goalie' })],
  ['DELETE teams/T/positions/5', () => TestBed.inject(PositionRepository).of('T').delete({ id: 5 })],
  ['QUERY team/T/pendingmemberships', () => TestBed.inject(TeamApplicationRepository).pending('T')],
  ['GET teams/T/activityLog?limit=10', () => TestBed.inject(ActivityLogRepository).getActivityLog('T', 10)],
  ['GET teams/T/team_stats/latest/seasons/7', () => TestBed.inject(TeamStatRepository).latestBySeason('T', 7)],
  [
    'GET teams/T/refreshments_and_gear/3/assignment-counts/seasons/7',
    () => TestBed.inject(DutyRepository).seasonAssignmentCounts('T', 3, 7),
  ],
  ['POST teams/T/removed_webcal_events', () => TestBed.inject(ImportRepository).saveRemovedEvents('T', [{}, {}])],
]);
