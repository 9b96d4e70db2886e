/*
 * Runs the item form against a simulated network and checks the requests it sends, in which order
 * and with which bodies. Between them the tests cover creating an item, saving while a setting is
 * unreadable, and merging edits with what the service holds by then. Requests are answered by
 * hand, so each answer has to be given at the point where the form is waiting for it.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { ToastService } from '../../core/toasts/toast-service';
import { TeamFeatures } from '../../team/features/team-features';
import { DutyChoices } from './duty-choices';
import { TeamRefreshmentsGearItemForm } from './team-refreshments-gear-item-form';

const ITEMS = 'teams/herons/refreshments_and_gear';
/**
 * The 5 is the id of the water item below. For a new item it is known only from the answer to the
 * first request.
 */
const AUTO = `${ITEMS}/5/auto-assignment-configuration`;
const VOLUNTEERS = `${ITEMS}/5/player-selection-configuration`;

describe('TeamRefreshmentsGearItemForm', () => {
  const toast = vi.fn();
  // The extra field stands for data that the form has no control for. It has to come back
  // unchanged when the item is saved.
  const water = { id: 5, name: 'Water', description: 'Cold.', unknown: true };
  // An answer without created_at counts as not stored yet and is replaced by the defaults, so this
  // one needs the date to be taken as a real setting.
  const auto = { is_enabled: true, max_assignments: 2, assignment_interval: 3, created_at: '2026-01-01' };

  function open(item?: object): void {
    // The mock is shared by the tests, so calls from an earlier one would otherwise be counted.
    toast.mockClear();
    const features = [
      TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT,
      TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION,
    ];
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        provideTeam({ features, team: { notification_interval: 4, notification_unit: 'days' } }),
        DutyChoices,
        { provide: ToastService, useValue: { toast } },
      ],
    });
    // Without an item the form starts in creating mode; with one it shows the item until Edit is
    // pressed.
    show(TeamRefreshmentsGearItemForm, { item });
  }

  it('creates the item and then its settings, and tells when these are refused', async () => {
    open();
    fill('Item Name', ' Water ');
    fill('Description', 'Cold.');
    press('Save');
    // The blanks typed around the name are gone from what is sent.
    expect(answer(`POST ${ITEMS}`, water)).toEqual({ name: 'Water', description: 'Cold.' });
    // Nothing was changed in the options, so the defaults are sent, with the interval of 4 days
    // taken from the team.
    expect(answer(`POST ${AUTO}`, auto)).toEqual({
      is_enabled: false,
      max_assignments: 1,
      assignment_interval: 4,
      assignment_interval_units: 'days',
      player_groups: [{ name: 'Full-Time' }],
    });
    refuse(`POST ${VOLUNTEERS}`, 400, 'Not now.');
    // A refused setting doesn't undo the item: the form is emptied for the next one, and the
    // failure is told in a toast instead.
    expect(field('Item Name').value).toBe('');
    const notice = 'The options of “Water” could not be saved. Not now.';
    await vi.waitFor(() => expect(toast).toHaveBeenCalledExactlyOnceWith(notice), { timeout: 5000 });
  });

  it('saves nothing over a setting that could not be read', () => {
    open(water);
    refuse(`GET ${AUTO}`, 500);
    // Unlike the 500 above, a 404 means that nothing is stored yet, so this setting can be saved
    // from its defaults.
    refuse(`GET ${VOLUNTEERS}`, 404);
    expect(textOf()).toContain('The options could not be loaded.');
    expect(textOf()).not.toContain('Manual Assignment');
    press('Edit');
    fill('Description', 'Very cold.');
    press('Save');
    answer(`GET ${ITEMS}`, [water]);
    answer(`GET ${VOLUNTEERS}`, {});
    // What matters is the request that is absent: the auto assignment that failed to load isn't
    // posted.
    expect(allSent()).toEqual([`POST ${ITEMS}/5`, `POST ${VOLUNTEERS}`]);
  });

  it('sends typed numbers as digits and groups no longer offered, but not what fails its check', async () => {
    const [fullTime, spare, coach] = [{ name: 'Full-Time' }, { name: 'Spare' }, { name: 'Coach' }];
    open(water);
    answer(`GET ${AUTO}`, { ...auto, player_groups: [fullTime, coach] });
    answer(`GET ${VOLUNTEERS}`, {});
    press('Edit');
    press('Show Options');
    // With its blank this has 17 characters, one more than a name may have.
    fill('Item Name', 'Seventeen letters');
    fill('# of Players', '03');
    fill('Before Event', '12');
    answer('GET teams/herons/player_groups', [fullTime, spare, coach]);
    await vi.waitFor(() => expect(textsOf('mat-select')).toContain('Full-Time'));
    document.querySelector<HTMLElement>('mat-select[formcontrolname=player_groups]')?.click();
    TestBed.tick();
    press('Spare');
    press('Save');
    answer(`GET ${ITEMS}`, [{ ...water, description: 'Hot.' }]);
    // The new description from the service is kept, as it wasn't edited here. The name is left out
    // because it failed its check; toEqual treats undefined like a missing field.
    expect(answer(`POST ${ITEMS}/5`, water)).toEqual({ ...water, description: 'Hot.', name: undefined });
    answer(`GET ${VOLUNTEERS}`, {});
    answer(`GET ${AUTO}`, { ...auto, player_groups: [fullTime, coach] });
    const request = sent(`POST ${AUTO}`);
    // “03” fails the pattern and isn't sent, while “12” goes out as the typed string. Coach has no
    // option in the select but is still among the groups.
    expect(request.request.body).toEqual({
      ...auto,
      max_assignments: undefined,
      assignment_interval: '12',
      player_groups: [fullTime, spare, coach],
    });
    refuse(request, 400, 'How many?');
    answer(`POST ${VOLUNTEERS}`, { is_enabled: false, max_selections: 1, created_at: '2026-01-01' });
    // The form stays open with the rejected input, and the failure is listed on the card, followed
    // by its status.
    expect([field('# of Players').value, textOf(document.querySelector('.failures'))]).toEqual(['03', 'How many?400']);
    expect(toast).not.toHaveBeenCalled();
  });
});
