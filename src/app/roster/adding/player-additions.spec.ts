/*
 * Runs one bulk addition against a fake network and fake timers. Of three people one is added, one
 * is refused and one gets no clear answer, and the test follows what each outcome does to the
 * emitted list, the announcement, the toasts and the analytics.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { aMember, provideTeam } from '../../../testing/team';
import { Analytics } from '../../core/analytics/analytics';
import { ApplicationEvents } from '../../core/events/application-events';
import { ToastService } from '../../core/toasts/toast-service';
import { PlayerAdditions } from './player-additions';

describe('PlayerAdditions', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('sends a pasted list at once, and counts it when the last answer has come', () => {
    const [record, toast, ended, reread] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
    TestBed.configureTestingModule({
      providers: [
        provideService(),
        provideTeam(),
        PlayerAdditions,
        { provide: Analytics, useValue: { record } },
        { provide: ToastService, useValue: { toast } },
      ],
    });
    TestBed.inject(ApplicationEvents).on('qz.team.membership.bulkAdded', reread);
    const invitees = ['ann', 'bo', 'cy'].map((name) => ({ name, email: `${name}@x.org` }));
    TestBed.inject(PlayerAdditions).addBulkMembers(invitees).subscribe(ended);
    // The requests start on a scheduler, so none has been sent before the clock moves. One step is
    // enough for three, which is below the limit on parallel requests.
    vi.advanceTimersByTime(1);

    const [ann, bo, cy] = TestBed.inject(HttpTestingController).match({ method: 'POST' });
    // The answers come in the order cy, ann, bo. The emitted list follows that order and not the
    // order of the invitees.
    refuse(cy, 422);
    expect(answer(ann, aMember(1, 'Ann', { users: [{ id: 1, email: 'ann@x.org', status: 2 }] }))).toEqual({
      primary_position: 'Any Position',
      secondary_position: 'Any Position',
      player_name: 'ann',
      status: 1,
      status_string: 'Full-time',
      user: { email: 'ann@x.org' },
    });
    // With bo's request still open, the outcomes are only being gathered and nothing is announced.
    expect(reread).not.toHaveBeenCalled();
    // A 504 leaves open whether bo was stored, hence the note in the list. The 422 for cy is a
    // plain refusal.
    refuse(bo, 504);

    expect(ended).toHaveBeenCalledWith(['cy@x.org', 'bo@x.org (may have been added)']);
    expect(reread).toHaveBeenCalledOnce();
    // Two refusals give a single toast, because the second falls within the rest time of the
    // first.
    expect(toast.mock.calls.flat()).toEqual([
      'There was a problem adding the players to the team.',
      'You successfully added the players to the team!',
    ]);
    // Three invitees less two failures make one; bo isn't counted although he may be on the team.
    expect(record.mock.calls).toMatchObject([
      ['Players: Manager added Membership', { name: 'Ann', verified: false, 'bulk added': true }],
      ['Players: Manager bulk added Memberships', { 'number of memberships added': 1 }],
    ]);
  });
});
