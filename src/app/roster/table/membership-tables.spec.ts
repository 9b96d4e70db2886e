/*
 * Runs the two roster tables against a faked network: a test answers or refuses the requests,
 * presses buttons or announces application events, and then compares the names in each table. The
 * store is the real one, so these tests cover how loaded lists, saved members and announcements
 * are merged. Each test has to deal with the requests it causes, because the check after it
 * expects none to be left.
 */
import { TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { press, show, textOf, textsOf } from '../../../testing/screen';
import { aMember, provideTeam } from '../../../testing/team';
import { ApplicationEvents } from '../../core/events/application-events';
import { RosterMember } from '../roster-member';
import { RosterStore } from '../roster-store';
import { MembershipTables } from './membership-tables';

const url = 'teams/herons/memberships';

const [active, inactive] = [`GET ${url}`, `GET ${url}/inactive`];

describe('MembershipTables', () => {
  const table = (name: string) => document.querySelector(`[role=table][aria-label="${name}"]`);
  // Member rows are told from the header row by their `aria-label`, which the header lacks. A
  // table that isn't on the screen gives an empty list.
  const rowsOf = (name: string) => [...(table(name)?.querySelectorAll('[role=row][aria-label]') ?? [])];
  const namesOf = (name: string) => rowsOf(name).map((row) => row.ariaLabel);

  beforeEach(() => {
    // At 1200 pixels even the columns that need 960 have room, so the member's buttons are in the
    // row itself and not in the list below it.
    vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(1200);

    TestBed.configureTestingModule({
      providers: [provideService(), RosterStore, provideTeam()],
    });
    show(MembershipTables);
  });
  afterEach(() => {
    expect(allSent()).toEqual([]);
    vi.restoreAllMocks();
  });

  it('changes the member whose button was pressed, wherever the rows are by then', async () => {
    answer(active, [aMember(2, 'Bo'), aMember(3, 'Cleo')]);
    answer(inactive, [aMember(4, 'Dee', { status: 0 })]);
    // The first row is Bo's now. Abe, who is announced next, sorts before him, so by the time of
    // the answer the first row is Abe's and the save must still go to member 2.
    press('Deactivate', rowsOf('Active Players')[0]);
    TestBed.inject(ApplicationEvents).announce('qz.team.membership.added', {
      team: 'herons',
      membership: aMember(1, 'Abe'),
    });
    TestBed.tick();
    expect(namesOf('Active Players')).toEqual(['Abe', 'Bo', 'Cleo']);
    press('Yes, Deactivate Player');
    // The request follows the closing of the question, not the press itself, so the test has to
    // wait for it.
    const save = await vi.waitFor(() => sent(`POST ${url}/2`));
    expect(save.request.body).toEqual({ ...aMember(2, 'Bo', { status: 0 }), saving: true });
    answer(save, { ...aMember(2, 'Bo', { status: 0 }), version: 2 });
    expect([namesOf('Active Players'), namesOf('Inactive Players')]).toEqual([
      ['Abe', 'Cleo'],
      ['Bo', 'Dee'],
    ]);
  });

  it('offers no class that would take a member off the roster without a question', () => {
    answer(active, [aMember(2, 'Bo')]);
    answer(inactive, []);
    expect(textsOf('select[aria-label=Class] option')).toEqual(['Full-time', 'Spare', 'Coach']);
  });

  // The announcement for `herons` cancels the open request and sends a new one. The one for
  // `ravens` concerns another team. The inactive list isn't read again, so its single answer is
  // enough.
  it('reads the roster again when many were added, even while it is still on its way', () => {
    const events = TestBed.inject(ApplicationEvents);
    answer(inactive, []);
    const first = sent(active);
    events.announce('qz.team.membership.bulkAdded', 'herons');
    events.announce('qz.team.membership.bulkAdded', 'ravens');
    TestBed.tick();
    expect(first.cancelled).toBe(true);
    answer(active, [aMember(2, 'Bo'), aMember(3, 'Cleo')]);
    expect(namesOf('Active Players')).toEqual(['Bo', 'Cleo']);
  });

  it('follows who was deactivated or removed while the roster was on its way', () => {
    const roster = TestBed.inject(RosterStore);
    answer(active, [aMember(1, 'Abe'), aMember(2, 'Bo'), aMember(3, 'Cleo')]);
    answer(inactive, []);
    TestBed.inject(ApplicationEvents).announce('qz.team.membership.bulkAdded', 'herons');
    TestBed.tick();
    // Both changes happen after the second request was sent. Its answer still lists Abe and no
    // longer lists Bo, yet Abe must stay away and Bo must be among the inactive.
    roster.find(2)?.saver.take({ ...aMember(2, 'Bo', { status: 0 }), version: 2 });
    roster.drop(roster.find(1) as RosterMember);
    answer(active, [aMember(1, 'Abe'), aMember(3, 'Cleo')]);
    expect([namesOf('Active Players'), namesOf('Inactive Players')]).toEqual([['Cleo'], ['Bo']]);
  });

  it('shows removed members again when they are added anew, also if the service kept their records', () => {
    const [roster, events] = [TestBed.inject(RosterStore), TestBed.inject(ApplicationEvents)];
    const [abe, bo] = [aMember(1, 'Abe'), aMember(2, 'Bo')];
    answer(active, [abe, bo]);
    answer(inactive, []);
    // Here the members are dropped before the list is read again, so unlike in the test above, the
    // later answer brings them back, although their records are the same as before.
    for (const { id } of [abe, bo]) roster.drop(roster.find(id) as RosterMember);
    events.announce('qz.team.membership.added', { team: 'herons', membership: abe });
    TestBed.tick();
    expect(namesOf('Active Players')).toEqual(['Abe']);
    events.announce('qz.team.membership.bulkAdded', 'herons');
    TestBed.tick();
    answer(active, [abe, bo]);
    expect(namesOf('Active Players')).toEqual(['Abe', 'Bo']);
  });

  // The other list is answered normally, so one failed list has its own message and its own button
  // to repeat the request.
  it('says when a list could not be loaded, and asks for it again', () => {
    answer(inactive, []);
    refuse(active);
    expect(textOf()).toContain('Active Players could not be loaded.');
    press('Try again');
    answer(active, [aMember(2, 'Bo')]);
    expect(namesOf('Active Players')).toEqual(['Bo']);
  });
});
