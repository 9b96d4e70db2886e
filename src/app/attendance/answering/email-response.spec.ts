/*
 * Checks that `m` becomes a number, and that a null `u` or a misspelt `resp` gives no response.
 */
import { emailResponse } from './email-response';

describe('emailResponse', () => {
  it.each([
    [
      { m: '5', u: '9', resp: 'out' },
      { member_id: 5, status: 'out' },
    ],
    [{ m: '5', u: null, resp: 'in' }, undefined],
    [{ m: '5', u: '9', resp: 'inn' }, undefined],
  ])('of %o is %o', (params, response) => expect(emailResponse(params)).toEqual(response));
});
