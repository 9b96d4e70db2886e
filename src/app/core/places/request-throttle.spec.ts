/*
 * Checks the throttle's limits with fake timers, which also move `Date.now()`.
 */
import { of } from 'rxjs';
import { RequestThrottle } from './request-throttle';

describe('RequestThrottle', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  // Subscribes to all requests at once and returns the list immediately; late ones are added as
  // the clock advances.
  function burst(throttle: RequestThrottle, count: number, sent: number[] = []): number[] {
    const start = Date.now();
    for (let n = 0; n < count; n++) {
      throttle.throttleRequest(of(n)).subscribe(() => sent.push(Date.now() - start));
    }
    return sent;
  }

  it('lets nine requests go at once and the tenth when the first is old enough', () => {
    const throttle = new RequestThrottle();
    const sent = burst(throttle, 10);
    expect(sent).toHaveLength(9);
    // The first wait is exactly 1000 ms, too short for the limit of 1500. The second takes 1000 to
    // 2000 more, so the tenth goes between 2000 and 3000.
    vi.advanceTimersByTime(3000);
    expect(sent).toHaveLength(10);
    expect(sent[9]).toBeGreaterThan(1500);
  });

  it('lets a request go at once after a pause', () => {
    const throttle = new RequestThrottle();
    burst(throttle, 9);
    vi.advanceTimersByTime(2000);
    expect(burst(throttle, 1)).toEqual([0]);
  });

  it('lets everything go in the end, and forgets those who left', () => {
    const throttle = new RequestThrottle();
    const sent = burst(throttle, 200);
    let left = false;
    throttle
      .throttleRequest(of(0))
      .subscribe(() => (left = true))
      .unsubscribe();
    // The longest possible waits are 1000, 2000 and so on up to 7000, together 28,000. After seven
    // waits a request goes even if the list is full.
    vi.advanceTimersByTime(28_000);
    expect(sent).toHaveLength(200);
    expect(left).toBe(false);
  });
});
