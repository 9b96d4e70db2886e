/*
 * Runs `leaveFor` against a stubbed global `location`, so that no page is left, and counts the
 * `assign` calls: `true` stands for one, `false` for none.
 */
import { leaveFor } from './leave-for';

it.each([
  ['https://rink.test/?code=1', true],
  ['/connected?code=1', true],
  ['rinkapp://done', true],
  ['javascript:alert(1)', false],
  [' JavaScript:alert(1)', false],
  ['data:text/html,<script>alert(1)</script>', false],
])('leaves for "%s": %s', (address, expected) => {
  const assign = vi.fn();
  vi.stubGlobal('location', { assign });
  leaveFor(address);
  vi.unstubAllGlobals();
  expect(assign).toHaveBeenCalledTimes(Number(expected));
});
