/*
 * Checks how an application form starts for different people and what it sends. The first test
 * runs the real history and form together, from a remembered application to the locked fields; the
 * second gives the form an applicant directly.
 */
import { TestBed } from '@angular/core/testing';
import { User } from '../../identity/user';
import { applicationForm, applicationOf } from './application-form';
import { ApplicationHistory } from './application-history';

const kim = { id: 1, name: 'Kim', email: 'kim@example.com' } as User;
/**
 * The empty name matters: it must stay open for typing even though the account is locked.
 */
const lee = { id: 2, name: '', email: 'lee@example.com' } as User;

describe('an application form', () => {
  // The history lives in session storage, so an application left over from one case would change
  // how the next one starts.
  beforeEach(() => sessionStorage.clear());

  // Each row holds a label, who applied to the herons, the team now asked about, who is there now,
  // and the expected start. Null stands for a visitor without an account.
  it.each([
    ['a visitor who applied', null, 'herons', null, { locked: ['name', 'email'], email: kim.email, hasApplied: true }],
    [
      'that visitor at another team',
      null,
      'jets',
      null,
      { locked: ['name', 'email'], email: kim.email, hasApplied: false },
    ],
    [
      'that visitor, now signed in',
      null,
      'herons',
      kim,
      { locked: ['name', 'email'], email: kim.email, hasApplied: true },
    ],
    ['whoever follows a sign-out', kim, 'jets', null, { locked: [], email: kim.email, hasApplied: false }],
    ['another account, without a name', kim, 'herons', lee, { locked: ['email'], email: lee.email, hasApplied: false }],
  ])('starts for %s', (_, first, team, next, expected) => {
    const history = TestBed.inject(ApplicationHistory);
    history.remember('herons', { name: 'Kim', email: 'kim@example.com' }, first);
    const applicant = history.applicantTo(team, next);
    const form = applicationForm(applicant);
    const locked = ['name', 'email'].filter((name) => form.get(name)?.disabled);
    expect({ locked, email: form.getRawValue().email, hasApplied: applicant.hasApplied }).toEqual(expected);
  });

  it('sends the position as text, and nothing that was never touched', () => {
    const form = applicationForm({ name: ' Kim ', email: 'kim@example.com', isLocked: true, hasApplied: false });
    form.patchValue({ position: { id: 3, name: 'Goalie' }, player_group: 'Spare' });
    // The trip through JSON drops the keys that are undefined, such as the untouched message;
    // toStrictEqual would otherwise count them.
    expect(JSON.parse(JSON.stringify(applicationOf(form)))).toStrictEqual({
      name: 'Kim',
      email: 'kim@example.com',
      position: '{"id":3,"name":"Goalie"}',
      player_group: 'Spare',
    });
    // Sets the message and gives back whether the whole form is valid, which also needs the
    // position and status filled in above.
    const takes = (length: number) => (form.patchValue({ message: 'x'.repeat(length) }), form.valid);
    expect([takes(150), takes(151)]).toEqual([true, false]);
  });
});
