/*
 * Checks what columns sort by and which texts the search sees, by overriding single fields of one
 * member.
 */
import { aMember } from '../../../testing/team';
import { Membership } from '../../team/members/membership';
import { ColumnName, rosterColumns, searchText } from './roster-columns';

const avery = aMember(1, 'Avery');

describe('the columns of the roster', () => {
  // An empty jersey counts as 0 and one that starts with a letter as -1, so 'A5' sorts before it.
  // A missing rating counts as 6 and so comes after a 3.
  it.each<[ColumnName, Partial<Membership>, string | number]>([
    ['jersey', { player_jersey_number: '' }, 0],
    ['jersey', { player_jersey_number: '5A' }, 5],
    ['jersey', { player_jersey_number: 'A5' }, -1],
    ['rating', { rating: 3 }, 3],
    ['rating', { rating: null }, 6],
    ['manager', { is_manager: true }, 1],
  ])('sort by %s: %o as %s', (column, membership, value) => {
    const { order } = rosterColumns.find(({ name }) => name === column) ?? {};
    expect(order?.({ ...avery, ...membership })).toBe(value);
  });

  it('are searched for what they show: a coach has no jersey', () => {
    const numbered = { ...avery, player_jersey_number: '12' };
    // The jersey and class texts are neighbours, joined by a space. With status 4 the jersey text
    // becomes '-'.
    expect(searchText(numbered, rosterColumns)).toContain('12 Full-time');
    expect(searchText({ ...numbered, status: 4 }, rosterColumns)).not.toContain('12');
  });
});
