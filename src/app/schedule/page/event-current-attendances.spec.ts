/*
 * Checks that each card gets the answer of its own member, matched by id and not by its place in
 * the response.
 */
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { anAttendance, provideEvent } from '../../../testing/event';
import { answer } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { show } from '../../../testing/screen';
import { provideTeam } from '../../../testing/team';
import { EventCurrentAttendances } from './event-current-attendances';
import { EventStore } from './event-store';

it('answers on each card for the one whom it names, in whatever order the answers come', () => {
  TestBed.configureTestingModule({ providers: [provideService(), provideUIRouter(), provideTeam(), provideEvent()] });
  const { currentUserAttendances } = TestBed.inject(EventStore);
  show(EventCurrentAttendances, { currentUserAttendances });
  // Morgan's answer comes second, so a card that simply took the first one would be found out.
  const own = [anAttendance(101), anAttendance(100, { member_name: 'Morgan' })];
  answer('GET /api/v3/teams/herons/events/12/attendances/self', own);
  // The section is named after the membership, while the toggle is given only the attendance. The
  // two names agree only if the right pair was made.
  const toggle = document.querySelector('section[aria-label=Morgan] [role=group]');
  expect(toggle?.getAttribute('aria-label')).toBe('Answer for Morgan');
});
