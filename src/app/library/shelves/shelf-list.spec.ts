/*
 * Tests ShelfList together with PlanShelf and followDefault, against requests that each test
 * answers or refuses by hand. The helper open sets up the list for a division in the address and
 * returns the first request, the one for the saved default. From there the order of the answers
 * matters, because the list waits for the default before it turns to the divisions.
 */
import { BreakpointObserver } from '@angular/cdk/layout';
import { TestBed } from '@angular/core/testing';
import { StateService, Transition, provideUIRouter } from '@uirouter/angular';
import { of } from 'rxjs';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { press, show, textOf, textsOf } from '../../../testing/screen';
import { CurrentUser } from '../../identity/current-user';
import { PlanShelf } from './plan-shelf';
import { Shelf } from './shelf';
import { ShelfList } from './shelf-list';

const DEFAULT = 'identity/self/trainora/hockey/default-division';
const SPORT = 'GET trainora/activities/hockey';
const PLANS = 'GET trainora/library/practice-plans/hockey/atom';

const division = (name: string, order_number: number, has_practice_plans: boolean) => ({
  name,
  short_name: name.toLowerCase(),
  order_number,
  has_practice_plans,
});

/**
 * An empty division stands for an address that names none.
 */
function open(division: string) {
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      provideUIRouter({ states: [{ name: 'register', url: '/register' }], deferInitialRender: true }),
      { provide: Transition, useValue: { params: () => ({ activity: 'hockey', division }) } },
      { provide: Shelf, useClass: PlanShelf },
      { provide: BreakpointObserver, useValue: { observe: () => of({ matches: true }) } },
    ],
  });
  // The list is shown only after this, so that the person counts as signed in from the start.
  vi.spyOn(TestBed.inject(CurrentUser), 'isAuthenticated').mockResolvedValue(true);
  show(ShelfList);
  return vi.waitFor(() => sent(`GET ${DEFAULT}`));
}

describe('A list of plans', () => {
  it('asks among the divisions that have plans, and opens the answer although it was not stored', async () => {
    answer(await open(''), { id: 4, division: '' });
    // Replaced because the router here knows only the state 'register', not the list's own.
    const go = vi.spyOn(TestBed.inject(StateService), 'go').mockImplementation(vi.fn());
    answer(SPORT, {
      trainora_divisions: [division('Atom', 3, true), division('Tyke', 1, false), division('Novice', 2, true)],
    });
    // Tyke has no plans and is left out; Novice, with order number 2, comes before Atom with 3.
    await vi.waitFor(() => expect(textsOf('mat-radio-button')).toEqual(['Novice', 'Atom']));
    // Nothing was chosen, so the answer is the first choice, which the dialog preselects.
    press('Ok');
    const saving = sent(`POST ${DEFAULT}`);
    refuse(saving);
    // The record keeps its id of 4; only the division changes.
    expect(saving.request.body).toEqual({ id: 4, division: 'novice' });
    expect(go).toHaveBeenCalledExactlyOnceWith(expect.any(String), { division: 'novice' }, { location: 'replace' });
  });

  it('tells what could not be loaded, and is empty where there is nothing to ask', async () => {
    refuse(await open(''), 409);
    refuse(SPORT);
    // This press repeats the request for the default, the next one that for the sport.
    press('Try again');
    answer(await vi.waitFor(() => sent(`GET ${DEFAULT}`)), { division: '' });
    press('Try again');
    answer(SPORT, { name: 'Hockey', trainora_divisions: null });
    expect(textOf()).toContain('There are currently no practice plans currently available.');
    expect(document.querySelector('mat-dialog-container')).toBeNull();
  });

  it('shows all of a long and untidy list, and saves no default over one that it could not read', async () => {
    refuse(await open('atom'), 409);
    const plans = Array.from({ length: 40 }, (_, src_id) => ({
      src_id,
      description_plain: src_id ? null : 'x'.repeat(200),
    }));
    answer(PLANS, plans);
    // The list takes its items through inPortions, so the 40 rows need not be there at once.
    await vi.waitFor(() => expect(textsOf('li')).toHaveLength(40), { timeout: 20_000 });
    // Of 200 characters 185 remain, followed by dots; a description of null leaves just the dots.
    expect(textsOf('li a').slice(0, 2)).toEqual([`${'x'.repeat(185)}...`, '...']);
    // No POST is among the requests, although 'atom' is shown and no default could be read.
    expect(allSent()).toEqual([SPORT]);
  });
});
