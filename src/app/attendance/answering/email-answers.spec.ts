/*
 * Checks that the answer from an invitation's link waits for a reading that succeeds, is posted at
 * most once, and is dropped when its member isn't among the person's own. `read` starts a reading
 * as a page would, and runs three times: one is refused, two are answered.
 */
import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { anAttendance } from '../../../testing/event';
import { allSent, answer, refuse } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { MailErrand } from '../../core/navigation/mail-errand';
import { AttendanceStore } from '../attendance-store';
import { EmailAnswers } from './email-answers';

const attendances = '/api/v3/teams/herons/events/12/attendances';

describe('EmailAnswers', () => {
  it.each([
    ['the second child', '6', [`POST ${attendances}?member_id=6`]],
    ['nobody, when the link is about somebody else’s child', '7', []],
  ])('answers once for %s, as soon as their answers can be read', (_, m, saves) => {
    // `forget` really removes the errand, as the third reading has to find nothing pending.
    const errand = { pending: { params: { m, u: '9', resp: 'out' } }, forget: () => delete errand.pending } as {
      pending?: object;
      forget: () => void;
    };
    TestBed.configureTestingModule({
      providers: [provideService(), provideUIRouter(), { provide: MailErrand, useValue: errand }],
    });
    const read = () => {
      const own = TestBed.inject(AttendanceStore).own('herons', 12);
      // The shared reading passes its error on to this subscriber too, so it needs a handler of
      // its own.
      TestBed.inject(EmailAnswers)
        .giveAfter(own, () => Promise.resolve({}))
        .subscribe({ error: () => undefined });
    };
    const own = [anAttendance(5), anAttendance(6)];
    read();
    // The refusal must leave the errand in place, or the second reading would have nothing to
    // give.
    refuse(`GET ${attendances}/self`);
    read();
    answer(`GET ${attendances}/self`, own);
    expect(allSent()).toEqual(saves);
    read();
    answer(`GET ${attendances}/self`, own);
    // This holds for member 7 as well: a reading without a match forgets the errand too.
    expect(allSent()).toEqual([]);
  });
});
