/*
 * Answers who brings which item to an event, and lets players and managers change it. Most
 * requests go through `standing`, which brings the automatic assignments up to date before it
 * reads them. The address names an attendance, not a member, so `memberOf` translates it, and an
 * assignment is then looked up among that member's only. Changes are made to the team's stored
 * assignments, and `recordOf` gives each reply its shape.
 */
import type { DutyAssignment } from '../../src/app/duties/assignments/assignment-repository';
import type { AssignmentCount, Duty } from '../../src/app/team/duty-repository';
import type { DutySummary } from '../../src/app/team/events/event-details';
import { TeamFeatures } from '../../src/app/team/features/team-features';
import type { Membership } from '../../src/app/team/members/membership';
import { answerId } from '../attendance/answers';
import { refuse } from '../refusal';
import { playersOf } from '../roster/member-history';
import { noteActivity } from '../schedule/activity';
import { eventOf } from '../schedule/event-file';
import { Service, TeamCall, manages, ownMemberships } from '../service';
import { inSeason } from '../team/positions-and-seasons';
import {
  Assignment,
  BROUGHT,
  FORGOT,
  assign,
  assignWhatIsDue,
  assignmentsOf,
  comingTo,
  hasFeature,
} from './assignments';
import { dutyOf } from './duties';

export function assignmentRoutes(service: Service): void {
  const team = '/api/v1/teams/:team';
  const ofEvent = `${team}/events/:event/refreshments_and_gear_assignments`;
  service.member('GET', ofEvent, (call) => standing(call).map((one) => recordOf(call, one)));
  service.member('GET', `${ofEvent}/summary`, summary);

  const ofAttendance = `${team}/events/:event/attendances/:attendance/refreshments_and_gear_assignments`;
  service.member('GET', ofAttendance, (call) => ofMember(call).map((one) => recordOf(call, one)));
  service.member('POST', ofAttendance, (call) => recordOf(call, create(call)));
  service.member('GET', `${ofAttendance}/:id`, (call) => recordOf(call, assignmentOf(call)));
  service.manager('POST', `${ofAttendance}/:id`, (call) => recordOf(call, mark(call)));
  service.member('DELETE', `${ofAttendance}/:id`, remove);

  // The same handler serves both addresses; `inSeason` gets the call and yields the test for the
  // events' times.
  for (const season of ['', '/seasons/:season']) {
    service.member('GET', `${team}/refreshments_and_gear/:duty/assignment-counts${season}`, counts);
  }
}

function summary(call: TeamCall): DutySummary[] {
  const all = standing(call).map((one) => recordOf(call, one));
  // Goes through the duties, not the assignments, so an item that nobody brings is listed too,
  // with no names.
  return call.duties.map(({ id, name }) => ({
    name,
    assigned_memberships: all
      .filter((one) => one.team_refreshments_gear_item_id === id)
      .map(({ membership_name }) => membership_name ?? ''),
  }));
}

function counts(call: TeamCall): AssignmentCount[] {
  const [{ id }, isInSeason] = [dutyOf(call), inSeason(call)];
  const events = call.events.filter(({ start_time }) => isInSeason(start_time));
  // Doesn't call `assignWhatIsDue`, unlike `standing`: a count covers many events and brings none
  // of them up to date.
  const counted = events.flatMap((event) => assignmentsOf(call, event)).filter(({ duty }) => duty === id);
  return playersOf(call).map((player) => {
    // An assignment not marked yet counts in neither column: one brought, one forgotten and one
    // unmarked give 1 and 1.
    const count = (status: number) => counted.filter((one) => one.member === player.id && one.status === status).length;
    return { membership_name: player.player_name ?? '', brought_count: count(BROUGHT), forgot_count: count(FORGOT) };
  });
}

/**
 * All checks come before the note and the assignment, so a refused request leaves neither.
 */
function create(call: TeamCall): Assignment {
  const [event, member, duty] = [eventOf(call), memberOf(call), dutyOf(call, call.body.team_refreshments_gear_item_id)];
  checkRight(call, member, duty);
  const others = standing(call).filter((one) => one.duty === duty.id);
  // `includes` compares objects, so `comingTo` has to return the very members of `call.members`.
  if (!comingTo(call, event).includes(member)) throw refuse(409, 'Only players who are in bring something.');
  if (others.some((one) => one.member === member.id)) throw refuse(409, 'This player brings that already.');
  // The limit binds players only; managers may go over it. Without a limit it is one, so a second
  // volunteer is refused.
  if (!manages(call, call.person) && others.length >= (duty.max_player_selections ?? 1)) {
    throw refuse(409, 'Enough players bring this already.');
  }
  noteActivity(call, event, 'default', `${member.player_name} brings ${duty.name}`);
  return assign(call, event, member, duty);
}

/**
 * Changes the found assignment itself. It can be marked again, from brought to forgotten or back,
 * but not returned to unmarked.
 */
function mark(call: TeamCall): Assignment {
  const status = Number(call.body.status);
  if (status !== BROUGHT && status !== FORGOT) throw refuse(400, 'Say whether it was brought or forgotten.');
  return Object.assign(assignmentOf(call), { status });
}

function remove(call: TeamCall): void {
  const assignment = assignmentOf(call);
  const [member, duty] = [memberOf(call), dutyOf(call, assignment.duty)];
  checkRight(call, member, duty);
  // An automatic assignment stays in the list and is only flagged as taken back; any other is
  // taken out. `indexOf` needs the stored object here, since -1 would make `splice` remove the
  // last entry.
  if (assignment.isAutomatic) assignment.isTakenBack = true;
  else call.dutyAssignments.splice(call.dutyAssignments.indexOf(assignment), 1);
  noteActivity(call, eventOf(call), 'default', `${member.player_name} no longer brings ${duty.name}`);
}

/**
 * Managers pass at once. Others must act for a membership of their own, and both the team's
 * feature and the item's own setting must allow volunteers. Someone else's attendance gives a 403,
 * an item closed to volunteers a 409.
 */
function checkRight(call: TeamCall, member: Membership, duty: Duty): void {
  if (manages(call, call.person)) return;
  if (!ownMemberships(call, call.person).includes(member)) throw refuse(403, 'Only managers assign items to others.');
  const takesVolunteers = hasFeature(call, TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION);
  if (!takesVolunteers || !duty.is_player_selection_enabled) throw refuse(409, 'This item takes no volunteers.');
}

function standing(call: TeamCall): Assignment[] {
  // Must come first, or the list would lack assignments that have become due since the last
  // request.
  assignWhatIsDue(call);
  return assignmentsOf(call, eventOf(call));
}

const attendanceId = (call: TeamCall, member: Membership) => answerId(call, eventOf(call), member);

function memberOf(call: TeamCall): Membership {
  // The id is worked out from the event and the member, so the way back is to try each member
  // until one matches.
  const member = call.members.find((one) => attendanceId(call, one) === Number(call.params['attendance']));
  if (!member) throw refuse(404, 'There is no such attendance.');
  return member;
}

function ofMember(call: TeamCall): Assignment[] {
  const { id } = memberOf(call);
  return standing(call).filter(({ member }) => member === id);
}

function assignmentOf(call: TeamCall): Assignment {
  // Searches this member's assignments only, so an id that belongs to another player gives a 404.
  const assignment = ofMember(call).find(({ id }) => id === Number(call.params['id']));
  if (!assignment) throw refuse(404, 'This assignment has been removed.');
  return assignment;
}

function recordOf(call: TeamCall, { id, member, duty, status }: Assignment): Partial<DutyAssignment> {
  // The member may be gone from the team; the attendance and the name are then undefined, but the
  // assignment is still reported. A status not set yet is sent as null.
  const player = call.members.find((one) => one.id === member);
  return {
    id,
    attendance_id: player && attendanceId(call, player),
    team_refreshments_gear_item_id: duty,
    team_refreshments_gear_item_name: dutyOf(call, duty).name,
    membership_name: player?.player_name,
    status: status ?? null,
  };
}
