import { TestBed } from '@angular/core/testing';
import { provideUIRouter } from '@uirouter/angular';
import { anAttendance } from '../../../testing/event';
import { allSent, answer } from '../../../testing/network';
import { provideService } from '../../../testing/providers';
import { EmailAnswers } from './email-answers';

const attendances = '/api/v3/teams/herons/events/12/attendances';

describe('EmailAnswers', () => {
  it.each([
    ['the second child', 6, [`POST ${attendances}?member_id=6`]],
    ['nobody, when the link is about somebody else’s child', 7, []],
  ])('answers for %s', (_, member_id, saves) => {
    TestBed.configureTestingModule({ providers: [provideService(), provideUIRouter()] });
    TestBed.inject(EmailAnswers).carryOut('herons', 12, { member_id, status: 'out' }, Promise.resolve({}));
    answer(`GET ${attendances}/self`, [anAttendance(5), anAttendance(6)]);
    expect(allSent()).toEqual(saves);
  });
});
