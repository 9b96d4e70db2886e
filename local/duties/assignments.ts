import { HOUR } from '../../src/app/core/dates/durations';
import type { AutoAssignment, Duty } from '../../src/app/duties/duty-repository';
import type { Membership } from '../../src/app/roster/membership';
import type { TeamEvent } from '../../src/app/schedule/event';
import { isPast } from '../../src/app/schedule/event-dates';
import { TeamFeatures } from '../../src/app/team/features/team-features';
import { answerKey } from '../attendance/answers';
import type { Club, TeamFile } from '../club';
import { playersOf } from '../roster/member-history';
import { isInGroups } from '../roster/classes';
import { liesIn } from '../team/positions-and-seasons';

export const BROUGHT = 1;
export const FORGOT = 2;

/** Who brings what to which event, all by their ids. */
export interface Assignment {
  id: number;
  event: number;
  member: number;
  duty: number;
  status?: typeof BROUGHT | typeof FORGOT;
  isAutomatic?: boolean;
  /** An automatic one that someone took back is remembered, or it would be made again at once. */
  isTakenBack?: boolean;
}

type File = TeamFile & { club: Club };

const HOURS = { hours: 1, days: 24, weeks: 7 * 24 };

export const hasFeature = ({ features }: TeamFile, feature: string): boolean =>
  features.some(({ name, value }) => name === feature && value);

/** Those who have answered "in": only they bring anything. */
export const comingTo = (file: TeamFile, event: TeamEvent): Membership[] =>
  playersOf(file).filter((member) => file.answers.get(answerKey(event, member))?.status === 'in');

/** An event's assignments as they stand now, with those that the service owes it by now. */
export function assignmentsOf(file: File, event: TeamEvent): Assignment[] {
  if (hasFeature(file, TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT)) {
    for (const duty of file.duties) assignAutomatically(file, event, duty);
  }
  return madeFor(file, event).filter(({ isTakenBack }) => !isTakenBack);
}

export function assign(file: File, event: TeamEvent, member: Membership, duty: Duty): Assignment {
  const assignment = { id: file.club.nextId(), event: event.id, member: member.id, duty: duty.id };
  file.dutyAssignments.push(assignment);
  return assignment;
}

function madeFor(file: TeamFile, event: TeamEvent): Assignment[] {
  const coming = new Set(comingTo(file, event).map(({ id }) => id));
  return file.dutyAssignments.filter(
    (one) => one.event === event.id && coming.has(one.member) && file.duties.some(({ id }) => id === one.duty),
  );
}

/** Those whose turn it has been least often come first, and of them those with the least to carry. */
function assignAutomatically(file: File, event: TeamEvent, duty: Duty): void {
  const setting = file.dutySettings.get(duty.id)?.autoAssignment;
  if (!setting?.is_enabled || !isDue(file, event, setting)) return;
  const ofEvent = madeFor(file, event);
  const made = ofEvent.filter((one) => one.duty === duty.id);
  const everMade = file.dutyAssignments.filter((one) => one.duty === duty.id && !one.isTakenBack);
  const turns = (among: Assignment[], { id }: Membership) => among.filter(({ member }) => member === id).length;
  const next = comingTo(file, event)
    .filter((member) => isInGroups(member, setting.player_groups ?? []) && turns(made, member) === 0)
    .sort((a, b) => turns(everMade, a) - turns(everMade, b) || turns(ofEvent, a) - turns(ofEvent, b))
    .slice(0, Math.max(0, Number(setting.max_assignments) - made.length));
  for (const member of next) assign(file, event, member, duty).isAutomatic = true;
}

function isDue({ seasons, team }: TeamFile, { start_time }: TeamEvent, setting: AutoAssignment): boolean {
  const hours = Number(setting.assignment_interval) * HOURS[setting.assignment_interval_units ?? 'days'];
  const season = seasons.find(({ id }) => id === setting.season_id);
  const isNear = !isPast(start_time) && Date.parse(start_time) - hours * HOUR <= Date.now();
  return isNear && (!season || liesIn(season, team)(start_time));
}
