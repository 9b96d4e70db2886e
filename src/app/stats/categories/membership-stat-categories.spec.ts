/*
 * Works the players' category page through its fields and buttons and answers its requests by
 * hand, which lets the test act between a request and its answer.
 */
import { TestBed } from '@angular/core/testing';
import { answer } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { ToastService } from '../../core/toasts/toast-service';
import { MembershipStatCategories } from './membership-stat-categories';

const CATEGORIES = 'teams/herons/membership_stat_categories';

it('clears only the form that was sent, and saves a new category at its own address', () => {
  const goals = { id: 4, name: 'Goals', abbreviation: 'G', type: 0, list_order: 1, positions: [] };
  TestBed.configureTestingModule({
    providers: [provideService(), provideTeam(), { provide: ToastService, useValue: { toast: vi.fn() } }],
  });
  show(MembershipStatCategories);
  answer(`GET ${CATEGORIES}`, []);

  fill('Category Name', 'Goals');
  fill('Abbreviation', 'G');
  press('Add');
  // Typed before the POST is answered, so that answer must leave this newer entry alone.
  fill('Category Name', 'Assists');
  expect(answer(`POST ${CATEGORIES}`, goals)).toEqual({
    name: 'Goals',
    abbreviation: 'G',
    type: 0,
    positions: [],
    saving: true,
  });
  expect(field('Category Name').value).toBe('Assists');

  fill('Order', '2');
  press('Save');
  expect(field('Order').closest<HTMLElement>('.field-line')?.inert, 'locked meanwhile').toBe(true);
  // The row now has another name in the list, although the form was opened with Goals. The save
  // below keeps Tallies from here and takes just the order from the form.
  answer(`GET ${CATEGORIES}`, [{ ...goals, name: 'Tallies' }]);
  // The order is the string '2' because its field is a plain text input.
  expect(answer(`POST ${CATEGORIES}/4`, goals)).toEqual({
    ...goals,
    name: 'Tallies',
    list_order: '2',
    saving: true,
  });
});
