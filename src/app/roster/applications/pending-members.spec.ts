/*
 * Works the list of pending applications as a manager would, through its fields and buttons, with
 * the network faked. The tests check how positions and class are sent, and what happens to the row
 * and the two lists after an answer or a failure. Each one opens the list, which answers the first
 * read, and then answers the requests that its own steps cause.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { of } from 'rxjs';
import { answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { field, fill, press, show, textOf } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { ApplicationEvents } from '../../core/events/application-events';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { PendingMembers } from './pending-members';

const ANSWER = 'PUT teams/herons/applications';
const LIST = 'QUERY team/herons/pendingmemberships';
/**
 * State 0 is an application that still waits. Those with state 1 or 3 in these tests get no row.
 */
const jules = { id: 5, name: 'Jules', state: 0, status: 1, user: { id: 9, email: 'j@x.org' } };

describe('PendingMembers', () => {
  // Shared by the tests, which therefore look at its last call only.
  const toast = vi.fn();

  // The stubbed dialog confirms at once, so pressing Approve or Reject leads straight to the
  // request. The providers must be set before the component is shown, and its list request can be
  // answered only after that.
  function open(application: object): void {
    const positions = ['Any Position', 'Wing', 'Goalie'].map((name, id) => ({ id, name }));
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        provideTeam({ positions }),
        { provide: CurrentUser, useValue: { user: signal({ is_activated: true }) } },
        { provide: MatDialog, useValue: { open: () => ({ beforeClosed: () => of(true) }) } },
        { provide: ToastService, useValue: { toast } },
      ],
    });
    show(PendingMembers);
    // The answered application comes first, so the tests would find the wrong row if it were
    // shown.
    answer(LIST, [
      { ...jules, id: 4, name: 'Answered', state: 1 },
      { ...jules, ...application },
    ]);
  }

  const [any, wing, secondGoalie] = [
    { name: 'Any Position', priority: 0 },
    { name: 'Wing', priority: 0 },
    { name: 'Goalie', priority: 1 },
  ];
  // In the expected values null stands for any position, and undefined for no primary position at
  // all. The last two cases differ only in order: Goalie is kept when it follows the entry for any
  // position and dropped when it comes before.
  it.each([
    [null, null, null],
    [[wing], 'Wing', null],
    [[secondGoalie], undefined, 'Goalie'],
    [[any, secondGoalie], null, 'Goalie'],
    [[secondGoalie, any], null, null],
  ])('answers the positions %j with %s and %s', (positions, primaryPosition, secondaryPosition) => {
    open({ positions });
    press('Reject');
    // An answer without an id is told as a denial.
    expect(answer(ANSWER, { status: true })).toEqual({
      id: 5,
      user_id: 9,
      name: 'Jules',
      team_token: 'herons',
      status: 1,
      response: 'reject',
      primaryPosition,
      secondaryPosition,
    });
    expect(toast).toHaveBeenLastCalledWith('Jules was denied from joining the team.');
    // The answered row is gone, and with it the whole list, since no other application waits.
    expect(textOf()).toBe('');
  });

  it('approves an application without a class as the row shows it', () => {
    open({ status: null });
    // A missing class falls back to Full-time, whose value is 1. The request must carry the same
    // value that the manager saw.
    expect(field('Class').value).toBe('1');
    press('Approve');
    expect(answer(ANSWER, { id: 30, status: 1 })).toMatchObject({ status: 1 });
  });

  it('reads both lists again after a failed answer, and keeps the corrections of who still waits', () => {
    const rereadRoster = vi.fn();
    open({ positions: [wing] });
    TestBed.inject(ApplicationEvents).on('qz.team.membership.bulkAdded', rereadRoster);
    fill('Name', 'Julia');
    fill('Class', '4');
    fill('Primary', 'Any Position');
    press('Approve');
    // This answer has an id but no status, and it counts as failed although the request itself got
    // through. The class arrives as the number 4, not as the text of the option.
    expect(answer(ANSWER, { id: 30 })).toMatchObject({ name: 'Julia', status: 4, primaryPosition: null });
    expect(toast).toHaveBeenLastCalledWith('There was a problem with your pending player request. Please try again.');
    // The same application comes back as a new object with equal content, so the draft must not
    // start over.
    answer(LIST, [{ ...jules, positions: [wing] }]);
    expect(['Name', 'Class', 'Primary'].map((label) => field(label).value)).toEqual(['Julia', '4', 'Any Position']);
    press('Approve');
    refuse(ANSWER, 504);
    // The application no longer waits, so its row goes in spite of the corrections.
    answer(LIST, [{ ...jules, state: 3 }]);
    expect(textOf()).toBe('');
    // Once for each of the two failed answers, as either may have added a member.
    expect(rereadRoster).toHaveBeenCalledTimes(2);
  });
});
