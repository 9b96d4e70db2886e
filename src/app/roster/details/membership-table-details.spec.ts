/*
 * Tests the details of a member against a network that the tests answer by hand. A test opens the
 * details, types or clicks, moves a fake clock on until a waiting save is due, and then answers or
 * refuses the request. The order of the answers is part of what is tested, as several saves read
 * the record again before they send anything.
 */
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { aMember, provideTeam } from '../../../testing/team';
import { UnsavedEdits } from '../../core/saving/unsaved-edits';
import { CurrentUser } from '../../identity/current-user';
import { Membership } from '../../team/members/membership';
import { RosterMember } from '../roster-member';
import { RosterStore } from '../roster-store';
import { MembershipTableDetails } from './membership-table-details';

/**
 * The record is read and saved under this path, which starts with "teams". Its telephones, users,
 * notes and attendances go under the next one, which starts with "team" and already contains the
 * member's id.
 */
const roster = 'teams/herons/memberships';
const parts = 'team/herons/memberships/7';

const listed = aMember(7, 'Avery');
/**
 * The answer to the details' own request, while the list gives only what is in "listed". Two
 * accounts and two telephones let one be removed while the other stays. Only the first account has
 * a birthdate, and the private note is null so that a test can create it.
 */
const whole = {
  ...listed,
  users: [
    { id: 1, email: 'avery@example.com', dob_string: '05/21/1994', is_activated: true },
    { id: 2, email: 'dana@example.com', is_activated: true },
  ],
  telephones: [
    { id: 11, name: 'Work', number: '555 0190' },
    { id: 12, name: 'Home', number: '555 0191' },
  ],
  emergency_contacts: [],
  public_note: { id: 21, text: 'Has a car.', is_private: false, version: 3 },
  private_note: null,
};

describe('MembershipTableDetails', () => {
  let screen: ComponentFixture<MembershipTableDetails>;

  // Searches the document at each call, so after a removal the array matches the lines that are
  // left.
  const buttons = (list: string) => [
    ...document.querySelectorAll<HTMLButtonElement>(`${list} qz-remove-button button`),
  ];

  // Resolves to the member when the details are on the screen. The argument replaces fields in the
  // answer to the details' request, not in the list.
  async function open(membership: Partial<Membership> = {}) {
    // Comes before anything is created, so that timers started by the store or a saver run on the
    // fake clock too.
    vi.useFakeTimers();

    TestBed.configureTestingModule({
      providers: [
        provideService(),
        RosterStore,
        provideTeam(),
        { provide: CurrentUser, useValue: { user: signal({ is_activated: true }) } },
      ],
    });

    const store = TestBed.inject(RosterStore);
    TestBed.tick();
    answer(`GET ${roster}`, [listed]);
    answer(`GET ${roster}/inactive`, []);
    // The store can find the member only after its list was answered above. Showing the details
    // then sends the request that the next line answers.
    screen = show(MembershipTableDetails, { member: store.find(7) });
    answer(`GET ${roster}/7`, { ...whole, ...membership });
    // Moves the clock by nothing, but lets pending promises settle.
    await vi.advanceTimersByTimeAsync(0);
    return store.find(7) as RosterMember;
  }

  afterEach(() => {
    // A request that a test caused but didn't take with answer, refuse or sent is still listed
    // here. This is how the tests below prove that nothing more was sent.
    expect(allSent()).toEqual([]);
    vi.useRealTimers();
  });

  it('replaces the changed telephone by the answer, and sends an emptied field as missing', async () => {
    const member = await open();
    fill('Number', ' ');
    vi.advanceTimersByTime(2000);
    // The save reads the record again first. The name Office, changed meanwhile, goes out along
    // with the emptied number. Telephone 12 is missing from this answer but stays in the record,
    // as only the entry that was saved is replaced.
    answer(`GET ${roster}/7`, { ...whole, telephones: [{ id: 11, name: 'Office', number: '555 0190' }] });
    const save = sent(`POST ${parts}/telephones/11`);
    expect(save.request.body).toEqual({ id: 11, name: 'Office' });
    answer(save, { id: 11, name: 'Work', number: 'none' });
    expect(member.saver.record().telephones).toEqual([{ id: 11, name: 'Work', number: 'none' }, whole.telephones[1]]);
  });

  it('drops the text that waits in a telephone that is removed', async () => {
    const member = await open();
    fill('Number', '555');
    buttons('qz-edit-membership-telephones')[0].click();
    answer(`DELETE ${parts}/telephones/11`, {});
    // Far longer than the 2000 ms after which the other tests find a save. If the text were still
    // waiting, its request would turn up in afterEach.
    vi.advanceTimersByTime(5000);
    expect(member.saver.record().telephones).toEqual([whole.telephones[1]]);
  });

  it('always leaves one account, also while another is being removed', async () => {
    const member = await open();
    buttons('qz-edit-membership-users')[0].click();
    TestBed.tick();
    // Only the first was clicked, but the second is disabled too, or both accounts could be
    // removed at once. After the refusal the second can be clicked again.
    expect(buttons('qz-edit-membership-users').map(({ disabled }) => disabled)).toEqual([true, true]);
    refuse(`DELETE ${parts}/users/1`, 409, 'Not now');
    expect(textOf()).toContain('Not now');
    buttons('qz-edit-membership-users')[1].click();
    answer(`DELETE ${parts}/users/2`, {});
    expect(member.saver.record().users).toEqual([whole.users[0]]);
    expect(buttons('qz-edit-membership-users').map(({ disabled }) => disabled)).toEqual([true]);
  });

  it('sends a note back with the version that its writer has seen, and then with the whole record', async () => {
    const member = await open();
    const note = { id: 21, text: 'Has a van.', is_private: false, version: 4 };
    fill('Public Note', 'Has a van.');
    // Another text reaches the record while the writer's is unsaved. The effect in the note must
    // not take it at the tick, so the save below still carries version 3.
    member.saver.amend((stored) => ({ ...stored, public_note: { ...note, text: 'Has a bus.' } }));
    TestBed.tick();
    vi.advanceTimersByTime(2000);
    const save = sent(`POST ${parts}/notes/21`);
    expect(save.request.body).toEqual({ ...note, version: 3 });
    answer(save, note);
    member.saver.edit({ rating: 5 });
    // The record has to carry the note as it was just answered, with version 4, and not the text
    // about the bus.
    expect(sent(`POST ${roster}/7`).request.body).toMatchObject({ rating: 5, public_note: note });
  });

  it('creates a note with its first text, which is sent when the details close', async () => {
    const member = await open();
    fill("Manager's Note", 'Captain');
    // The clock isn't moved after this, so the text is sent because the details close and not
    // because its wait is over.
    screen.destroy();
    answer(`GET ${roster}/7`, whole);
    const save = sent(`POST ${parts}/notes`);
    expect(save.request.body).toEqual({ text: 'Captain', is_private: true });
    answer(save, { id: 22, text: 'Captain', is_private: true, version: 1 });
    expect(member.saver.record().private_note?.id).toBe(22);
  });

  it('replaces neither note of another manager unseen when both are written at once', async () => {
    await open({ public_note: null });
    const private_note = { id: 22, text: 'Ask Dana.', is_private: true, version: 1 };
    // The second note is typed 1000 ms after the first, so the saves fall due one after the other
    // and each can be answered by itself in the loop below.
    for (const label of ['Public Note', "Manager's Note"]) {
      fill(label, 'Captain');
      vi.advanceTimersByTime(1000);
    }
    for (const says of ['Has a car.', 'Ask Dana.']) {
      // Each save reads the record twice here, finds a note where its writer saw none, and shows
      // that note. No note is posted, or afterEach would find the request.
      answer(`GET ${roster}/7`, { ...whole, private_note });
      answer(`GET ${roster}/7`, { ...whole, private_note });
      expect(textOf()).toContain(`It now says: “${says}”`);
      vi.advanceTimersByTime(1000);
    }
  });

  it("shows the first account's birthdate without ever saving it as the member's", async () => {
    await open();
    const birthdate = 'Birthdate';
    expect(field(birthdate).value).toBe('05/21/1994');
    // The blank at the end leaves the date as it was, so the field still holds just the account's
    // birthdate and nothing may be sent. The next text is another day and is saved, with the month
    // in two digits.
    fill(birthdate, '05/21/1994 ');
    vi.advanceTimersByTime(2000);
    fill(birthdate, '5/22/1994');
    vi.advanceTimersByTime(2000);
    expect(sent(`POST ${roster}/7`).request.body).toMatchObject({ dob_string: '05/22/1994' });
  });

  it('keeps a refused note while the details are closed, and sends it again when retyped or asked to', async () => {
    const member = await open();
    const save = `POST ${parts}/notes/21`;
    // The second text differs from the first by a blank alone, and this is enough to send the
    // refused note again.
    for (const text of ['Has a van.', 'Has a van. ']) {
      fill('Public Note', text);
      vi.advanceTimersByTime(2000);
      refuse(save, 400, 'Not now');
    }
    screen.destroy();
    show(MembershipTableDetails, { member });
    answer(`GET ${roster}/7`, whole);
    // The new component shows the refused text and its failure because both are kept with the
    // member, although the record that was just read still says that Avery has a car.
    expect([field('Public Note').value, textsOf('.failures li')]).toEqual(['Has a van.', ['Not now', '400']]);

    press('Try again');
    expect(answer(save, { ...whole.public_note, text: 'Has a van.', version: 4 })).toMatchObject({
      text: 'Has a van.',
    });
    expect(textsOf('.failures li')).toEqual([]);
  });

  it('holds up no save while it is unanswered, and takes no answer that is older than one', async () => {
    const member = await open();
    screen.destroy();
    show(MembershipTableDetails, { member });
    const slow = sent(`GET ${roster}/7`);
    // Would wait without end if the unanswered read counted as an unsaved edit.
    await TestBed.inject(UnsavedEdits).flush();

    member.saver.edit({ rating: 5 });
    answer(`POST ${roster}/7`, { ...whole, rating: 5, version: 2 });
    // This read was sent before the save and still lacks the rating of 5. It is dropped and the
    // record is read once more, which the next line answers.
    answer(slow, whole);
    answer(`GET ${roster}/7`, { ...whole, rating: 5, version: 2 });
    expect([member.saver.record().rating, field('Public Note').value]).toEqual([5, 'Has a car.']);
  });

  it('lists the answers newest first, also one whose event is gone', async () => {
    await open();
    press('History');
    answer(`GET ${roster}/7`, { ...whole, player_name: 'Avery Quinn' });
    answer(`GET ${parts}/attendances`, [
      { event: null, is_attending: null },
      { event: { title: 'Opener', date: '2018-03-07T12:00:00Z' }, is_attending: 1 },
      { event: { title: 'Final', date: '2018-05-01T12:00:00Z' }, is_attending: true },
    ]);
    expect(textOf()).toContain("Avery Quinn's History");
    // The Opener of March precedes the Final of May in the answer but follows it in the table. The
    // row without an event comes last, with an empty heading.
    expect(textsOf('tbody th')).toEqual(['Final', 'Opener', '']);
    expect(textsOf('tbody .badge')).toEqual(['IN', 'OUT', 'OUT']);
  });

  it('shows the contacts that there are, whichever lists are null', async () => {
    const dana = { ...whole.users[1], emergency_contacts: [{ id: 31, name: 'Dr. Singh' }] };
    // The membership's own list of contacts is empty and the first account's is null, so the
    // contact can only come from the second account.
    await open({ player_name: null, telephones: null, users: [{ ...whole.users[0], emergency_contacts: null }, dana] });
    expect(textOf()).toContain('Dr. Singh');
  });
});
