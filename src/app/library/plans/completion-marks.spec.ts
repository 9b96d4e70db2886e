import { TestBed } from '@angular/core/testing';
import { answer, sent } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { CurrentUser } from '../../identity/current-user';
import { CompletionMarks } from './completion-marks';

describe('Completion marks', () => {
  const plan = { src_id: 12, is_complete: false };
  const request = () => vi.waitFor(() => sent('POST identity/self/trainora/completed-practice-plans/12'));
  let marks: CompletionMarks;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideService() });
    vi.spyOn(TestBed.inject(CurrentUser), 'isAuthenticated').mockResolvedValue(true);
    marks = TestBed.inject(CompletionMarks);
  });

  it('change with the answer, once, for every record of the plan and no other', async () => {
    const presses = [marks.toggle(plan), marks.toggle(plan)];
    const saving = await request();
    expect(marks.isComplete(plan)).toBe(false);
    expect(answer(saving, { is_complete: true })).toEqual({ is_complete: true });
    await Promise.all(presses);
    expect([{ ...plan }, { src_id: '12' }].map((one) => marks.isComplete(one))).toEqual([true, false]);
  });

  it("don't reach the next session", async () => {
    const press = marks.toggle(plan);
    const saving = await request();
    TestBed.inject(CurrentUser).unload();
    answer(saving, { is_complete: true });
    await press;
    expect([marks.isComplete(plan), marks.isSaving(plan)]).toEqual([false, false]);
  });
});
