/*
 * Checks that the field for what someone brings stays away while the team has no items and appears
 * once there is one. The attendance comes from the store through an answered request, and the item
 * is put straight into the team's shared list.
 */
import { TestBed } from '@angular/core/testing';
import { anAttendance } from '../../../testing/event';
import { answer } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { show, textOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { AttendanceStore } from '../../attendance/attendance-store';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { AttendanceRefreshmentsAndGearAssignments } from './attendance-refreshments-and-gear-assignments';

it('shows what someone brings once the team has an item', () => {
  const features = [TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR];
  TestBed.configureTestingModule({ providers: [provideService(), provideTeam({ features })] });
  TestBed.inject(AttendanceStore)
    .own('herons', 12)
    .subscribe(([attendance]) => show(AttendanceRefreshmentsAndGearAssignments, { attendance }));
  answer('GET /api/v3/teams/herons/events/12/attendances/self', [anAttendance(5, { id: 7, status: 'in' })]);
  // The feature is on and the member is in, so only the empty item list still hides the field.
  expect(textOf()).toBe('');

  TestBed.inject(TeamStore).refreshmentsAndGear.update(() => [{ id: 1, name: 'Water', description: '' }]);
  // Renders the changed signal before the text is read.
  TestBed.tick();
  expect(textOf()).toBe('Bringing');
});
