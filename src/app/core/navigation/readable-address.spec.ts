import { readableAddress } from './readable-address';

it.each([
  ['/login?email=100%', '/login?email=100%25'],
  ['/register?name=Jos%E9+M%C3%BCller', '/register?name=Jos%C3%A9%20M%C3%BCller'],
  ['/a+b?pl=%zz%2B#/%', '/a+b?pl=%25zz%2B#/%25'],
  ['//home', '//home'],
])('reads %s as %s', (address, readable) => {
  expect(readableAddress(new URL(`https://zave.test${address}`))).toBe(`https://zave.test${readable}`);
});
