/*
 * Checks the pure functions of the administration pages: reading typed addresses, finding numbers
 * in text and naming the time zone. The tables pair an input with its exact result.
 */
import { getPeople, validateEmail } from './people';
import { fuzzyNum } from './pretty-numbers';
import { getTimezoneName } from './time-zone-name';

// The time zone cases replace a method of `Date.prototype`, which would otherwise stay replaced
// for later tests.
afterEach(() => vi.restoreAllMocks());

describe('a typed list of addresses', () => {
  // In names only the first dot and the first underscore become spaces, so "a.b.c_d_e" gives "a
  // b.c d_e". In a guid all dots become dashes.
  it.each([
    [
      ' Ann B. Lee <ann.lee@mail.example.com> ',
      [['Ann B  Lee', 'ann.lee@mail.example.com', 'ann-lee-mail-example-com']],
    ],
    ['a.b.c_d_e@x.org', [['a b.c d_e', 'a.b.c_d_e@x.org', 'a-b-c_d_e-x-org']]],
    ['a@x.org;b@x.org, nobody, c@x.org', ['a', 'b', 'c'].map((name) => [name, `${name}@x.org`, `${name}-x-org`])],
    ['<a@x.org>', []],
    [',,', []],
  ])('reads "%s"', (typed, people) => {
    expect(getPeople(typed).map(({ name, email, guid }) => [name, email, guid])).toEqual(people);
  });

  it('knows a well-formed address', () => {
    const good = ['é+1@a-b.c.org', '"a b@"@x.org', 'a@[10.0.0.1]'];
    const bad = ['.a@x.org', 'a..b@x.org', 'a b@x.org', 'a@x', 'a@x.o', 'a@x.o1', 'a@[1.2.3]', 'a@x.org '];
    expect([...good, ...bad].filter(validateEmail)).toEqual(good);
  });
});

it('finds the number in a formatted text', () => {
  expect(['$1,234.50', '-12 %', 'none', '-'].map(fuzzyNum)).toEqual([1234.5, -12, 0, 0]);
});

it.each([
  [-150, -210, 'America/St_Johns'],
  [0, 0, 'Africa/Casablanca'],
  [600, 660, 'Australia/Sydney'],
  [-210, -210, 'US/Pacific'],
])('takes the offsets %i in July and %i in January for %s', (july, january, name) => {
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockImplementation(function (this: Date) {
    // `getTimezoneOffset` counts minutes behind UTC, so 600 ahead is reported as -600. Months
    // count from 0, which makes 6 July.
    return -(this.getUTCMonth() === 6 ? july : january);
  });
  expect(getTimezoneName()).toBe(name);
});
