/*
 * Tests the toggles and the position select together with the attendance store and its held
 * records, while the network is played by the tests. `hold` gets a record through the store, a
 * component is shown with it, and the test presses buttons and answers or refuses the requests one
 * at a time. The requests left open are checked as closely as the buttons, because much of the
 * behaviour lies in what is sent, when, and how often.
 */
import { TestBed } from '@angular/core/testing';
import { StateService, provideUIRouter } from '@uirouter/angular';
import { anAttendance } from '../../../testing/event';
import { allSent, answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { control, field, fill, press, show, textOf, textsOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { Analytics } from '../../core/analytics/analytics';
import { HttpPendingRequestsService } from '../../core/pipeline/pending-requests';
import { CurrentUser } from '../../identity/current-user';
import { Position } from '../../team/team';
import { Attendance, MANAGER_ONLY_REASON } from '../attendance';
import { AttendanceStore } from '../attendance-store';
import { HeldAttendance } from '../held-attendance';
import { AttendancePosition } from './attendance-position';
import { AttendanceToggle } from './attendance-toggle';
import { CurrentUserAttendanceToggles } from './current-user-attendance-toggles';

const attendances = '/api/v3/teams/herons/events/12/attendances';
/**
 * Both contain the record's id, 7. A member without a record yet is saved at the address without
 * it.
 */
const [save, reread] = [`POST ${attendances}/7?member_id=5`, `GET ${attendances}/7?member_id=5`];
const full = { can_respond_in: false, can_not_respond_in_reason: 'The team is full.' };
/**
 * The member's id and the record's id differ, so that mixing them up would show in the addresses.
 */
const sam = (fields: Partial<Attendance> = {}) => anAttendance(5, { id: 7, ...fields });

const record = vi.fn();
const pressed = () => textsOf('[aria-pressed=true]');
/**
 * Empty when no dialog is open.
 */
const dialog = () => textOf(document.querySelector('mat-dialog-content'));

/**
 * The answer reaches the subscriber synchronously, so `held` is filled before the return. Going
 * through the store matters to the tests in which lists or a sign-out affect the same record.
 */
function hold(attendance: Attendance): HeldAttendance {
  let held: HeldAttendance[] = [];
  TestBed.inject(AttendanceStore)
    .own('herons', 12)
    .subscribe((own) => (held = own));
  answer(`GET ${attendances}/self`, [attendance]);
  return held[0];
}

beforeEach(() => {
  record.mockClear();
  // UI-Router registers a dotted name only once its parent exists, hence `user` and `team`.
  const states = ['user', 'user.home', 'team', 'team.dashboard', 'team.events', 'team.events.show'];
  const positions = ['Goalie', 'Defence'].map((name, id) => ({ id, name }) as Position);
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      provideTeam({ positions }),
      provideUIRouter({ states: states.map((name) => ({ name, url: `/${name}` })) }),
      { provide: Analytics, useValue: { record } },
    ],
  });
});

describe('AttendanceToggle', () => {
  const open = (attendance: Attendance) => show(AttendanceToggle, { attendance: hold(attendance) });

  it('shows an answer at once and sends it once; a change of mind follows it, with the new id', () => {
    open(sam({ id: undefined }));
    press('In');
    press('In');
    expect(pressed()).toEqual(['In']);
    press('Out');
    expect(answer(`POST ${attendances}?member_id=5`, sam({ status: 'in' }))).toMatchObject({ status: 'in' });
    // The answer to the first save says in, but Out was pressed meanwhile and has to stay visible.
    expect(pressed()).toEqual(['Out']);
    expect(answer(save, sam({ status: 'out' }))).toEqual(sam({ status: 'out' }));
    // Pressing the answer that already stands reads the record again. It still says out, so no
    // save follows.
    press('Out');
    answer(reread, sam({ status: 'out' }));
    expect(allSent()).toEqual([]);
    // Four presses give three reports, as the repeated In counts once.
    expect(record).toHaveBeenCalledTimes(3);
  });

  // A record without an id is read by its membership, one with an id by that id.
  it.each([
    ['a lock that has gone', { id: undefined, ...full }, 'In, locked', `GET ${attendances}/membership/5`],
    ['the same answer, which someone has changed', { status: 'in' }, 'In', reread],
  ] as const)('reads the record again behind %s, and sends what was pressed', (_, shown, button, rereading) => {
    open(sam(shown));
    press(button);
    // What comes back is out and has no lock, so In is a real change and is sent.
    answer(rereading, sam({ status: 'out' }));
    expect(pressed()).toEqual(['In']);
    expect(answer(save, sam({ status: 'in' }))).toEqual(sam({ status: 'in' }));
    expect(pressed()).toEqual(['In']);
  });

  it('is not undone by a record that was read earlier and arrives late', () => {
    open(sam({ status: 'in' }));
    vi.useFakeTimers();
    press('In');
    press('Out');
    // In started a reading, and Out waits for it. After 30 seconds Out is saved although the
    // reading is still open.
    vi.advanceTimersByTime(30_000);
    vi.useRealTimers();
    answer(save, sam({ status: 'out' }));
    // This reading began before Out was saved. Taking over its status would undo the newer answer.
    answer(reread, sam({ status: 'in' }));
    expect([pressed(), allSent()]).toEqual([['Out'], []]);
  });

  it('tells why a lock stays, until the person moves on', async () => {
    open(sam(full));
    press('In, locked');
    answer(reread, sam({ status: 'out', ...full }));
    expect([dialog(), pressed()]).toEqual(['The team is full.', ['Out']]);
    // In was never sent here, so the failure carries the status just read. After a refused save,
    // as in the next test, it carries the status that was tried.
    expect(record.mock.lastCall?.[1]).toMatchObject({ 'failed status': 'out' });
    await TestBed.inject(StateService).go('team');
    // The dialog does not have to be gone at once after the change of state.
    await vi.waitFor(() => expect(dialog()).toBe(''));
  });

  it('takes back an answer that nobody received, so that the next press sends it', () => {
    open(sam({ status: 'out' }));
    press('In');
    refuse(save, 409, 'Too late.');
    // With the reading refused too, only the status known before the press is left: out.
    refuse(reread);
    expect([dialog(), pressed()]).toEqual(['Too late.', ['Out']]);
    expect(record.mock.lastCall?.[1]).toMatchObject({ v2: true, 'failed status': 'in' });
    press('In');
    // In differs from that status, so it is sent at once, without another reading.
    expect(allSent()).toEqual([save]);
  });

  it('sends the former answer too, as one without an outcome may be stored later', () => {
    open(sam({ status: 'in' }));
    press('Out');
    refuse(save, 504);
    expect(textOf(document.querySelector('qz-dialog-bar'))).toContain('The answer may not have been saved');
    // The record says in, but the save of Out may still be stored after this reading. The next
    // press of In therefore sends a save, where the same answer would otherwise lead only to a
    // reading.
    answer(reread, sam({ status: 'in' }));
    press('In');
    expect(answer(save, sam({ status: 'in' }))).toMatchObject({ status: 'in' });
  });

  it('keeps to the newest answer, and sends it again where an earlier one may have been stored over it', () => {
    open(sam({ status: 'out' }));
    vi.useFakeTimers();
    press('In');
    press('Out');
    // Taken while it is the only open save, because the second one will have the same method and
    // address.
    const first = sent(save);
    vi.advanceTimersByTime(30_000);
    vi.useRealTimers();
    answer(save, sam({ status: 'out' }));
    expect(pressed()).toEqual(['Out']);
    // The first save is answered last, so its in may have been stored over the out. The answer
    // wanted last is sent once more.
    answer(first, sam({ status: 'in' }));
    expect(answer(save, sam({ status: 'out' }))).toMatchObject({ status: 'out' });
    expect(pressed()).toEqual(['Out']);
  });

  // Either the lock is still there when the record is read again, or it has gone and the save
  // itself is refused.
  it.each([
    ['by the record', () => answer(reread, sam({ status: 'out', ...full }))],
    ['by the service', () => [answer(reread, sam({ status: 'out' })), refuse(save, 409)]],
  ])('has nothing to send again for the answer that stands when another was refused %s', (_, refuseIt) => {
    open(sam({ status: 'out', ...full }));
    press('In, locked');
    refuseIt();
    answer(reread, sam({ status: 'out', ...full }));
    press('Out');
    // A refused In leaves no doubt about what is stored, so pressing Out leads to a reading and
    // not to a save.
    expect(allSent()).toEqual([reread]);
  });

  it('knows its event and its member, also when the service leaves them out', () => {
    const { event_id, member_id, ...stored } = sam();
    open({ ...stored, member_id } as Attendance);
    for (const status of ['in', 'out'] as const) {
      press(status === 'in' ? 'In' : 'Out');
      // The answer to In lacks both ids, yet the save of Out must still go to event 12 and member
      // 5.
      answer(save, { ...stored, status });
    }
  });

  // The reason alone disables nothing; in the first row the answers are closed as well. A full
  // team, in contrast, leaves a locked button that can be pressed.
  it.each([
    [{ can_not_respond_in_reason: MANAGER_ONLY_REASON, can_respond_in: false, can_respond_out: false }, true],
    [{ can_not_respond_out_reason: MANAGER_ONLY_REASON }, false],
  ])('with %o has its words, and is disabled: %s', (fields, isDisabled) => {
    open(sam(fields));
    expect([control('In').disabled, control('Out').disabled]).toEqual([isDisabled, isDisabled]);
  });

  it('is not undone by a list that was asked for earlier, and nobody is in it twice', () => {
    open(sam());
    const everyone = vi.fn();
    TestBed.inject(AttendanceStore).everyone('herons', 12).subscribe(everyone);
    press('In');
    answer(save, sam({ status: 'in' }));
    // Asked for before the save, so what it says about member 5 is out of date. Its id is the
    // string '5' here and must still match the number 5, or the member would be listed twice.
    answer(`GET ${attendances}`, [anAttendance(6), { ...sam(), member_id: '5' }]);
    answer(`GET ${attendances}/self`, [sam()]);
    expect(pressed()).toEqual(['In']);
    expect(everyone.mock.lastCall?.[0]).toMatchObject([{ memberId: 6 }, { memberId: 5 }]);
  });

  it("is not undone by the event's list, which has no say about one's own answer", () => {
    open(sam({ status: 'in' }));
    TestBed.inject(AttendanceStore).ofEvent('herons', 12).subscribe();
    // This list was asked for after the record was read, unlike the one above, and its status for
    // member 5 is ignored all the same.
    answer(`GET ${attendances}`, [sam()]);
    expect(pressed()).toEqual(['In']);
  });

  it('is forgotten when the person signs out: the next one sees what they are given themselves', () => {
    hold(sam({ status: 'in' }));
    TestBed.inject(CurrentUser).unload();
    const statuses = vi.fn();
    TestBed.inject(AttendanceStore)
      .ofEvent('herons', 12)
      .subscribe(([held]) => statuses(held.status()));
    answer(`GET ${attendances}`, [sam({ status: 'out' })]);
    // Exactly once, so the former person's in does not show even for a moment.
    expect(statuses).toHaveBeenCalledExactlyOnceWith('out');
  });

  it('does nothing more once the person has signed out', () => {
    open(sam());
    press('In');
    press('Out');
    const saving = sent(save);
    TestBed.inject(HttpPendingRequestsService).endSession();
    // One save is open and Out is waiting behind it. After the end of the session the refusal must
    // bring no dialog, no reading and no save of Out.
    refuse(saving);
    expect([dialog(), allSent()]).toEqual(['', []]);
  });

  it.each([
    ['user.home', 'Home: User clicked checked in to an Event', {}],
    ['team.events', 'Events: User checked in for Event', {}],
    ['team.dashboard', 'Event: User checked IN to an Event', { 'dashboard v2': true }],
    ['team.events.show', 'Event: User checked IN to an Event', { v2: true }],
  ])('on %s is recorded as "%s"', async (state, name, more) => {
    await TestBed.inject(StateService).go(state);
    open(sam({ member_name: '', member_status: 2 }));
    press('In');
    answer(save, sam({ status: 'in', member_name: '', member_status: 2 }));
    const member = { 'membership id': 5, 'membership name': 'N/A', 'membership status': 'Spare' };
    // Compares all calls, so a second report would fail too. `toEqual` skips properties that are
    // undefined, which is why the type and the team are not listed.
    expect(record.mock.calls).toEqual([[name, { 'event id': 12, ...member, ...more }]]);
  });
});

describe('CurrentUserAttendanceToggles', () => {
  it.each([
    [[5], []],
    [
      [5, 6],
      ['Member 5', 'Member 6'],
    ],
  ])('of the members %j names %j: one needs no name', (members, names) => {
    show(CurrentUserAttendanceToggles, { teamToken: 'herons', eventId: 12 });
    answer(
      `GET ${attendances}/self`,
      members.map((id) => anAttendance(id)),
    );
    expect(textsOf('qz-attendance-toggle p')).toEqual(names);
  });
});

describe('AttendancePosition', () => {
  it('goes back to the stored position when a save and the reading after it fail', () => {
    show(AttendancePosition, { attendance: hold(sam({ status: 'in', position_name: 'Defence' })) });
    fill('Position', 'Goalie');
    const saving = sent('POST teams/herons/events/12/attendances/7/position?member_id=5');
    // The whole record is sent with the new position in it, not just the name.
    expect(saving.request.body).toEqual(sam({ status: 'in', position_name: 'Goalie' }));
    refuse(saving);
    refuse(reread);
    // The browser already shows the new choice, so the select has to be set back, although the
    // stored position never changed.
    expect(field('Position').value).toBe('Defence');
    expect(record).not.toHaveBeenCalled();
  });
});
