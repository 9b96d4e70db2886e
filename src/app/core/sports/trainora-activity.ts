/** An age division of a sport in the training library. */
export interface TrainoraDivision {
  id: number;
  name: string | null;
  short_name: string;
  order_number: number;
  has_practice_plans?: boolean;
  is_youth_division?: boolean;
  /** The division offers alerts about new content. */
  has_subscription?: boolean;
}

/** A sport of the training library. */
export interface TrainoraActivity {
  name: string;
  short_name: string;
  order_number?: number;
  has_practice_plans?: boolean;
  has_skill_videos?: boolean;
  has_animated_drills?: boolean;
  /** The sport offers alerts about new content, during its season. */
  has_subscriptions?: boolean;
  season_starts_on?: string | null;
  season_ends_on?: string | null;
  trainora_divisions: TrainoraDivision[];
}

/** Sorts sports or divisions for display. Those with the same number keep the service's order. */
export const inOrder = <T extends { order_number?: number }>(list: T[]): T[] =>
  list.toSorted((one, other) => (one.order_number ?? 0) - (other.order_number ?? 0));

export const divisionsWithPlans = ({ trainora_divisions }: TrainoraActivity): TrainoraDivision[] =>
  inOrder(trainora_divisions.filter(({ has_practice_plans }) => has_practice_plans));

/** The library's names for two sports, by the names that teams use. */
const shortNames: Record<string, string> = { 'Ice Hockey': 'hockey', 'Football ( Soccer )': 'soccer' };

/** Finds the library's sport for a team's sport, which can be any text. */
export function findTrainoraActivityFromString(
  activities: TrainoraActivity[],
  text = '',
): TrainoraActivity | undefined {
  return activities.find(({ name, short_name }) => [shortNames[text], text].includes(short_name) || text === name);
}

/** Finds the division for a team's youth level. Older teams have it as "U-10" or "Peewee", newer ones as an id. */
export function findTrainoraDivisionFromLegacyYouthAgeGroup(
  { short_name, trainora_divisions: divisions }: TrainoraActivity,
  level: string | number | null | undefined,
): TrainoraDivision | undefined {
  if (!level) return undefined;
  const id = Number(level);
  if (!Number.isNaN(id)) return divisions.find((division) => division.id === Math.trunc(id));
  const text = String(level);
  if (short_name === 'hockey') return divisions.find(({ name }) => name?.includes(text));
  return divisions.find(({ name }) => `u${name?.split('/')[1]}` === text.replace('-', '').toLowerCase());
}
