/*
 * Checks how requests under way behave when their caller leaves, when the session ends, and when a
 * later read or save has to wait for them. The requests go through `HttpClient` to Angular's
 * testing backend, where each test answers them by hand in the order it needs. The clock is faked
 * before the service is injected, so waits of seconds pass at once and can be checked to the
 * millisecond.
 */
import { HttpClient } from '@angular/common/http';
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable, switchMap, tap } from 'rxjs';
import { provideService } from '../../../../testing/providers';
import { Server } from '../server';
import { HttpPendingRequestsService } from './pending-requests';

describe('HttpPendingRequestsService', () => {
  let pending: HttpPendingRequestsService;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: provideService() });
    pending = TestBed.inject(HttpPendingRequestsService);
  });
  afterEach(() => vi.useRealTimers());

  const request = (method: string, path = '/thing') => TestBed.inject(HttpClient).request(method, path);
  // `match` also takes the requests off the backend's list, so each can be had only once, and an
  // empty result means that nothing new was sent there.
  const sent = (path = '/thing') => TestBed.inject(HttpTestingController).match(path);
  const later = (ms: number) => vi.advanceTimersByTimeAsync(ms);

  function begin(asked: Observable<unknown>): { heard: string[]; waiting: TestRequest } {
    const heard: string[] = [];
    const hear = (what: string) => () => void heard.push(what);
    asked.subscribe({ next: hear('value'), error: hear('failure'), complete: hear('end') });
    return { heard, waiting: sent()[0] };
  }

  it.each([
    ['GET', true],
    ['POST', false],
  ])('when the caller of a %s leaves, cancels it: %s', (method, cancelled) => {
    const caller = request(method).subscribe();
    const [waiting] = sent();
    // The POST survives this because `shareReplay(1)` stays subscribed to its source when the last
    // subscriber has gone.
    caller.unsubscribe();
    expect(waiting.cancelled).toBe(cancelled);
  });

  it('silences reads and writes when the session ends, and sends no further step of them', () => {
    const read = begin(request('GET'));
    const write = begin(request('POST').pipe(switchMap(() => request('POST', '/next-step'))));
    pending.cancelAll();
    // The first call puts a new, empty list of writes in place, so the second finds none and gives
    // false.
    expect([pending.endSession(), pending.endSession()]).toEqual([true, false]);
    expect([read.waiting.cancelled, write.waiting.cancelled]).toEqual([true, false]);
    // The write is answered all the same, but no value reaches `switchMap`, so the next step is
    // never asked for.
    write.waiting.flush('{}');
    expect([read.heard, write.heard, sent('/next-step')]).toEqual([[], [], []]);
  });

  it('has a read wait for writes under way with their next steps, but five seconds at most', async () => {
    const read = (path: string) => pending.afterWrites(request('GET', path)).subscribe();
    read('/free');
    expect(sent('/free').length).toBe(1);

    const { waiting } = begin(request('POST').pipe(switchMap(() => request('POST', '/next-step'))));
    read('/patient');
    // The answer starts the next step before the first write is taken off the list, so the list is
    // never empty in between.
    waiting.flush('{}');
    await later(100);
    expect(sent('/patient')).toEqual([]);
    sent('/next-step')[0].flush('{}');
    await later(0);
    expect(sent('/patient').length).toBe(1);

    begin(request('POST'));
    read('/impatient');
    // One millisecond short of `PATIENCE`: 4999 + 1 = 5000.
    await later(4999);
    expect(sent('/impatient')).toEqual([]);
    await later(1);
    expect(sent('/impatient').length).toBe(1);
    // Giving up has marked the write, so this read no longer waits for it. The POST below is
    // unmarked and makes reads wait again.
    read('/next');
    expect(sent('/next').length, 'for the same write, only one waits').toBe(1);
    begin(request('POST'));
    read('/after-another-write');
    expect(sent('/after-another-write')).toEqual([]);
  });

  it('lets saves of one record take turns, also after one that is never answered', async () => {
    const heard: string[] = [];
    const save = (name: string) =>
      TestBed.inject(Server)
        .save('/thing', { name })
        .done()
        .pipe(tap({ next: () => heard.push(`${name} stored`), error: () => heard.push(`${name} lost`) }))
        .subscribe({ error: () => undefined });
    for (const name of ['one', 'two', 'three']) save(name);
    const [one, ...others] = sent();
    expect([one.request.body, others]).toEqual([{ name: 'one' }, []]);
    one.flush('{}');
    expect(sent().map(({ request }) => request.body)).toEqual([{ name: 'two' }]);
    // The second save fails after 30 seconds without an answer, and only then is the third sent.
    await later(30_000);
    sent()[0].flush('{}');
    expect(heard).toEqual(['one stored', 'two lost', 'three stored']);
  });
});
