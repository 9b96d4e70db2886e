/*
 * Checks when a failure is told in a toast besides being shown in its place. The layout is
 * simulated: `place` sets where the list lies and what covers it, and `rest` lets the next render
 * and the later second look happen. The toast service is replaced by a list of notices, so a test
 * compares what was told with what it expects.
 */
import { EnvironmentInjector, createEnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { UnsavedEdits } from '../saving/unsaved-edits';
import { formTask } from '../tasks/task';
import { ToastService } from '../toasts/toast-service';
import { notDone } from './failure';
import { FailurePlaces, toldFailure } from './told-failure';

describe('toldFailure', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  const list = document.createElement('div');
  const [text, dialog, backdrop] = [list, document.body, document.body].map((parent) =>
    parent.appendChild(document.createElement('p')),
  );
  // The class that Angular CDK gives to a transparent backdrop. It lies on top but hides nothing,
  // so a failure under it counts as seen.
  backdrop.className = 'cdk-overlay-transparent-backdrop';

  function setUp() {
    const failure = TestBed.runInInjectionContext(() => toldFailure());
    const toasts = TestBed.inject(ToastService);
    const told: string[] = [];
    vi.spyOn(toasts, 'toast').mockImplementation((notice) => told.push(notice));
    // `there` lists the elements from the top one down. The second `height` is the vertical
    // position of the point that is asked for: below the window's edge nothing is found.
    const place = (top: number, height: number, there: Element[]) => {
      list.getBoundingClientRect = () => new DOMRect(0, top, 300, height);
      document.elementsFromPoint = (_, height) => (height < innerHeight ? there : []);
    };
    place(100, 40, [text, list]);
    // The order matters: the render takes the first look, and only that look starts the timer for
    // the second.
    const rest = async () => {
      TestBed.tick();
      await vi.runAllTimersAsync();
    };
    return { failure, toasts, told, place, rest };
  }

  const refusal = { reason: { error: 'No', status: 409 } };

  // After the name come the expected toasts, then the top and the height of the list and what lies
  // there. With its top 40 pixels above the lower edge of the window the first line can still be
  // read, with 20 it can't.
  it.each<[string, string[], number, number, Element[]]>([
    ['in sight', [], 100, 40, [text, list]],
    ['beside an open list', [], 100, 40, [backdrop, text, list]],
    ['with further lines below the window', [], innerHeight - 40, 80, [text, list]],
    ['cut off within its first line', ['No'], innerHeight - 20, 80, [text, list]],
    ['covered', ['No'], 100, 40, [dialog, text, list]],
    ['folded', ['No'], 100, 0, [text, list]],
    ['scrolled away', ['No'], innerHeight + 10, 40, []],
  ])('shows a toast only if the failure cannot be seen: %s', async (_, notices, top, height, there) => {
    const { failure, told, place, rest } = setUp();
    TestBed.inject(FailurePlaces).add(list, failure);
    place(top, height, there);
    failure.tell(refusal.reason);
    await rest();
    expect([failure(), told]).toEqual([refusal, notices]);
  });

  it('shows a toast if a newer failure has taken the place of this one, or the place is gone', async () => {
    const { failure, told, rest } = setUp();
    const remove = TestBed.inject(FailurePlaces).add(list, failure);
    // Both calls come before the render. By then the list holds the second failure, so the first
    // is nowhere to be seen and gets the toast. Failures are told apart by their reason object,
    // not by its text.
    failure.tell(refusal.reason);
    failure.tell({ error: 'Neither', status: 409 });
    await rest();
    expect(told).toEqual(['No']);
    remove();
    failure.tell(refusal.reason);
    await rest();
    expect(told).toEqual(['No', 'No']);
  });

  it('shows no toast if a closing dialog hid the failure for a moment, or if it was seen and cleared', async () => {
    const { failure, told, place, rest } = setUp();
    TestBed.inject(FailurePlaces).add(list, failure);
    // The dialog covers the list at the first look and is gone at the second. After that the list
    // is in sight at the first look, so no timer starts, and clearing it changes nothing.
    place(100, 40, [dialog, list]);
    failure.tell(refusal.reason);
    TestBed.tick();
    place(100, 40, [list]);
    await rest();
    failure.tell(refusal.reason);
    TestBed.tick();
    failure.clear();
    await rest();
    expect(told).toEqual([]);
  });

  it('shows a toast during a sign-out, even if the failure can be seen', async () => {
    const { failure, told } = setUp();
    TestBed.inject(FailurePlaces).add(list, failure);
    const unsaved = TestBed.inject(UnsavedEdits);
    void unsaved.flush();
    // No render or timer follows before the check: during a sign-out the toast has to come at
    // once, as the page may not last for a second look.
    failure.tell(refusal.reason);
    unsaved.forget();
    expect(told).toEqual(['No']);
  });

  it('shows no toast if the person has tried again meanwhile', async () => {
    const { failure, told, rest } = setUp();
    failure.tell(refusal.reason);
    // This starts the timer for the second look, which then finds the failure cleared.
    TestBed.tick();
    failure.clear();
    await rest();
    expect(told).toEqual([]);
  });

  it('says in the toast what has failed if the person has left the page', () => {
    const { told } = setUp();
    const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    const answer = new Subject<void>();
    const notice = (reason: unknown) => notDone('The note on Avery', 'saved', reason);
    runInInjectionContext(page, () => formTask(() => answer, { notice })).run();
    // The page goes before its answer comes, so no list can show the failure. The toast must then
    // name the record as well as the reason.
    page.destroy();
    answer.error(refusal.reason);
    expect(told).toEqual(['The note on Avery could not be saved. No']);
  });

  it('shows no toast if another one has just told of the failure', async () => {
    const { failure, toasts, told, rest } = setUp();
    // The real method has to run once, so that the service knows that it has just told something.
    // After `rest` has run the timers, that no longer holds, and the same failure gets its toast.
    vi.mocked(toasts.toast).mockRestore();
    toasts.toast('Avery could not be saved.');
    vi.spyOn(toasts, 'toast').mockImplementation((notice) => told.push(notice));
    failure.tell(refusal.reason);
    await rest();
    expect(told).toEqual([]);
    failure.tell(refusal.reason);
    await rest();
    expect(told).toEqual(['No']);
  });
});
