/*
 * Tests where people go after sign-in or registration. `getTargetState` picks the page from the
 * address or the last page, and `goTo` falls back to home when it can't go there. `service` sets
 * up a few states and puts a fixed last page in place of `PreviousState`.
 */
import { TestBed } from '@angular/core/testing';
import { StateService, provideUIRouter } from '@uirouter/angular';
import { PreviousState } from '../../core/navigation/previous-state';
import { UserRegistrationService } from './user-registration-service';

const page = { name: 'page', params: { id: 7 } };
const home = { name: 'user.home', params: { json: '', raw: {} } };

describe('UserRegistrationService', () => {
  function service(previous?: typeof page) {
    const pages = [{ name: 'user' }, { name: 'user.home' }, { name: 'page', params: { id: null } }];
    // `logout` exists here, so the last test shows that it is turned down although the router
    // knows it.
    const states = [...pages, { name: 'logout' }];
    TestBed.configureTestingModule({
      providers: [provideUIRouter({ states }), { provide: PreviousState, useValue: { destination: previous } }],
    });
    return TestBed.inject(UserRegistrationService);
  }

  // A row holds a title, the address's parameters, the last page and the expected target. The
  // address wins over the last page, as the third row shows. `json` keeps the text as it came,
  // while `raw` takes only plain values: of `a` to `d` in the fourth row, `a` and `b` remain.
  it.each([
    ['home by itself', {}, undefined, home],
    ['to the last page', {}, page, { name: 'page', params: { json: '{"id":7}', raw: { id: 7 } } }],
    [
      'where the address says',
      { dest: 'x', destParams: '{"a":1}' },
      page,
      { name: 'x', params: { json: '{"a":1}', raw: { a: 1 } } },
    ],
    [
      'there without the records and lists that the address brings along',
      { dest: 'x', destParams: '{"a":"1","b":true,"c":{"id":1},"d":[1]}' },
      undefined,
      { name: 'x', params: { json: '{"a":"1","b":true,"c":{"id":1},"d":[1]}', raw: { a: '1', b: true } } },
    ],
    [
      'there without unreadable parameters',
      { dest: 'x', destParams: '{a' },
      undefined,
      { name: 'x', params: { json: '{a', raw: {} } },
    ],
    [
      'there without a list for parameters',
      { dest: 'x', destParams: '7' },
      undefined,
      { name: 'x', params: { json: '7', raw: {} } },
    ],
  ])('leads %s', (_, params, previous, expected) => {
    expect(service(previous).getTargetState(params)).toEqual(expected);
  });

  // To the router, `.x` means a child of the current state and `^` its parent, so neither names a
  // page by itself.
  it.each(['nowhere', '.x', '^', 'logout'])('leads home where there is no such page as "%s"', async (name) => {
    service().goTo({ name, params: { raw: {} } });
    await vi.waitFor(() => expect(TestBed.inject(StateService).current.name).toBe('user.home'));
  });
});
