/*
 * Checks how a team's own wording for its sport and level is matched to the library's records. The
 * `sport` helper builds those records, and the tables of cases pair loose input with the expected
 * result or none.
 */
import {
  TrainoraActivity,
  findTrainoraActivityFromString,
  findTrainoraDivisionFromLegacyYouthAgeGroup,
} from './trainora-activity';

const sport = (name: string, short_name: string, ...divisions: (string | null)[]): TrainoraActivity => ({
  name,
  short_name,
  trainora_divisions: divisions.map((division, index) => ({
    id: index + 1,
    name: division,
    short_name: '',
    order_number: index,
  })),
});
/**
 * The order matters: a search for the text 'Peewee' stops at 'Minor Peewee', while the id 3 leads
 * to 'Peewee' itself.
 */
const hockey = sport('Hockey', 'hockey', 'Atom', 'Minor Peewee', 'Peewee', null);
/**
 * The part after the slash counts: 'U-10' becomes 'u10' and fits 'U9/10', but 'U-9' fits nothing.
 */
const soccer = sport('Soccer', 'soccer', 'U7/8', 'U9/10', null);

describe('The training library', () => {
  it.each([
    ['Ice Hockey', hockey],
    ['Football ( Soccer )', soccer],
    ['soccer', soccer],
    ['Hockey', hockey],
    ['Golf', undefined],
    ['', undefined],
    [undefined, undefined],
  ])('knows the sport of a team that plays %s', (text, expected) => {
    expect(findTrainoraActivityFromString([hockey, soccer], text)).toBe(expected);
  });

  it.each([
    [hockey, 'Peewee', 'Minor Peewee'],
    [hockey, 'Bantam', undefined],
    [hockey, 3, 'Peewee'],
    [hockey, '3', 'Peewee'],
    [soccer, 'U-10', 'U9/10'],
    [soccer, 'U-9', undefined],
    [soccer, null, undefined],
    [soccer, '', undefined],
  ])('finds in %o the division for the level %s', (activity, level, expected) => {
    expect(findTrainoraDivisionFromLegacyYouthAgeGroup(activity, level)?.name).toBe(expected);
  });
});
