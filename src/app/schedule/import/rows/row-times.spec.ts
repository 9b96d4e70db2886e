/*
 * Checks which texts count as a row's date or time, and which moment they give in a zone. Dates
 * need one separator used twice and a day that exists; times need a single space before the half
 * of the day.
 */
import { isValidEventDateString, isValidEventTimeString, readDateTime } from './row-times';

it('knows the dates that a schedule may hold', () => {
  const valid = ['2020/02/29', '2020-02-29', '2018/12/31'];
  const invalid = [
    ...['2019/02/29', '2018/13/01', '2018/1/05', '18/01/05', '2018.01.05', '2018/01-05', '05/02/2018', '2018/04/31'],
    ...[' 2018/01/05', '2018/01/05 ', '2018/00/10', '', undefined],
  ];
  // Filtering for the wrong verdicts makes a failing test print the texts concerned.
  expect(valid.filter((text) => !isValidEventDateString(text))).toEqual([]);
  expect(invalid.filter(isValidEventDateString)).toEqual([]);
});

it('knows the times that a schedule may hold', () => {
  const valid = ['1:05 pm', '01:05 pm', '12:00 am', '1:05 PM', '1:05 p.m.', '9:00 p', '09:00 A.M.'];
  const invalid = [
    '0:05 am',
    '1:5 pm',
    '1:05pm',
    '13:05',
    '13:05 pm',
    '1:60 pm',
    '1:05  pm',
    '00:05 am',
    '',
    undefined,
  ];
  expect(valid.filter((text) => !isValidEventTimeString(text))).toEqual([]);
  expect(invalid.filter(isValidEventTimeString)).toEqual([]);
});

// Twelve counts as hour 0 of its half: 12:15 am is 00:15 in Toronto, thus 05:15 UTC in February,
// and 12:15 pm is 17:15 UTC.
it.each([
  ['12:15 am', '2018-02-05T05:15:00.000Z'],
  ['12:15 pm', '2018-02-05T17:15:00.000Z'],
  ['9:00 p.m.', '2018-02-06T02:00:00.000Z'],
])("reads %s on the clocks of the event's place", (time, moment) => {
  expect(readDateTime('2018/02/05', time, 'America/Toronto').toISOString()).toBe(moment);
});
