/**
 * Lists the fixed options for a team's ability, gender and age groups, as pairs of a value and the
 * name to show.
 */
export interface Choice {
  value: string;
  name: string;
}

/**
 * For options whose value and shown name are the same.
 */
const named = (...names: string[]): Choice[] => names.map((name) => ({ value: name, name }));

export const abilities: Choice[] = [{ value: 'any', name: 'All Abilities' }, ...named('Recreational', 'Competitive')];

export const genders: Choice[] = [...named("Men's", "Women's"), { value: 'Co-ed', name: 'Co-Ed' }];

export const ageGroups: Choice[] = named('Youth', 'Adult', 'Senior');

/** For sports that the training library has no divisions for. */
export const youthAgeGroups: Choice[] = Array.from({ length: 14 }, (_, index) => index + 5).map((age) => ({
  value: `U-${age}`,
  name: `Under ${age}`,
}));
