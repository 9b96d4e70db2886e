/*
 * Describes the sports of the library with their divisions, and finds the sport that a path names.
 * The list is built once, on loading, and partly from the example plans, which decide which
 * divisions are marked as having practice plans.
 */
import type { TrainoraActivity, TrainoraDivision } from '../../src/app/core/sports/trainora-activity';
import { refuse } from '../refusal';
import type { Call } from '../service';
import { examplePlans } from './example/plans';

/** Youth divisions first, in their order, then those for everyone else. */
function divisions(firstId: number, youth: string[], alerts: boolean): TrainoraDivision[] {
  // Ids count up from `firstId`, so the ranges of the sports must not meet: hockey has 8 divisions
  // and takes 11 to 18, soccer 31 to 39, lacrosse 51 to 55.
  return [...youth, 'Adult', 'Pro Tips'].map((name, index) => {
    // "U5/6" becomes "u5-6", and "Pro Tips" is the exception to the hyphen. Plans name their
    // division in this form, and the comparison below depends on it.
    const short_name = name === 'Pro Tips' ? 'protips' : name.toLowerCase().replaceAll(/\W+/g, '-');
    return {
      id: firstId + index,
      name,
      short_name,
      order_number: index + 1,
      has_practice_plans: examplePlans.some(({ division }) => division === short_name),
      is_youth_division: index < youth.length,
      has_subscription: alerts && name !== 'Adult',
    };
  });
}

const hasEverything = {
  has_practice_plans: true,
  has_skill_videos: true,
  has_animated_drills: true,
  has_subscriptions: true,
};
/**
 * Read once, so the season stays the same until the program starts again. A start in 2030 gives
 * September 2030 to March 2031.
 */
const year = new Date().getFullYear();

/** The sports of the training library. */
export const contentSports: TrainoraActivity[] = [
  {
    name: 'Hockey',
    short_name: 'hockey',
    order_number: 1,
    ...hasEverything,
    season_starts_on: `${year}-09-01T00:00:00+00:00`,
    season_ends_on: `${year + 1}-03-31T00:00:00+00:00`,
    trainora_divisions: divisions(11, ['Initiation', 'Novice', 'Atom', 'Peewee', 'Bantam', 'Midget'], true),
  },
  {
    name: 'Soccer',
    short_name: 'soccer',
    order_number: 2,
    ...hasEverything,
    trainora_divisions: divisions(31, ['U5/6', 'U7/8', 'U9/10', 'U11/12', 'U13/14', 'U15/16', 'U17/18'], true),
  },
  {
    name: 'Lacrosse',
    short_name: 'lacrosse',
    order_number: 3,
    trainora_divisions: divisions(51, ['U10', 'U12', 'U14'], false),
  },
];

export function sportOf({ params }: Pick<Call, 'params'>): TrainoraActivity {
  const sport = contentSports.find(({ short_name }) => short_name === params['activity']);
  if (!sport) throw refuse(404, 'There is no such sport.');
  return sport;
}
