/*
 * Drives the whole roster through its screen: the tests press heads and buttons, answer or refuse
 * the requests that follow, and compare the order of the names or the texts shown. The set-up
 * answers the member list and both attendance lists, so each test starts with a loaded roster
 * sorted by attendance. Morgan, who is not among the members below, is the one whose attendance
 * has the id 100 and comes from the list ending in "self".
 */
import { BreakpointObserver } from '@angular/cdk/layout';
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { of } from 'rxjs';
import { anAttendance, provideEvent } from '../../../../testing/event';
import { allSent, answer, refuse } from '../../../../testing/network';
import { provideService } from '../../../../testing/providers';
import { fill, press, show, textOf, textsOf } from '../../../../testing/screen';
import { aMember, provideTeam } from '../../../../testing/team';
import { CurrentUser } from '../../../identity/current-user';
import { User } from '../../../identity/user';
import { EventRoster } from './event-roster';

/**
 * The address of the team's list, and also the beginning of those for the user's own answers and
 * for a single member's.
 */
const attendances = 'GET /api/v3/teams/herons/events/12/attendances';
/**
 * The jerseys tell numeric order from text order: 2 comes before 10B, which comes before C. The
 * coach is there to be left out.
 */
const members = [
  aMember(1, 'Ann', { player_jersey_number: 'C', users: [{ id: 9, email: 'goalie@example.com' }] }),
  aMember(2, 'Bo', { player_jersey_number: '10B' }),
  aMember(3, 'Cy', { player_jersey_number: '2' }),
  aMember(4, 'Coach', { status: 4 }),
];
/**
 * One of each status, counting Ann's as no response, so that the first sort has something to tell
 * apart.
 */
const answers = [
  anAttendance(1, { invited_users: ['Ann'] }),
  anAttendance(2, { status: 'out' }),
  anAttendance(3, { status: 'in', position_name: 'Goalie' }),
];

/**
 * Takes the first word of each member cell, since the hint about the kind of member follows the
 * name, and joins them so that one comparison covers the whole order.
 */
const names = () =>
  textsOf('tbody th div div')
    .map((text) => text.split(' ')[0])
    .join(' ');

describe('EventRoster', () => {
  // The observed breakpoint matches, which gives the wide layout; without it the heads Jersey and
  // Event Position would not exist to be pressed.
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        provideUIRouter(),
        provideTeam(),
        provideEvent({ end_time: '2999-01-01T00:00:00Z' }),
        { provide: BreakpointObserver, useValue: { observe: () => of({ matches: true }), isMatched: () => false } },
      ],
    });
    TestBed.inject(CurrentUser).replace({ id: 1, is_activated: true } as User);
    // The answers below must come after this, as showing the roster is what sends the requests.
    show(EventRoster);
    answer('GET teams/herons/memberships', members);
    answer(`${attendances}/self`, [anAttendance(100)]);
    answer(attendances, answers);
  });

  // Each case starts from the sort by attendance. One press on Attendance therefore turns it
  // around, while Member needs two presses to be descending.
  it.each([
    [[], 'Cy Bo Ann Morgan'],
    [['Attendance'], 'Morgan Ann Bo Cy'],
    [['Jersey'], 'Cy Bo Ann Morgan'],
    [['Event Position'], 'Cy Ann Bo Morgan'],
    [['Invited'], 'Morgan Ann Bo Cy'],
    [['Member', 'Member'], 'Morgan Cy Bo Ann'],
  ])('after pressing %j stands as %s', (heads, order) => {
    for (const head of heads) press(head);
    expect(names()).toBe(order);
  });

  it('moves no row for an answer, also when the lists are read again, but for the next choice of a column', () => {
    // Index 2 is Ann in the starting order Cy, Bo, Ann, Morgan. The element is kept for the later
    // press, which reaches her only if no row has moved.
    const ann = document.querySelectorAll('tbody tr')[2];
    press('In', ann);
    press('Send Invites');
    answer('POST teams/herons/events/12/invitations/force', {});
    answer(`${attendances}/self`, [anAttendance(100, { status: 'in' })]);
    answer(attendances, [answers[0], anAttendance(2, { status: 'in' }), answers[2]]);
    expect(names()).toBe('Cy Bo Ann Morgan');
    press('Out', ann);
    // Another column comes first, because pressing Attendance straight away would only reverse the
    // current sort. The new order then uses the latest answers: Bo, Cy and Morgan are in, Ann is
    // out.
    press('Member');
    press('Attendance');
    expect(names()).toBe('Bo Cy Morgan Ann');
  });

  it('counts no coaches, and searches all that it knows of a member', () => {
    expect(textOf()).toContain('Showing 1 to 4 of 4');
    press('Search the roster');
    // The text differs in case from the address of Ann's user, which lies nested in her record.
    // With the @ it cannot mean Cy's position, Goalie.
    fill('Search', 'GOALIE@');
    expect(names()).toBe('Ann');
  });

  it('says why invitations failed, and reads the answers again once they are or may be sent', () => {
    const invitations = 'POST teams/herons/events/12/invitations/force';
    press('Send Invites');
    refuse(invitations, 409, 'No credit.');
    expect(textsOf('[role=alert] li')).toEqual(['No credit.', '409']);
    expect(allSent()).toEqual([]);
    press('Send Invites');
    // A 504 leaves open whether the invitations went out, so both lists are read again, unlike
    // after the 409. The requests are sorted because their order does not matter.
    refuse(invitations, 504);
    expect(allSent().sort()).toEqual([attendances, `${attendances}/self`]);
    press('Send Invites');
    expect(answer(invitations, {})).toEqual({ event_id: 12 });
    expect(allSent().sort()).toEqual([attendances, `${attendances}/self`]);
    expect(textOf()).toContain('Invites Sent!');
  });

  it('offers a failed nudge again, and calls one sent even if its record cannot be read', () => {
    const nudge = 'GET events/12/membership/1/nudge';
    press('[ Nudge ]');
    refuse(nudge);
    press('[ Nudge ]');
    answer(nudge, {});
    refuse(`${attendances}/membership/1`);
    expect(textsOf('qz-invited-state [role=status]')).toEqual(['Sent']);
  });

  it('keeps the mark of a nudge when a list that was asked for earlier arrives after it', () => {
    // This starts a new read of both lists, which stay unanswered until the nudge is through. The
    // team's list then arrives with nobody invited for Ann, and must not undo what her own newer
    // record said.
    press('Send Invites');
    answer('POST teams/herons/events/12/invitations/force', {});
    press('[ Nudge ]');
    answer('GET events/12/membership/1/nudge', {});
    answer(`${attendances}/membership/1`, anAttendance(1, { invited_users: ['Ann'] }));
    answer(`${attendances}/self`, [anAttendance(100)]);
    answer(attendances, [anAttendance(1, { invited_users: [] })]);
    expect(textsOf('qz-invited-state:has([aria-label=Invited])')).toEqual(['Sent']);
  });
});
