import { TimeoutError } from 'rxjs';
import { RawAnswer, UnclearAnswer, isRefusal, mayBeDone, notDone } from './failure';

it('takes a message about a field for a refusal, but no answer that never came', () => {
  expect(isRefusal({ amount: 'The amount must be above zero.' })).toBe(true);
  expect(isRefusal(new TimeoutError())).toBe(false);
});

it('calls nothing undone while nobody knows', () => {
  expect(notDone('Avery', 'saved', { error: 'Too long.', status: 409 })).toBe('Avery could not be saved. Too long.');
  expect(notDone('Avery', 'saved', new UnclearAnswer(0, '', null))).toMatch(/^Avery may not have been saved\./);
});

it.each<[string, unknown, boolean]>([
  ['the service failed at', { error: 'Sorry.', status: 500 }, true],
  ['got no answer', new UnclearAnswer(504, '', null), true],
  ['was refused', { error: 'Too long.', status: 409 }, false],
  ['never left the device', new RawAnswer(0, '', null), false],
])('knows whether a write may be done that %s', (_, failure, expected) => {
  expect(mayBeDone(failure)).toBe(expected);
});
