import { Properties } from '../../core/analytics/analytics';
import { DutyAssignment } from './assignment-repository';

/** What analytics are told of an assignment. */
export const assignmentProperties = (teamToken: string, assignment: DutyAssignment): Properties => ({
  'item id': assignment.team_refreshments_gear_item_id,
  'team token': teamToken,
  'attendance id': assignment.attendance_id,
});
