/*
 * Tests the team's statistics through the screen and the network: each test shows the whole
 * component, answers its requests by hand and then looks at the texts or at what was sent.
 * Together they cover edits, deletions, searching, sorting, and how the chosen season affects the
 * list and the form. The order of the answers matters, since several tests change something while
 * a request is still open.
 */
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { Analytics } from '../../core/analytics/analytics';
import { DAY } from '../../core/dates/durations';
import { ToastService } from '../../core/toasts/toast-service';
import { Season } from '../../team/team';
import { TeamSeasonSelect } from '../team-season-select';
import { TeamStats } from './team-stats';

const STATS = 'teams/herons/team_stats';

describe('TeamStats', () => {
  const record = vi.fn();
  const wins = { id: 1, name: 'Wins' };
  // The value repeats the id, so a row can be recognised by its value. The date is midnight at
  // GMT-0500, which makes a mix-up of zones show up as another day or offset.
  const stat = (id: number) => ({ id, category: wins, value: `${id}`, date: '2024-03-10T05:00:00.000Z' });
  // Each statistic has its own tbody, so this index counts statistics.
  const row = (index: number) => document.querySelectorAll('tbody')[index];
  const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        provideUIRouter(),
        provideTeam(),
        TeamSeasonSelect,
        { provide: Analytics, useValue: { record } },
        { provide: ToastService, useValue: { toast: vi.fn() } },
      ],
    }),
  );

  // Leaves the history with the ids 1 to count, all on one date, and no request of the first load
  // open.
  function open(count: number): void {
    show(TeamStats);
    answer('GET teams/herons/team_stat_categories', [wins]);
    answer(
      `GET ${STATS}`,
      Array.from({ length: count }, (_, index) => stat(index + 1)),
    );
  }

  it('keeps an edit while rows go and pages turn, and reads no list for its save', () => {
    open(30);
    press('Edit', row(1));
    fill('Value', ' 40 ', row(1));
    // Once the first statistic is deleted, the edited one moves from row 1 to row 0, and turning
    // the page destroys and redraws it.
    press('Delete', row(0));
    answer(`DELETE ${STATS}/1`, {});
    press('Next');
    press('Previous');
    expect(field('Value', row(0)).value).toBe(' 40 ');

    press('Save', row(0));
    // A save first reads the one stored record and then posts the change; the spaces around 40 are
    // gone by then.
    answer(`GET ${STATS}/2`, stat(2));
    expect(answer(`POST ${STATS}/2`, { ...stat(2), value: '40' })).toEqual({ ...stat(2), value: '40', saving: true });
    expect(textsOf('td', row(0))).toEqual(['Wins', '40', 'Sun, Mar 10th, 2024', '']);
    expect(record).toHaveBeenLastCalledWith(
      'Stats: User updated a Team Stat',
      expect.objectContaining({
        'team token': 'herons',
        'stat value': '40',
        'event id': false,
        'post game report': false,
      }),
    );
    // Nothing else was requested, so the row was updated from the answer to its own save.
    expect(allSent()).toEqual([]);
  });

  it('sends no emptied value, stays in edit mode when refused, and reads the stored one on "Cancel"', () => {
    open(1);
    press('Edit');
    fill('Value', '', row(0));
    press('Save');
    answer(`GET ${STATS}/1`, stat(1));
    const request = sent(`POST ${STATS}/1`);
    // An emptied field becomes the kind's `noValue`, which is undefined for team statistics.
    expect(request.request.body.value).toBeUndefined();
    refuse(request, 400, 'A value, please.');
    expect(textsOf('.failures li')).toEqual(['A value, please.', '400']);

    press('Cancel');
    // The answer differs from both the old value and the entered one, which proves that the cell
    // shows what was read again.
    answer(`GET ${STATS}/1`, { ...stat(1), value: '9' });
    expect([textOf(document.querySelector('td.value')), textsOf('.failures li')]).toEqual(['9', []]);
  });

  it('says what was refused once its row is out of sight', () => {
    open(30);
    press('Delete');
    // The page turns before the refusal arrives, so the row can't show the reason and a toast has
    // to.
    press('Next');
    refuse(`DELETE ${STATS}/1`, 400, 'Not now.');
    expect(TestBed.inject(ToastService).toast).toHaveBeenLastCalledWith('The statistic could not be deleted. Not now.');
  });

  it('finds the rows that hold every word, dates in the team’s zone too', () => {
    open(30);
    // Capitals don't matter. "wins" and the offset match every row, while 27 occurs in no date and
    // so leaves only the statistic with that value.
    fill('Search', 'WINS gmt-0500 27');
    expect(textsOf('td.value')).toEqual(['27']);
  });

  it('reads the list of a season that was chosen during a save, rather than add the row to it', () => {
    open(1);
    press('Edit');
    press('Save');
    // Chosen while the save still waits for its first read. The season's list is read at once, and
    // again after the save, because the saved statistic may or may not belong to it.
    TestBed.inject(TeamSeasonSelect).selected.set({ id: 7, name: 'Fall' } as Season);
    TestBed.tick();
    answer(`GET ${STATS}/seasons/7`, []);
    answer(`GET ${STATS}/1`, stat(1));
    answer(`POST ${STATS}/1`, stat(1));
    answer(`GET ${STATS}/seasons/7`, []);
    expect(textOf()).toContain('Showing 0 to 0 of 0 Team Stats');
  });

  // The day picked is always today, so a season that ended yesterday excludes it, while one that
  // ends today or never does not.
  it.each([
    ['its last day', daysAgo(0), true],
    ['no day after its end', daysAgo(1), false],
    ['any later day when it has no end', null, true],
  ])('takes %s for a season that was chosen before the categories came', (_, end_date, isTaken) => {
    show(TeamStats);
    const season = { id: 7, name: 'Fall', start_date: daysAgo(90), end_date };
    // Set after the component is shown, as the form ignores the season it starts with, but before
    // the categories are answered, when its fields aren't drawn yet.
    TestBed.inject(TeamSeasonSelect).selected.set(season as Season);
    TestBed.tick();
    answer('GET teams/herons/team_stat_categories', [wins]);
    document.querySelector<HTMLElement>('mat-select')?.click();
    TestBed.tick();
    press('Wins');
    fill('Value', '3');
    press('Open calendar');
    document.querySelector<HTMLElement>('mat-calendar [aria-current=date]')?.click();
    TestBed.tick();
    press('Add Team Stat');
    // The button is pressed in all cases; only a complete form sends the request.
    expect(allSent().includes(`POST ${STATS}`)).toBe(isTaken);
  });

  it('sorts values as numbers, and keeps the history when its last row has gone', () => {
    open(10);
    press('Value');
    press('Value');
    // Sorted as text, 9 would stand before 10 here.
    expect(textsOf('td.value').slice(0, 2)).toEqual(['10', '9']);
    // Deleting always takes the top row, so the descending order makes the ids go from 10 to 1.
    for (let id = 10; id > 0; id--) {
      press('Delete');
      answer(`DELETE ${STATS}/${id}`, {});
    }
    expect(textOf()).toContain('Showing 0 to 0 of 0 Team Stats');
  });
});
