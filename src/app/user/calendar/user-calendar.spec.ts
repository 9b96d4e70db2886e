/*
 * Checks that analytics hear of a turned month once, even if the read for it fails and is
 * repeated.
 */
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { throwError } from 'rxjs';
import { provideService } from '../../../testing/providers';
import { press, show } from '../../../testing/screen';
import { Analytics } from '../../core/analytics/analytics';
import { ToastService } from '../../core/toasts/toast-service';
import { UserTeams } from '../../team/user-teams';
import { UserCalendar } from './user-calendar';
import { UserCalendarRepository } from './user-calendar-repository';

it('reports a change of month once, however often its events are asked for', () => {
  // Each read fails at once, which brings up the button "Try again".
  const [record, eventsOfMonth] = [vi.fn(), vi.fn(() => throwError(() => 'Refused.'))];
  TestBed.configureTestingModule({
    providers: [
      provideService(),
      provideUIRouter(),
      UserTeams,
      { provide: UserCalendarRepository, useValue: { eventsOfMonth } },
      { provide: Analytics, useValue: { record } },
      { provide: ToastService, useValue: { toast: vi.fn() } },
    ],
  });
  show(UserCalendar);
  press('Next month');
  press('Try again');
  // The first month, the next one and its retry. Only the second read follows a press of "Next
  // month", so the other two report nothing.
  expect(eventsOfMonth).toHaveBeenCalledTimes(3);
  expect(record.mock.calls).toEqual([['Calendar: User changed the month']]);
});
