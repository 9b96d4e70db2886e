/*
 * Drives the seasons page through its fields and buttons and answers its requests one by one, in
 * the order in which the page sends them. The first test takes a stored season through a refused
 * save, a refused removal and a save that works; the second adds a season to a list that failed to
 * load.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { DayField } from '../../core/dates/day-field';
import { TeamSeasons } from './team-seasons';

const SEASONS = 'teams/herons/seasons';

describe('TeamSeasons', () => {
  const fall = { id: 3, name: 'Fall', start_date: '2018-09-01T04:00:00.000Z', end_date: '2018-09-01T04:00:00.000Z' };
  const row = (name: string) => document.querySelector(`form[aria-label="${name}"]`) as Element;

  function open() {
    TestBed.configureTestingModule({
      providers: [provideService(), provideTeam({ team: { time_zone: 'America/Toronto' } })],
    });
    return show(TeamSeasons);
  }

  it('keeps what was entered after a refusal, and the row of a season that stays', () => {
    open();
    // This end lies within the day. The save must send it as the start of that day in Toronto,
    // 04:00 UTC, as in `fall`.
    const stored = { ...fall, end_date: '2018-09-01T19:30:00-04:00', version: 2 };
    answer(`GET ${SEASONS}`, [stored]);
    fill('Season Name', ' Autumn ', row('Fall'));
    press('Save');
    // A save asks for the newest list first and posts only after that answer.
    answer(`GET ${SEASONS}`, [stored]);
    refuse(`POST ${SEASONS}/3`, 422, 'Taken.');
    expect(textsOf('.failures li')).toEqual(['Taken.']);
    press('Delete');
    refuse(`DELETE ${SEASONS}/3`, 422, 'In use.');
    expect(textsOf('.failures li')).toEqual(['In use.']);
    press('Save');
    answer(`GET ${SEASONS}`, [{ ...stored, version: 3 }]);
    // The request carries version 3 from the newest list, not the 2 that the row was opened with,
    // and the name without its spaces.
    expect(answer(`POST ${SEASONS}/3`, fall)).toEqual({ ...fall, name: 'Autumn', version: 3 });
  });

  it('shows a new season although the list could not be loaded before', () => {
    const screen = open();
    refuse(`GET ${SEASONS}`);
    fill('Season Name', 'Fall');
    // Both fields get the same day, which is allowed: an end is only cleared if it is before the
    // start.
    for (const day of screen.debugElement.queryAll(By.directive(DayField))) {
      day.triggerEventHandler('picked', new Date(2018, 8, 1));
    }
    press('Add Season');
    answer(`POST ${SEASONS}`, fall);
    answer(`GET ${SEASONS}`, [fall]);
    expect(field('Season Name', row('Fall')).value).toBe('Fall');
  });
});
