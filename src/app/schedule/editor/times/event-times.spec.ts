/*
 * Checks how picks change the times of an event and which times of day are offered or found by
 * typing. Every case runs on devices in three zones, so a result that depends on the device's zone
 * instead of the event's fails in at least one of them. Most cases start from the shared `game`,
 * build their input with `day` and `at`, and compare clock times in a named zone. As `game` is
 * shared, the picks must return new times and leave it unchanged.
 */
import { formatInZone } from '../../../core/dates/dates';
import { calendarDay } from '../../../core/dates/wall-clock';
import {
  EventTimes,
  earliestTime,
  endsBeforeStart,
  inZoneOfPlace,
  pickEnd,
  pickEndDay,
  pickRepeatUntil,
  pickStart,
  pickStartDay,
  timesOf,
} from './event-times';
import { timesOfDay, typedTime } from './times-of-day';

const toronto = 'America/Toronto';
const vancouver = 'America/Vancouver';

/** July 4 at 8:00 PM until 10:00 PM in Toronto. */
const game: EventTimes = {
  start: new Date('2026-07-05T00:00:00Z'),
  end: new Date('2026-07-05T02:00:00Z'),
  repeatUntil: null,
  lostRepeatUntil: false,
};

/**
 * Reads a moment back as a clock time, so that the expectations can be written the way a user sees
 * them.
 */
function shown(time: Date | null, zone = toronto) {
  return formatInZone(time, zone, 'MMM d h:mm a');
}

describe.each(['UTC', 'America/Vancouver', 'Pacific/Auckland'])('on a device in %s', (device) => {
  // Set before each test, so dates built from local parts, as in `day`, must be created inside a
  // test and not while the file loads.
  beforeEach(() => vi.stubEnv('TZ', device));
  afterEach(() => vi.unstubAllEnvs());

  // The picks are functions, so that `day` runs under the device's zone. A moved end lies 90
  // minutes after the start: 10:05 PM gives 11:35 PM. An end equal to the start is kept, as only
  // an earlier one counts as wrong.
  it.each<[string, (times: EventTimes) => EventTimes, string, string]>([
    ['an earlier start keeps the end', (t) => pickStart(t, at('07-04T18:00')), 'Jul 4 6:00 PM', 'Jul 4 10:00 PM'],
    ['a start at the end keeps it', (t) => pickStart(t, at('07-04T22:00')), 'Jul 4 10:00 PM', 'Jul 4 10:00 PM'],
    ['a start past the end moves it', (t) => pickStart(t, at('07-04T22:05')), 'Jul 4 10:05 PM', 'Jul 4 11:35 PM'],
    ['an earlier day keeps the end', (t) => pickStartDay(t, day(2), toronto), 'Jul 2 8:00 PM', 'Jul 4 10:00 PM'],
    ['a later day moves the end', (t) => pickStartDay(t, day(9), toronto), 'Jul 9 8:00 PM', 'Jul 9 9:30 PM'],
    ['an end day before the start', (t) => pickEndDay(t, day(3), toronto), 'Jul 4 8:00 PM', 'Jul 4 9:30 PM'],
    ['an end time before the start stays', (t) => pickEnd(t, at('07-04T19:00')), 'Jul 4 8:00 PM', 'Jul 4 7:00 PM'],
  ])('%s', (_, pick, start, end) => {
    const times = pick(game);
    expect([shown(times.start), shown(times.end)]).toEqual([start, end]);
    // True only for the last row, because `pickEnd` leaves such an end alone. The plain comparison
    // agrees here since all these times are whole minutes.
    expect(endsBeforeStart(times)).toBe(times.end < times.start);
  });

  it('opens every stored time as it is, the second 1:30 AM included', () => {
    // Toronto's clocks go back at 06:00 UTC on this day, so 06:30 UTC is the second 1:30 AM; the
    // first was at 05:30 UTC.
    const [start_time, end_time] = ['2026-11-01T06:30:00.000Z', '2026-11-01T06:45:00.000Z'];
    const { start, end } = timesOf({ start_time, end_time });
    expect([start.toISOString(), end.toISOString()]).toEqual([start_time, end_time]);
    // Picking the day that the start already has must not turn the second 1:30 AM into the first.
    expect(pickStartDay(timesOf({ start_time, end_time }), calendarDay(start, toronto), toronto).start).toEqual(start);
    expect(timesOfDay(start, toronto)).toContainEqual({ moment: start, label: '1:30 AM EST' });
  });

  it('keeps the time of day across a clock change', () => {
    // Month 11 is December. 8:00 PM is midnight UTC in summer but 1:00 AM UTC in winter, so the
    // moment has to shift by an hour for the clock time to stay.
    const winter = pickStartDay(game, new Date(2026, 11, 5), toronto);
    expect(winter.start.toISOString()).toBe('2026-12-06T01:00:00.000Z');
  });

  it('repeats until the end of the picked day, which a later start takes away', () => {
    const series = pickRepeatUntil(game, day(11), toronto);
    expect(series.repeatUntil?.toISOString()).toBe('2026-07-12T03:59:59.999Z');
    // 8:00 PM on July 11 is still before the end of that day, so the series keeps its end. On July
    // 12 it is past it, which clears the end and sets the flag.
    expect(pickStartDay(series, day(11), toronto)).toMatchObject({ repeatUntil: series.repeatUntil });
    const lost = pickStartDay(series, day(12), toronto);
    expect(lost).toMatchObject({ repeatUntil: null, lostRepeatUntil: true });
    expect(pickRepeatUntil(lost, day(20), toronto).lostRepeatUntil).toBe(false);
  });

  it("takes what was picked since a place was chosen as the place's own time", () => {
    // The same `Date` objects on both sides mean that nothing was picked, so the moments stay.
    const untouched = inZoneOfPlace(game, game, toronto, vancouver);
    expect([untouched.start, untouched.end]).toEqual([game.start, game.end]);

    // The same moment in a new `Date` counts as picked. 8:00 PM in Vancouver is later than the
    // untouched end, 7:00 PM there, so the end moves to 9:30 PM.
    const picked = inZoneOfPlace(pickStart(game, game.start), game, toronto, vancouver);
    expect([shown(picked.start, vancouver), shown(picked.end, vancouver)]).toEqual(['Jul 4 8:00 PM', 'Jul 4 9:30 PM']);

    // 11:00 PM is past the old end, so `pickStart` has already replaced the end by 12:30 AM. Both
    // are new and both keep their clock time.
    const moved = inZoneOfPlace(pickStart(game, at('07-04T23:00')), game, toronto, vancouver);
    expect([shown(moved.start, vancouver), shown(moved.end, vancouver)]).toEqual(['Jul 4 11:00 PM', 'Jul 5 12:30 AM']);
  });

  it('offers the times of a day in steps of 5 minutes, as its clocks show them', () => {
    const labels = (time: string, earliest?: string) =>
      timesOfDay(at(time), toronto, earliest ? at(earliest) : undefined).map(({ label }) => label);
    // 24 hours of 12 steps each make 288.
    expect(labels('07-04T20:00')).toHaveLength(288);
    expect(labels('07-04T23:52', '07-04T23:45')).toEqual(['11:45 PM', '11:50 PM', '11:55 PM']);
    // On March 8 the clocks jump from 2:00 to 3:00 AM, so 2:30 AM does not exist. On November 1
    // the hour from 1:00 AM comes twice, and only the zone in the label tells the two apart.
    expect(labels('03-08T12:00')).not.toContain('2:30 AM');
    expect(labels('11-01T12:00')).toEqual(expect.arrayContaining(['1:30 AM EDT', '1:30 AM EST', '2:00 AM']));
  });

  it.each([
    ['7', '7:00 PM'],
    ['10', '10:00 PM'],
    ['10a', '10:00 AM'],
    ['1', '1:00 PM'],
    ['103', '10:30 PM'],
    ['730', '7:30 PM'],
    ['11', '11:45 PM', '23:45'],
    ['77', undefined],
    ['7:30 AM', '7:30 AM'],
    ['7.30 p.m.', '7:30 PM'],
    ['730am', '7:30 AM'],
    ['07:30', '7:30 PM'],
    ['19:30', '7:30 PM'],
    ['1930', '7:30 PM'],
    ['0:15', '12:15 AM'],
    ['12', '12:00 PM'],
    ['12 am', '12:00 AM'],
    ['10:5', '10:50 PM'],
    ['105', '1:05 PM'],
    ['11 am', undefined, '23:45'],
    ['7:07', undefined],
    ['25:00', undefined],
    ['noon', undefined],
  ])('typing "%s" leads to %s', (typed, expected, earliest = '00:00') => {
    // `typedTime` gives an index into the offered times, and without a match there is no entry at
    // that index. So 7:07 finds nothing in steps of 5 minutes, and "11" finds 11:45 PM when the
    // list starts there.
    const times = timesOfDay(at('07-04T23:50'), toronto, at(`07-04T${earliest}`));
    expect(times[typedTime(times, typed, 'PM')]?.label).toBe(expected);
  });

  it.each([
    ['10:07', '10:00 AM'],
    ['10:08', '10:15 AM'],
    ['10:52', '10:45 AM'],
    ['10:53', '10:00 AM'],
  ])('at %s the earliest time of the day is %s', (now, earliest) => {
    // Rounds to quarters within the hour: 53 / 15 rounds to 4, which is 60 minutes and wraps to 0,
    // so 10:53 gives 10:00 and not 11:00.
    const time = earliestTime(at('07-04T20:00'), at(`07-04T${now}`), toronto);
    expect(formatInZone(time, toronto, 'h:mm a')).toBe(earliest);
    expect(earliestTime(at('07-05T20:00'), at(`07-04T${now}`), toronto)).toBeUndefined();
  });
});

/** A day of July in a calendar. */
function day(date: number): Date {
  // Month 6 is July. This is midnight on the device, as the picks read the day with the local
  // getters.
  return new Date(2026, 6, date);
}

/** A time of 2026 on Toronto's clocks. */
function at(time: string): Date {
  // Only the month is used; the rest of the text becomes NaN and is dropped.
  const [month] = time.split('-').map(Number);
  // The offset follows the month alone: April to October count as summer time. Noon on March 8
  // thus shows as 1:00 PM in Toronto, still on the day that the test asks for.
  return new Date(`2026-${time}${month > 3 && month < 11 ? '-04:00' : '-05:00'}`);
}
