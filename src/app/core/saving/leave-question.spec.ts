/*
 * Closes a pretended page several times to check how long a hold makes the browser ask.
 */
import { TestBed } from '@angular/core/testing';
import { HttpPendingRequestsService } from '../pipeline/pending-requests';
import { LeaveQuestion } from './leave-question';

it('asks before the page closes if something would be lost, but not after the session has ended', () => {
  const question = TestBed.inject(LeaveQuestion);
  const wouldLose = vi.fn(() => true);
  const close = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
  const [releaseOne] = [question.hold(wouldLose), question.hold(wouldLose)];
  releaseOne();
  // A repeated release must not touch the other hold: `close()` still gives false, because that
  // hold prevents the event's default.
  releaseOne();
  expect([close(), wouldLose.mock.calls.length]).toEqual([false, 1]);
  TestBed.inject(HttpPendingRequestsService).endSession();
  close();
  expect(wouldLose).toHaveBeenCalledTimes(1);
});
