/*
 * Checks how marks behave around the request that stores them: while it runs, when it fails, next
 * to reads of the same plan and when the session ends. Requests are answered by hand, so each test
 * decides in which order the answers arrive.
 */
import { TestBed } from '@angular/core/testing';
import { answer, refuse, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { CurrentUser } from '../../identity/current-user';
import { TrainoraLibraryRepository } from '../trainora-library-repository';
import { CompletionMarks } from './completion-marks';

describe('Completion marks', () => {
  const plan = { src_id: 12, is_complete: false };
  // toggle() first awaits isAuthenticated(), so the request isn't there yet right after the call
  // and has to be waited for.
  const request = () => vi.waitFor(() => sent('POST identity/self/trainora/completed-practice-plans/12'));
  let marks: CompletionMarks;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideService() });
    vi.spyOn(TestBed.inject(CurrentUser), 'isAuthenticated').mockResolvedValue(true);
    marks = TestBed.inject(CompletionMarks);
  });

  it('change with the answer, once, for every record of the plan and no other', async () => {
    // The second press finds the plan already saving and returns, so a single request is sent.
    const presses = [marks.toggle(plan), marks.toggle(plan)];
    const saving = await request();
    expect(marks.isComplete(plan)).toBe(false);
    expect(answer(saving, { is_complete: true })).toEqual({ is_complete: true });
    await Promise.all(presses);
    // The copy has the same src_id and finds the mark. The text '12' is another key than the
    // number 12, so that record speaks for itself.
    expect([{ ...plan }, { src_id: '12' }].map((one) => marks.isComplete(one))).toEqual([true, false]);
  });

  it('leave a plan as it is read when they could not be stored', async () => {
    const press = marks.toggle(plan);
    refuse(await request());
    await press;
    // After a refusal the mark holds no value of its own, so each record shows its own
    // is_complete.
    expect([plan, { ...plan, is_complete: true }].map((one) => marks.isComplete(one))).toEqual([false, true]);
  });

  it('give way to what is read later, but not to a read that was sent before them', async () => {
    const plans = TestBed.inject(TrainoraLibraryRepository);
    const place = { activity: 'hockey', division: 'atom', src_id: plan.src_id };
    const readPlan = () => {
      plans.getPracticePlan(place).subscribe();
      return sent('GET trainora/library/practice-plans/hockey/atom/12');
    };
    // Sent while there is no mark, so its answer finds nothing that it may replace. The second
    // read starts with the stored mark in place, and its answer sets that mark to false.
    const early = readPlan();
    const press = marks.toggle(plan);
    answer(await request(), { is_complete: true });
    await press;
    answer(early, plan);
    expect(marks.isComplete(plan)).toBe(true);
    answer(readPlan(), plan);
    // The record says true, yet the result is false, which shows that the renewed mark decides and
    // not the record.
    expect(marks.isComplete({ ...plan, is_complete: true })).toBe(false);
  });

  it("don't reach the next session", async () => {
    const press = marks.toggle(plan);
    const saving = await request();
    // Unloading empties the marks while the request is under way. The late answer no longer finds
    // the mark that toggle() had set, so nothing is written.
    TestBed.inject(CurrentUser).unload();
    answer(saving, { is_complete: true });
    await press;
    expect([marks.isComplete(plan), marks.isSaving(plan)]).toEqual([false, false]);
  });
});
