/*
 * Checks when `respond` posts an answer, when it first reads the record again, and what it tells
 * the person on a refusal. `answerIn` lays a few changes over the base record, answers "in" and
 * returns the fake backend, on which the test then meets the requests one by one. The check after
 * each test fails if a request was sent that the test didn't expect.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EMPTY } from 'rxjs';
import { provideService } from '../../testing/providers';
import { ConfirmationModalService } from '../core/dialogs/confirmation-modal-service';
import { Attendance } from './attendance';
import { AttendanceRepository } from './attendance-repository';

const attendances = 'https://zave.test/api/v3/teams/herons/events/12/attendances';
const attendance: Attendance = {
  event_id: 12,
  member_id: 5,
  member_name: 'Sam',
  status: 'no response',
  can_respond_in: true,
  can_respond_out: true,
  can_not_respond_in_reason: '',
  can_not_respond_out_reason: '',
};
/**
 * Only "in" is closed, as that is the answer the tests give.
 */
const closed = { can_respond_in: false, can_not_respond_in_reason: 'The team is full.' };

describe('AttendanceRepository', () => {
  // `EMPTY` completes without a value, so the tests don't depend on a choice made in the dialog.
  const openConfirmation = vi.fn(() => EMPTY);
  const stored = vi.fn();
  const failed = vi.fn();

  const answerIn = (held: Partial<Attendance>) => {
    TestBed.inject(AttendanceRepository)
      .respond('herons', { ...attendance, ...held }, 'in')
      .subscribe({ next: stored, error: failed });
    return TestBed.inject(HttpTestingController);
  };

  beforeEach(() => {
    // The spies are shared by the tests, so their calls would add up without this. Clearing keeps
    // the implementation: `openConfirmation` still returns `EMPTY`.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [provideService(), { provide: ConfirmationModalService, useValue: { openConfirmation } }],
    });
  });

  afterEach(() => TestBed.inject(HttpTestingController).verify());

  it('sends an answer once, and none that is stored already', () => {
    const service = answerIn({ id: 7 });
    const request = service.expectOne({ method: 'POST', url: `${attendances}/7?member_id=5` });
    expect(request.request.body).toEqual({ ...attendance, id: 7, status: 'in' });
    request.flush({ ok: { ...attendance, id: 7, status: 'in' } });
    // The status is 'in' already, so this must succeed without a request. That makes two calls of
    // `stored` after a single POST.
    answerIn({ id: 7, status: 'in' });
    expect(stored).toHaveBeenCalledTimes(2);
  });

  it('asks again when its record allows no answer, as that may have changed', () => {
    const service = answerIn(closed);
    // The held record has no id, so it is read by its member. The fresh one allows the answer, and
    // the POST follows.
    service.expectOne(`${attendances}/membership/5`).flush({ ok: attendance });
    service.expectOne({ method: 'POST', url: `${attendances}?member_id=5` }).flush({ ok: { ...attendance, id: 7 } });
    expect(stored).toHaveBeenCalledWith({ ...attendance, id: 7 });
  });

  // In the first case the fresh record is closed too, so no POST may follow. In the second it is
  // open, and the service refuses with a 409. The person must read the same words both times.
  it.each([
    ['the record says', { ...attendance, ...closed }, undefined],
    ['the service says', attendance, 'The team is full.'],
  ])('tells why there is no answer, as %s', (_, current, refusal) => {
    const service = answerIn(closed);
    service.expectOne(`${attendances}/membership/5`).flush({ ok: current });
    if (refusal) {
      const body = { errors: [{ message: refusal }] };
      service.expectOne(`${attendances}?member_id=5`).flush(body, { status: 409, statusText: 'Conflict' });
    }
    expect(openConfirmation).toHaveBeenCalledWith(expect.anything(), 'The team is full.', 'Close');
    expect(failed).toHaveBeenCalled();
  });
});
