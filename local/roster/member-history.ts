/*
 * Answers requests for what members replied to past events and which stars they received. Each
 * request computes its result anew from the team's events, narrowed first to those that are over
 * and then, where a season matters, by their start. statusOf supplies the reply for each pair of
 * event and member, and nothing is stored here.
 */
import type { TeamEvent } from '../../src/app/team/events/event';
import { isPast } from '../../src/app/team/events/event-dates';
import { StarType, starNames, starTypes } from '../../src/app/team/events/stars';
import type { Membership } from '../../src/app/team/members/membership';
import type { MembershipAttendanceHistoryRow } from '../../src/app/team/members/membership-repository';
import { isPlayer } from '../../src/app/team/members/membership-statuses';
import { statusOf } from '../attendance/answers';
import type { TeamFile } from '../club';
import { eventFile } from '../schedule/event-file';
import { Service, TeamCall } from '../service';
import { inSeason } from '../team/positions-and-seasons';
import { memberOf } from './memberships';

/** What members have answered and achieved, made up from the team's past events. */
export function memberHistoryRoutes(service: Service): void {
  service.member('GET', '/api/v1/team/:team/memberships/:member/attendances', (call) => {
    const member = memberOf(call);
    return answersOf(call, pastEvents(call), member);
  });

  const memberships = '/api/v1/teams/:team/memberships';
  // Both addresses are registered with the same handlers, once without and once with a season;
  // inSeason reads the difference from the call.
  for (const season of ['', '/seasons/:season']) {
    service.member('GET', `${memberships}/attendanceCounts${season}`, (call) =>
      playersOf(call).map((member) => {
        // Events without a response are already left out, so the rest after counting 'in' are
        // refusals: 10 answers with 7 'in' give an out_count of 3. A player who never answered
        // still gets a row, with 0 and 0.
        const answers = answersOf(call, eventsOfSeason(call), member);
        const in_count = answers.filter(({ is_attending }) => is_attending).length;
        const { player_name, avatar_file_path } = member;
        return { player_name, avatar_file_path, in_count, out_count: answers.length - in_count };
      }),
    );
    service.member('GET', `${memberships}/:member/starTotals${season}`, (call) => {
      const { id } = memberOf(call);
      const stars = eventsOfSeason(call).flatMap((event) => eventFile(call, event).stars);
      const count = (type: StarType) =>
        stars.filter(({ star_type, member_id }) => star_type === type && member_id === id).length;
      // Every star type gets its key, with 0 where the member has none.
      return Object.fromEntries(starTypes.map((type) => [starNames[type], count(type)]));
    });
  }
}

/** The members who are invited to events: neither coaches nor inactive members. */
export const playersOf = ({ members }: TeamFile) => members.filter(isPlayer);

/**
 * The end decides, so an event that is still going on does not count yet.
 */
const pastEvents = ({ events }: TeamCall) => events.filter(({ end_time }) => isPast(end_time));

function eventsOfSeason(call: TeamCall): TeamEvent[] {
  // The test for the season is made once and then applied to each event.
  const isInSeason = inSeason(call);
  return pastEvents(call).filter(({ start_time }) => isInSeason(start_time));
}

/** The past events that a member came to, of the season that the address names, if any. */
export function attended(call: TeamCall, member: Membership): TeamEvent[] {
  return eventsOfSeason(call).filter((event) => statusOf(call, event, member) === 'in');
}

/** One for each event that a member has answered. */
function answersOf(file: TeamFile, events: TeamEvent[], member: Membership): MembershipAttendanceHistoryRow[] {
  // The position is the member's present one, also for old events, and the date is the start of
  // the event.
  return events
    .filter((event) => statusOf(file, event, member) !== 'no response')
    .map((event) => ({
      event: { title: event.title, date: event.start_time },
      position_name: member.primary_position,
      is_attending: statusOf(file, event, member) === 'in',
    }));
}
