import { TimeoutError } from 'rxjs';
import { isRefusal } from './failure';

it('takes a message about a field for a refusal, but no answer that never came', () => {
  expect(isRefusal({ amount: 'The amount must be above zero.' })).toBe(true);
  expect(isRefusal(new TimeoutError())).toBe(false);
});
