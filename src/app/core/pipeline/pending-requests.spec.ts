/*
 * Checks what callers hear, and what is sent when, as reads, writes and sign-outs overlap. The
 * tests send requests through Angular's client, answer them by hand from the testing controller
 * and move a fake clock, so the order of flushes and time steps is what is being tested. The later
 * tests go through `Server` and `UnaskedRecord`, where saves of one record also wait for each
 * other.
 */
import { HttpClient } from '@angular/common/http';
import { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable, switchMap } from 'rxjs';
import { provideService } from '../../../testing/providers';
import { Server } from '../requests/server';
import { UnaskedRecord } from '../requests/unasked-record';
import { LeaveQuestion } from '../saving/leave-question';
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
  // `match` also takes the requests it finds off the controller's list, so a second call shows
  // just what was sent since the first.
  const sent = (path = '/thing') => TestBed.inject(HttpTestingController).match(path);
  const later = (ms: number) => vi.advanceTimersByTimeAsync(ms);

  // Subscribes and notes what the caller is told. An empty `heard` thus means no value, no failure
  // and no end.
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
    caller.unsubscribe();
    expect(waiting.cancelled).toBe(cancelled);
  });

  it('tells callers nothing more when the session ends, and sends no further steps', () => {
    const read = begin(request('GET'));
    const write = begin(request('POST').pipe(switchMap(() => request('POST', '/next-step'))));
    pending.cancelAll();
    // The first call finds the open write and starts a new, empty list, so the second finds none.
    expect([pending.endSession(), pending.endSession()]).toEqual([true, false]);
    expect([read.waiting.cancelled, write.waiting.cancelled]).toEqual([true, false]);
    // The write was not cancelled and still gets its answer, but `switchMap` no longer hears it
    // and so sends no next step.
    write.waiting.flush('{}');
    expect([read.heard, write.heard, sent('/next-step')]).toEqual([[], [], []]);
  });

  it('makes a read wait for writes and their next steps, but no longer than five seconds', async () => {
    const read = (path: string) => pending.afterWrites(request('GET', path)).subscribe();
    read('/free');
    expect(sent('/free').length).toBe(1);

    // The next step is a counted write too, so the read stays back after the first answer until
    // the second one has come.
    const { waiting } = begin(request('POST').pipe(switchMap(() => request('POST', '/next-step'))));
    read('/patient');
    waiting.flush('{}');
    await later(100);
    expect(sent('/patient')).toEqual([]);
    sent('/next-step')[0].flush('{}');
    // `landed` debounces with a timer of 0 ms, which the fake clock has to run before the read
    // goes out.
    await later(0);
    expect(sent('/patient').length).toBe(1);

    begin(request('POST'));
    read('/impatient');
    // The patience is 5000 ms: nothing is sent at 4999, and the read goes out one millisecond
    // later. The write is marked as given up in the same step.
    await later(4999);
    expect(sent('/impatient')).toEqual([]);
    await later(1);
    expect(sent('/impatient').length).toBe(1);
    read('/next');
    expect(sent('/next').length, 'for the same write, only one waits').toBe(1);
    // The older write is still open but given up, so this new one alone holds the read back.
    const next = begin(request('POST'));
    read('/after-another-write');
    expect(sent('/after-another-write')).toEqual([]);
    next.waiting.flush('{}');
    await later(0);
    expect(sent('/after-another-write').length, 'for that write alone').toBe(1);
  });

  it('lets saves of one record take turns, cuts none off, and gives the newest answer', async () => {
    const heard: unknown[] = [];
    const save = (name: string) =>
      TestBed.inject(Server)
        .save('/thing', { name })
        .record()
        .subscribe((answer) => heard.push([name, answer]));
    for (const name of ['one', 'two', 'three', 'four']) save(name);
    const [one, ...others] = sent();
    expect([one.request.body, others]).toEqual([{ name: 'one' }, []]);
    const reply = (to: TestRequest) => to.flush({ ok: to.request.body });
    reply(one);
    const [two] = sent();
    // A save without an answer keeps the next one back for thirty seconds, so the third goes out
    // at 30,000 ms and not at 29,999.
    await later(29_999);
    expect(sent()).toEqual([]);
    await later(1);
    const [three] = sent();
    reply(three);
    await later(600_000);
    // This late answer is older than the third save's, so the caller of the second is given the
    // record named three. The fourth save is never answered here, and its caller hears nothing.
    reply(two);
    expect(heard).toEqual([
      ['one', { name: 'one' }],
      ['three', { name: 'three' }],
      ['two', { name: 'three' }],
    ]);
  });

  it('lets only requests for the same record wait for a save that nobody asked for', async () => {
    const record = new UnaskedRecord<{ filter: string }>(TestBed.inject(Server), '/default');
    record.save({ filter: 'drills' }).subscribe();
    const [save] = sent('/default');
    // The open save is not among the counted writes, so this read is sent at once and
    // `writesLanded` settles without it.
    pending.afterWrites(request('GET', '/page')).subscribe();
    expect(sent('/page').length).toBe(1);
    const landed = vi.fn();
    void pending.writesLanded().then(landed);
    await later(0);
    expect(landed).toHaveBeenCalled();
    const question = vi.spyOn(TestBed.inject(LeaveQuestion), 'hold');
    record.save({ filter: 'games' }).subscribe();
    record.get().subscribe();
    expect([question.mock.calls, sent('/default')]).toEqual([[], []]);
    // The order for one record is first save, second save, read: each goes out after the answer to
    // the one before.
    save.flush('{}');
    sent('/default')[0].flush('{}');
    expect(sent('/default').map(({ request }) => request.method)).toEqual(['GET']);
    expect(pending.endSession()).toBe(false);
  });
});
