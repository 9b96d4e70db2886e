/*
 * Drives the whole positions screen through its fields and buttons, with the network played by the
 * tests. A test types, then answers or refuses the requests in the order in which the screen makes
 * them, and checks the sent bodies and what is shown. That order matters: an edit first reads the
 * stored position and then posts, and the next edit starts after that.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { UnsavedEdits } from '../../core/saving/unsaved-edits';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamStore } from '../team-store';
import { TeamPositions } from './team-positions';

/**
 * The number at the end is the `id` of `wing` below.
 */
const WING = 'teams/herons/positions/2';

describe('TeamPositions', () => {
  // The tests share this spy and don't reset it here, so they look only at its last call.
  const toast = vi.fn();
  const wing = { id: 2, name: 'Wing', min_players: 2, max_players: 4 };
  // The form for a new position has a field labelled "Position", too, so searches for a cell are
  // limited to the table body.
  const row = () => document.querySelector('tbody') ?? document;

  // `fill` alone leaves a cell in the state of being typed in. The blur makes it send, and the
  // tick lets effects run before the next check.
  function edit(label: string, text: string): void {
    fill(label, text, row());
    field(label, row()).dispatchEvent(new Event('blur'));
    TestBed.tick();
  }

  function open() {
    TestBed.configureTestingModule({
      providers: [provideService(), provideTeam({ positions: [wing] }), { provide: ToastService, useValue: { toast } }],
    });
    return show(TeamPositions);
  }

  it('saves changed cells one after another, and leaves alone what is being typed', () => {
    open();
    // Trimmed, this equals the stored name, so no request may follow.
    edit('Position', ' Wing ');
    expect(allSent()).toEqual([]);
    edit('Position', 'Winger');
    edit('Min. Players', '');
    fill('Max. Players', '1', row());
    // Someone else has raised the maximum from 4 to 5 meanwhile. The first post must carry their 5
    // along with the new name.
    const theirs = { ...wing, max_players: 5 };
    answer(`GET ${WING}`, theirs);
    expect(answer(`POST ${WING}`, { ...theirs, name: 'Winger' })).toEqual({ ...theirs, name: 'Winger' });
    const stored = { ...theirs, name: 'Winger', min_players: null };
    answer(`GET ${WING}`, { ...theirs, name: 'Winger' });
    // An emptied cell is sent as '', while the service stores null.
    expect(answer(`POST ${WING}`, stored)).toEqual({ ...stored, min_players: '' });
    // The stored maximum is 5 by now, but the cell hasn't been left, so the typed text stays.
    expect(field('Max. Players').value).toBe('1');
  });

  it('shows what is stored after a refusal, and why', () => {
    open();
    edit('Position', 'Goalie');
    answer(`GET ${WING}`, wing);
    refuse(`POST ${WING}`, 422, 'Taken.');
    answer(`GET ${WING}`, { ...wing, name: 'Flank' });
    expect(toast).toHaveBeenLastCalledWith('Flank could not be saved.');
    expect([field('Position', row()).value, textsOf('.failures li')]).toEqual(['Flank', ['Taken.', '422']]);
  });

  // The third case types the old name again. It equals the last known text but must still be sent,
  // as the refused change may have been stored.
  it.each([
    ['it goes again when asked to', 'Goalie', () => press('Try again')],
    ['it goes again before a sign-out', 'Goalie', () => void TestBed.inject(UnsavedEdits).flush()],
    ['the old one can be set back', 'Wing', () => edit('Position', 'Wing')],
  ])('keeps the text when nobody knows what is stored, and %s', (_, name, correct) => {
    open();
    // The failed rereading makes `reread` call `reload`, which is silenced so that it plays no
    // part here.
    vi.spyOn(TestBed.inject(TeamStore).positions, 'reload').mockReturnValue();
    edit('Position', 'Goalie');
    answer(`GET ${WING}`, wing);
    refuse(`POST ${WING}`, 503);
    refuse(`GET ${WING}`, 503);
    expect(toast).toHaveBeenLastCalledWith('Goalie could not be saved.');
    expect(field('Position', row()).value).toBe('Goalie');

    correct();
    // The service turns out to have stored 'Goalie' after all, so going back to 'Wing' is a real
    // change.
    answer(`GET ${WING}`, { ...wing, name: 'Goalie' });
    expect(answer(`POST ${WING}`, { ...wing, name })).toEqual({ ...wing, name });
    expect([field('Position', row()).value, textsOf('.failures li'), textsOf('tbody button')]).toEqual([
      name,
      [],
      ['Remove'],
    ]);
  });

  it('saves a cell that goes with its screen', () => {
    const screen = open();
    // There is no blur here: closing the screen has to send the text by itself.
    fill('Max. Players', '6', row());
    screen.destroy();
    answer(`GET ${WING}`, wing);
    // Cells send their text as it is, so the maximum is '6' and not 6.
    expect(answer(`POST ${WING}`, wing)).toEqual({ ...wing, max_players: '6' });
  });

  it('adds a position with only the counts that were touched', () => {
    open();
    fill('Position', ' Goalie ');
    fill('Maximum Players', '2');
    press('Add');
    expect(answer('POST teams/herons/positions', { id: 3, name: 'Goalie' })).toEqual({
      name: 'Goalie',
      max_players: 2,
    });
    // The name is empty again without its "required" error, and the new position has a table body
    // beside that of 'Wing'.
    expect([field('Position').value, textsOf('mat-error'), textsOf('tbody').length]).toEqual(['', [], 2]);
  });
});
