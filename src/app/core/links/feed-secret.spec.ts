/*
 * Checks that only the scheme and host of a feed's address survive, alone or deep inside a report.
 */
import { schemeAndHost, withoutFeedSecrets } from './feed-secret';

describe("a feed's secret", () => {
  it.each([
    [' webcal://cal.example.com/private/abc.ics', 'webcal://cal.example.com'],
    ['https://kim:p@ss@cal.example.com:8443?key=abc', 'https://cal.example.com:8443'],
    ['cal.example.com/abc', 'cal.example.com'],
    ['', ''],
  ])('is cut off "%s"', (address, told) => expect(schemeAndHost(address)).toBe(told));

  it('is cut out of the requests that a report tells of', () => {
    // Encoding keeps the "&b=2" inside the `webcal` value, so it goes with the secret while "&x=1"
    // stays.
    const url = `/events/import/webcal?webcal=${encodeURIComponent('https://cal.example.com/abc?key=1&b=2')}&x=1`;
    expect(withoutFeedSecrets({ breadcrumbs: [{ url }] })).toEqual({
      breadcrumbs: [{ url: '/events/import/webcal?webcal=https://cal.example.com&x=1' }],
    });
  });
});
