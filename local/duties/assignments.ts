import { HOUR } from '../../src/app/core/dates/durations';
import type { AutoAssignment, Duty, PlayerSelection } from '../../src/app/team/duty-repository';
import type { TeamEvent } from '../../src/app/team/events/event';
import { TeamFeatures } from '../../src/app/team/features/team-features';
import type { Membership } from '../../src/app/team/members/membership';
import { statusOf } from '../attendance/answers';
import type { Club, TeamFile } from '../club';
import { isInGroups } from '../roster/classes';
import { playersOf } from '../roster/member-history';
import { inOrder } from '../schedule/events';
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
  /** Kept when someone takes back an automatic assignment. Otherwise it would be made again at once. */
  isTakenBack?: boolean;
}

/** How the service assigns a duty, as far as a manager has set that. */
export interface DutySettings {
  autoAssignment?: AutoAssignment;
  playerSelection?: PlayerSelection;
  /** Up to when assignments have been made. */
  assignedUntil?: number;
}

type File = TeamFile & { club: Club };

const HOURS = { hours: 1, days: 24, weeks: 7 * 24 };

export const hasFeature = ({ features }: TeamFile, feature: string): boolean =>
  features.some(({ name, value }) => name === feature && value);

/** Members who have answered "in". Only they bring anything. */
export const comingTo = (file: TeamFile, event: TeamEvent): Membership[] =>
  playersOf(file).filter((member) => statusOf(file, event, member) === 'in');

export const assignmentsOf = (file: TeamFile, event: TeamEvent): Assignment[] =>
  madeFor(file, event).filter(({ isTakenBack }) => !isTakenBack);

/**
 * Makes all assignments that have become due since the last call, in the order of their events. Call it before
 * assignments are read: the result doesn't depend on who reads them, or when.
 */
export function assignWhatIsDue(file: File): void {
  const isOffered = hasFeature(file, TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT);
  for (const duty of file.duties) {
    const settings = file.dutySettings.get(duty.id);
    if (!settings?.autoAssignment?.is_enabled) continue;
    const { autoAssignment, assignedUntil = Date.now() } = settings;
    const due = isOffered ? file.events.filter((event) => isDue(file, event, autoAssignment, assignedUntil)) : [];
    for (const event of inOrder(due)) assignAutomatically(file, event, duty, autoAssignment);
    settings.assignedUntil = Date.now();
  }
}

export function assign(file: File, event: TeamEvent, member: Membership, duty: Duty): Assignment {
  const assignment = { id: file.club.nextId(), event: event.id, member: member.id, duty: duty.id };
  file.dutyAssignments.push(assignment);
  return assignment;
}

function madeFor(file: TeamFile, event: TeamEvent): Assignment[] {
  const made = file.dutyAssignments.filter(
    (one) => one.event === event.id && file.duties.some(({ id }) => id === one.duty),
  );
  if (made.length === 0) return made;
  const coming = new Set(comingTo(file, event).map(({ id }) => id));
  return made.filter(({ member }) => coming.has(member));
}

/** Members who have brought the least often come first, and of them those with the least to bring to this event. */
function assignAutomatically(file: File, event: TeamEvent, duty: Duty, setting: AutoAssignment): void {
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

function isDue(
  { seasons, team }: TeamFile,
  { start_time }: TeamEvent,
  setting: AutoAssignment,
  since: number,
): boolean {
  const hours = Number(setting.assignment_interval) * HOURS[setting.assignment_interval_units ?? 'days'];
  const season = seasons.find(({ id }) => id === setting.season_id);
  const isNear = Date.parse(start_time) > since && Date.parse(start_time) - hours * HOUR <= Date.now();
  return isNear && (!season || liesIn(season, team)(start_time));
}
