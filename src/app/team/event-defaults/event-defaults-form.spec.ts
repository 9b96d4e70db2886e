/*
 * Tests the event defaults form through typed text, pressed buttons and answers given by hand. A
 * save takes several steps: the button, the question about future events, a fresh read of the
 * stored defaults, and only then the POST. The cases cover numbers out of limits, repeated
 * submitting, and the merging of typed values with those that others have stored.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { TeamStore } from '../team-store';
import { EventDefaultsForm } from './event-defaults-form';

const save = 'POST teams/herons/event_defaults';

describe('The form of a team’s event defaults', () => {
  function open(defaults: object) {
    TestBed.configureTestingModule({
      providers: [provideService(), provideTeam()],
    });
    show(EventDefaultsForm, { defaults });
  }

  // Walks through a save up to the open POST and returns that, so each test decides whether to
  // store or refuse it. `stored` is what the service holds at the time of saving, which may differ
  // from what the form was opened with.
  async function submit(reply: string, stored: object = { later: 'kept' }) {
    press('Save Event Defaults');
    press(reply);
    await vi.waitFor(() => answer('GET teams/herons/event_defaults', stored));
    return sent(save);
  }

  it('asks nothing while a number is out of its limits', () => {
    open({ reminder_interval: 2 });
    for (const [label, text] of [
      ['Event Reminder', '0'],
      ['Min Players', '-1'],
      ['Max Players', '2.5'],
    ]) {
      fill(label, text);
      press('Save Event Defaults');
      expect(textOf(), label).not.toContain('Update All Future Events?');
      // An empty number is valid, so the next round tests its own field alone.
      fill(label, '');
    }
  });

  it('asks once and saves once, however often Enter is pressed', async () => {
    open({});
    const enter = () => document.querySelector('form')?.requestSubmit();
    enter();
    const saving = await submit('No');
    // The POST is still open here, so this submit must neither ask nor send again.
    enter();
    TestBed.tick();
    await vi.waitFor(() => expect(textOf()).not.toContain('Update All Future Events?'));
    refuse(saving);
    expect(allSent()).toEqual([]);
  });

  it('sends the whole record back, and counts as changed until that is stored', async () => {
    const isChanged = () => document.querySelector('.ng-dirty') !== null;
    const defaults = { invite_interval: 3, invite_unit: 'moons', later: 'kept' };
    open(defaults);
    fill('Full-Time Invitation', '');
    fill('Min Players', '0');
    const refused = await submit('No', { ...defaults, invite_unit: 'days', max_players: 20 });
    // The emptied interval and the typed 0 win, and 20 comes from the service as nobody typed
    // there. The unit stays 'moons' although 'days' is stored, because it goes with the edited
    // interval.
    expect(refused.request.body).toMatchObject({
      invite_interval: null,
      invite_unit: 'moons',
      min_players: 0,
      max_players: 20,
      later: 'kept',
      propagate: false,
    });
    refuse(refused, 409, 'Not today');
    expect([textsOf('li'), isChanged()]).toEqual([['Not today', '409'], true]);

    const stored = await submit('Yes, update all events');
    expect(stored.request.body).toMatchObject({ invite_interval: null, min_players: 0, propagate: true });
    const refresh = vi.spyOn(TestBed.inject(TeamStore), 'refreshTeam');
    // Typed while the save is under way, so the answer must not overwrite it and the next save
    // must send 5.
    fill('Min Players', '5');
    answer(stored, { ...defaults, reminder_interval: 9 });
    expect(textsOf('li')).toEqual([]);
    expect(refresh).toHaveBeenCalledOnce();
    // The form now knows 9 and the service holds 12. The untouched field takes the 12.
    const next = await submit('No', { ...defaults, reminder_interval: 12 });
    expect(next.request.body).toMatchObject({ min_players: 5, reminder_interval: 12 });
    expect(isChanged()).toBe(true);
    // An empty answer counts as stored just as it was sent.
    answer(next, {});
    expect(isChanged()).toBe(false);
  });
});
