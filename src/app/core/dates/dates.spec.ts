/*
 * Checks how times turn into text: in a named zone, on the device's clock and as a distance from
 * now. Most cases are tables of input and expected text; the last test drives the button
 * component, which switches between the distance and the device's time.
 */
import { TestBed } from '@angular/core/testing';
import { formatInZone, formatOnDevice, fromNow } from './dates';
import { FancyTimeFromNow } from './fancy-time-from-now';

const noon = '2018-07-01T16:00:00Z';

// The two St. John's rows lie ten minutes apart, on either side of the clocks going back at 04:30
// UTC: 04:25 reads 1:55 AM and 04:35 reads 1:05 AM. They fall in different half hours, so a zone
// name kept for the first must not show up in the second.
it.each([
  [noon, 'America/Toronto', 'h:mm a z', '12:00 PM EDT'],
  [Date.parse(noon), 'Asia/Tokyo', 'EEEE, MMMM d, yyyy', 'Monday, July 2, 2018'],
  ['2027-11-07T04:25:00Z', 'America/St_Johns', 'h:mm a z', '1:55 AM GMT-2:30'],
  ['2027-11-07T04:35:00Z', 'America/St_Johns', 'h:mm a z', '1:05 AM GMT-3:30'],
  [noon, '', 'h:mm a z', ''],
  [null, 'America/Toronto', 'h:mm a z', ''],
  ['some day', 'America/Toronto', 'h:mm a z', ''],
  [noon, 'Nowhere/Land', 'h:mm a z', ''],
])('shows %s in %j as %j: %j', (time, zone, pattern, text) => {
  expect(formatInZone(time, zone, pattern)).toBe(text);
});

it.each(['America/Toronto', 'Asia/Tokyo'])('shows a day without a time as that day in %s', (zone) => {
  vi.stubEnv('TZ', zone);
  // Both texts are made while the stub holds. The zone is restored before the expectation, since a
  // failing one throws and would leave the stub to later tests.
  const shown = [formatInZone('2018-07-01', zone, 'MMM d, yyyy'), formatOnDevice('2018-07-01', 'MMM d, yyyy')];
  vi.unstubAllEnvs();
  expect(shown).toEqual(['Jul 1, 2018', 'Jul 1, 2018']);
});

it.each([
  [3, 'a few seconds ago'],
  [-3, 'in a few seconds'],
  [60 * 5, '5 minutes ago'],
  [3600 * 3, '3 hours ago'],
  [86400 * 2, '2 days ago'],
  [-86400 * 400, 'in 1 year'],
])('calls %i seconds ago "%s"', (seconds, text) => {
  expect(fromNow(Date.now() - seconds * 1000)).toBe(text);
});

it('shows how long ago, or the time itself after a click', async () => {
  const ahead = 60_000;
  const time = Date.now() - 3 * 3_600_000;
  const screen = TestBed.createComponent(FancyTimeFromNow);
  screen.componentRef.setInput('timestamp', time + ahead);
  screen.componentRef.setInput('offset', ahead);
  await screen.whenStable();
  const button: HTMLButtonElement = screen.nativeElement.querySelector('button');
  expect(button.textContent).toBe('3 hours ago');
  button.click();
  await screen.whenStable();
  // This proves that the offset is taken off: one minute is rounded away in "3 hours ago", but
  // shows in a clock time.
  expect(button.textContent).toBe(formatOnDevice(time, 'MMM d, yyyy h:mm a'));
});
