/*
 * Fetches calendar feeds with plain requests, opening no page, and checks them as iCalendar text.
 * One test compares what the feeds of several people contain; the other looks at the zones, places
 * and line ends of a team's feed.
 */
import { expect, test } from '../support/journey';

test('a person’s calendar feed has the events of all their teams, and of no other', async ({ request }) => {
  const feed = await (await request.get('/users/1/ical')).text();
  expect(feed).toContain('SUMMARY:Tuesday practice');
  expect(feed).toContain('SUMMARY:Saturday training');
  expect(await (await request.get('/users/9/ical')).text()).not.toContain('Tuesday practice');
  expect((await request.get('/users/0/ical')).status()).toBe(404);
});

test('a team’s calendar feed has each event on the clocks of its place, and how these change', async ({ request }) => {
  const answer = await request.get('/teams/harbour-herons/ical');
  expect(answer.headers()['content-type']).toContain('text/calendar');
  // iCalendar folds a long line with a line end and a space; joining these keeps a fold from
  // splitting the texts sought below.
  const feed = (await answer.text()).replaceAll('\r\n ', '');

  expect(feed).toMatch(/DTSTART;TZID=America\/Halifax:\d{8}T193000\r\n/);
  expect(feed).toContain('LOCATION:Citadel Forum\\n8 Forum Lane\\, Halifax\\, Nova Scotia\\, Canada\r\n');
  const practices = feed.split('BEGIN:VEVENT').filter((event) => event.includes('SUMMARY:Tuesday practice'));
  expect(practices.length).toBeGreaterThan(30);
  for (const practice of practices) expect(practice).toMatch(/DTSTART;TZID=America\/Toronto:\d{8}T200000\r\n/);

  // Both searches find the first match, so this zone has to be described first: behind another
  // one, the slice would be empty.
  const toronto = feed.slice(feed.indexOf('TZID:America/Toronto'), feed.indexOf('END:VTIMEZONE'));
  expect(toronto).toMatch(/DTSTART:\d{8}T020000\r\nTZOFFSETFROM:(-0500\r\nTZOFFSETTO:-0400|-0400\r\nTZOFFSETTO:-0500)/);
});
