/*
 * Tests the totals as they appear on the page, with requests answered by hand, and the figures of
 * tiles by direct calls. In the two page tests the order of steps matters: an answer has to follow
 * the action that sends its request, and later expectations build on the state left by earlier
 * ones.
 */
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { allSent, answer } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { fill, press, show, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { TeamFeatures } from '../../team/features/team-features';
import { tileFigure } from './format-total';
import { MembershipStatCategoryTotals } from './membership-stat-category-totals';
import { MembershipStatTotals } from './membership-stat-totals';

it('shows what a member achieved, also in a season, each time the button opens it', () => {
  TestBed.configureTestingModule({ providers: [provideService(), provideTeam({ features: [TeamFeatures.SEASONS] })] });
  show(MembershipStatTotals, { membership: 7 });

  press('Stats');
  answer('GET teams/herons/seasons', [{ id: 3, name: 'Winter' }]);
  answer('GET teams/herons/memberships/7/statTotals', { name: 'Avery', Goals: 1234, Average: '2.5', Left: null });
  // The name gets no row. The whole number has no decimals, the other has two, and null leaves its
  // cell empty.
  expect(textsOf('th, td')).toEqual(['Goals', '1,234', 'Average', '2.50', 'Left', '']);

  fill('Season', '3');
  answer('GET teams/herons/memberships/7/statTotals/seasons/3', { name: 'Avery', Goals: 2 });
  expect(textsOf('th, td')).toEqual(['Goals', '2']);

  // The same button now closes the section, after which no rows are found and no request is left
  // over.
  press('Stats');
  expect([textsOf('th, td'), allSent()]).toEqual([[], []]);
});

// Rounding -0.4 gives -0, whose sign is dropped. For averages, 0 over 0 values is NaN and 5 over
// null values is a division by 0, thus Infinity; both read 0.
it.each([
  [0, 12.5, 2, '13'],
  [0, -0.4, 1, '0'],
  [0, null, 0, '0'],
  [1, 7, 3, '2.33'],
  [1, 1234.5, 1, '1,234.50'],
  [1, 0, 0, '0'],
  [1, 5, null, '0'],
] as const)('shows on a tile of type %i the total %s of %s values as "%s"', (type, totalValue, totalCount, figure) => {
  const statCategory = { id: 1, name: 'Shots', abbreviation: 'S', type };
  expect(tileFigure({ statCategory, totalValue, totalCount })).toBe(figure);
});

/** A name that once lay over the whole page, as a link. */
const COVERING =
  '<a class="starting" href="/x"><h1 class="card"><b id="x">Zed</b></h1></a><img src="x"><script>x</script>';

it('gives each category a column, whatever its abbreviation, and sorts it by its numbers', () => {
  TestBed.configureTestingModule({ providers: [provideService(), provideUIRouter(), provideTeam()] });
  show(MembershipStatCategoryTotals);
  answer('GET teams/herons/membership_stat_categories', [
    { id: 1, abbreviation: 'G.A.' },
    { id: 2, abbreviation: 'constructor' },
  ]);
  answer('GET teams/herons/membership_stat_categories/totals', [
    { name: COVERING, GP: 12.7, 'G.A.': 1234 },
    { name: 'Avery', GP: null, 'G.A.': '2.5' },
  ]);
  // Rows start in the order of the plain names, so Avery precedes Zed although the latter's name
  // begins with markup. GP 12.7 is cut to 12, a null GP counts as 0, and constructor is 0 because
  // neither total has such a key of its own.
  expect(textsOf('tbody tr > *')).toEqual(['Avery', '0', '2.500', '0', 'Zed', '12', '1,234', '0']);
  expect(document.querySelector('tbody tr:last-child th div')?.innerHTML).toBe('<b>Zed</b>');
  // The first press sorts descending. As numbers 1234 comes before 2.5; compared as text, 2.5
  // would come first.
  press('G.A.');
  expect(textsOf('tbody th')).toEqual(['Zed', 'Avery']);
});
