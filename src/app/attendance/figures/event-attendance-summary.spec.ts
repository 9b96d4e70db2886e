/*
 * Checks the figures that the summary shows in its different forms, and how it follows changed
 * answers. `open` draws the component and answers its first request, so each test goes on from a
 * finished load.
 */
import { TestBed } from '@angular/core/testing';
import { anAttendance } from '../../../testing/event';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { show, textsOf } from '../../../testing/screen';
import { ApplicationEvents } from '../../core/events/application-events';
import { EventAttendanceSummary } from './event-attendance-summary';

const request = 'GET teams/herons/events/12/attendanceSummary';
/**
 * A `max` of 0 is to be shown as no limit: Defence, with 2 in, reads '2 / ∞'.
 */
const counts = {
  total_in_count: 3,
  total_out_count: 1,
  fulltime_members_in_count: 3,
  total_fulltime_members: 10,
  spare_members_in_count: 0,
  total_spare_members: 2,
  position_counts: [
    { name: 'Goalie', in_count: 1, max: 2 },
    { name: 'Defence', in_count: 2, max: 0 },
  ],
};

describe('EventAttendanceSummary', () => {
  function open(type: string, given: object = counts): void {
    TestBed.configureTestingModule({ providers: provideService() });
    show(EventAttendanceSummary, { teamToken: 'herons', eventId: 12, type });
    answer(request, given);
  }

  // The last case has no positions and nobody in among full-time members or spares, so the small
  // form shows no lines. With others in, '0 / 2' for the spares does appear.
  it.each([
    ['full', counts, ['3 IN', '1 OUT', '3 / 10 Full-time', '0 / 2 Spares', '1 / 2 Goalie', '2 / ∞ Defence']],
    ['small', counts, ['1 / 2', '2 / ∞', '3 / 10', '0 / 2']],
    ['small', { ...counts, fulltime_members_in_count: 0, position_counts: null }, []],
  ])('shows its %s form', (type, given, lines) => {
    open(type, given);
    expect(textsOf('li, dd')).toEqual(lines);
  });

  it('follows the answers of its own event, and keeps its figures when that fails', () => {
    open('table');
    const announce = (event_id: number) => {
      TestBed.inject(ApplicationEvents).announce('qz.attendance.updated', anAttendance(5, { event_id }));
      // Lets pending effects run, so that a request caused by the announcement is sent before the
      // test looks for it.
      TestBed.tick();
    };
    announce(13);
    expect(allSent()).toEqual([]);
    announce(12);
    refuse(request);
    // These are the totals of the first reply, 3 in and 1 out, which the refused second request
    // must not clear.
    expect(textsOf('.badge')).toEqual(['3', '1']);
  });
});
