/*
 * Checks how failures are sorted into refusals, known failures and unclear outcomes.
 */
import { TimeoutError } from 'rxjs';
import { UnclearAnswer, isRefusal, notDone } from './failure';

it('counts a message about a field as a refusal, but not a missing answer', () => {
  // There is no status here, so the message alone makes it a refusal. A `TimeoutError` has text
  // too, but `fieldErrors` ignores errors.
  expect(isRefusal({ amount: 'The amount must be above zero.' })).toBe(true);
  expect(isRefusal(new TimeoutError())).toBe(false);
});

it('does not say that something failed if nobody knows', () => {
  expect(notDone('Avery', 'saved', { error: 'Too long.', status: 409 })).toBe('Avery could not be saved. Too long.');
  expect(notDone('Avery', 'saved', new UnclearAnswer(0, '', null))).toMatch(/^Avery may not have been saved\./);
});
