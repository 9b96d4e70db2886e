/** The names of the categories by their keys in addresses, in the order in which they are offered. */
export const TrainoraMediaCategories: ReadonlyMap<string, string> = new Map([
  ['skill-videos', 'Skill Videos'],
  ['animated-drills', 'Animated Drills'],
]);

/**
 * One table serves all sports, so a key such as 'passing' has the same name everywhere. Each key
 * used in FILTERS needs an entry here, or its filter is offered without a name.
 */
const TrainoraMediaCategoryFilters: ReadonlyMap<string, string> = new Map([
  ['ballcontrol', 'Ball Control'],
  ['defensiveskills', 'Defensive Skills'],
  ['flowdrills', 'Flow Drills'],
  ['games', 'Games'],
  ['goalkeeping', 'Goalkeeping'],
  ['goaltending', 'Goaltending'],
  ['passing', 'Passing'],
  ['physical-literacy', 'Physical Literacy'],
  ['positioning', 'Positioning'],
  ['powerskating', 'Power Skating'],
  ['puckcontrol', 'Puck Control'],
  ['puckhandling', 'Puck Handling'],
  ['shooting', 'Shooting'],
  ['skating', 'Skating'],
  ['tactical-skills', 'Tactical Skills'],
  ['teamconcepts', 'Team Concepts'],
  ['technical-skills', 'Technical Skills'],
  ['warmups', 'Warmups'],
]);

/** The filters of each sport and category. The service doesn't send them. */
const FILTERS: Record<string, string[] | undefined> = {
  'hockey/skill-videos': ['powerskating', 'puckhandling', 'goaltending', 'teamconcepts'],
  'hockey/animated-drills': ['skating', 'puckcontrol', 'passing', 'shooting', 'flowdrills', 'positioning', 'games'],
  'soccer/skill-videos': ['physical-literacy', 'technical-skills', 'goalkeeping', 'tactical-skills'],
  'soccer/animated-drills': [
    'warmups',
    'ballcontrol',
    'passing',
    'shooting',
    'positioning',
    'defensiveskills',
    'goalkeeping',
    'games',
  ],
};

/**
 * A filter as it is offered: the key to look it up by and the name to show.
 */
export interface MediaFilter {
  key: string;
  name: string;
}

/**
 * An unknown key gives an empty text rather than undefined, so the result can be shown as it is.
 */
export const filterName = (key: string): string => TrainoraMediaCategoryFilters.get(key) ?? '';

/**
 * For 'soccer' and 'skill-videos' the lookup key is 'soccer/skill-videos', which gives four
 * filters, the first being 'physical-literacy' with the name 'Physical Literacy'. A pair without
 * an entry, such as one for 'lacrosse', gives an empty list. The order is that of the table, and
 * each call builds a new array.
 */
export const getFiltersByCategory = (activity: string, category: string): MediaFilter[] =>
  (FILTERS[`${activity}/${category}`] ?? []).map((key) => ({ key, name: filterName(key) }));
