/*
 * Runs ChosenSchedule together with the real CsvEventDataService and replaces only the location
 * lookups, so the tests cover the way from the bytes of a file to events, refused rows and
 * warnings. Each test calls setUp for a fresh schedule and then chooses files through a helper
 * that waits for the conversion to end.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { LocationService } from '../../../core/places/location-service';
import { ChosenSchedule } from './chosen-schedule';
import { teamColumns } from './csv-columns';
import { CsvEventDataService } from './csv-event-data-service';

const LARGEST = 50_000;
/**
 * Eight cells: the seven team columns and an "error" column, whose "kept" shows that cells of
 * other columns survive a refusal.
 */
const game = (address: string, start = '7:30 pm') => `Game,2031/02/05,${start},2031/02/06,1:00 am,Rink,${address},kept`;

function setUp() {
  // Only "Rink Road" is found. Any other address fails the same way, and the spy records what was
  // asked.
  const getAddressDetails = vi.fn((address: string) =>
    address === 'Rink Road'
      ? of({ address, googleMapsPlaceId: 'rink', location: { lat: 43, lng: -79 } })
      : throwError(() => ({ error: 'Could not find location address.', noResults: false })),
  );
  const locations = { getAddressDetails, getTimezone: () => of('America/Toronto') };
  TestBed.configureTestingModule({ providers: [{ provide: LocationService, useValue: locations }] });
  const data = TestBed.inject(CsvEventDataService);
  // The constructor's class injects the DestroyRef, which works only in an injection context.
  const schedule = TestBed.runInInjectionContext(
    () =>
      new ChosenSchedule({
        largestFile: LARGEST,
        tooLarge: 'Too large.',
        columns: teamColumns,
        convert: (rows) => data.getEvents(rows),
      }),
  );
  // An Error in place of lines makes the reading of the file fail. The default size is the limit
  // itself, which must still be accepted.
  async function choose(lines: string[] | Error, size = LARGEST, header = `${teamColumns},error`) {
    const bytes = async () =>
      lines instanceof Error ? Promise.reject(lines) : new TextEncoder().encode([header, ...lines].join('\n')).buffer;
    schedule.choose({ name: 'games.csv', size, arrayBuffer: bytes } as File);
    await converted();
  }
  // The flag is set as soon as a conversion begins, so waiting can't end too early. For a file
  // that is too large it is never set, and the wait ends at once.
  const converted = () => vi.waitUntil(() => !schedule.converting(), { timeout: 10_000, interval: 5 });
  return { schedule, choose, converted, getAddressDetails };
}

describe('a chosen schedule', () => {
  it('gives each row an event or one reason, asking once for each address', async () => {
    const { schedule, choose, getAddressDetails } = setUp();
    const good = Array<string>(450).fill(game('Rink Road'));
    await choose([
      ...good,
      game('Rink Road', '19:30'),
      game('Lost', '19:30'),
      game('Lost'),
      game(''),
      ',,,,,,,only this',
    ]);

    expect(schedule.events()).toHaveLength(450);
    // Toronto is five hours behind UTC in February, so 7:30 pm on the 5th is 00:30 on the 6th in
    // UTC, and 1:00 am becomes 06:00.
    expect(schedule.events()[0]).toMatchObject({
      title: 'Game',
      start_time: new Date('2031-02-06T00:30:00Z'),
      end_time: new Date('2031-02-06T06:00:00Z'),
      event_location: { name: 'Rink', address: 'Rink Road' },
    });
    // Of the five last lines four are refused. The one with both a lost address and a wrong time
    // gives the address as its only reason, and the line with nothing but an "error" cell gives no
    // row at all.
    expect(schedule.refusedRows().map(({ error, cells }) => `${cells.get('error')}: ${error}`)).toEqual([
      'kept: Invalid start time format, please use "h:mm a"',
      ...Array<string>(3).fill('kept: Could not find location address.'),
    ]);
    // The empty address is refused without a lookup.
    expect(getAddressDetails.mock.calls).toEqual([['Rink Road'], ['Lost']]);
  });

  it.each([
    ['in small letters', `${teamColumns},error`.toLowerCase()],
    ['in quotes', `"${teamColumns.join('","')}","error"`],
    ['between semicolons', teamColumns.join(';')],
    ['with a mistake', `${teamColumns},error`.replace('Start Date', 'Start date')],
  ])('names the columns when those of a file stand %s', async (_, header) => {
    const { schedule, choose } = setUp();
    await choose([game('Rink Road')], LARGEST, header);
    expect(schedule.events()).toEqual([]);
    expect(schedule.warning()).toContain('Title, Start Date, Start Time, End Date, ');
    // A refused row says itself why.
    for (const address of ['Rink Road', 'Lost']) {
      await choose([game(address)]);
      expect(schedule.warning()).toBe('');
    }
  });

  it('tries all refused rows again when a double click asks for it', async () => {
    const { schedule, choose, converted } = setUp();
    await choose([game('Lost'), game('Gone')]);
    schedule.retry();
    // The first call has already emptied the refused rows, so the second must neither lose them
    // nor add them twice.
    schedule.retry();
    await converted();
    expect(schedule.refusedRows()).toHaveLength(2);
  });

  it('stays when the next file is too large or unreadable, and goes when one is read', async () => {
    const { schedule, choose } = setUp();
    const shown = () => [schedule.events().length, schedule.refusedRows().length, schedule.objection()];
    await choose([game('Rink Road'), game('Lost')]);
    await choose([], LARGEST + 1);
    expect(shown()).toEqual([1, 1, 'Too large.']);
    await choose(new Error('Gone'));
    expect(shown()).toEqual([1, 1, 'That file could not be read. Please choose it again.']);
    // A header alone can be read, so it replaces the old list even though it holds no event.
    await choose([]);
    expect(shown()).toEqual([0, 0, '']);
  });
});
