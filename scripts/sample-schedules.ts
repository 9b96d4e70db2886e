/** Writes the spreadsheets that the import pages offer as templates: npx tsx scripts/sample-schedules.ts */
import { fileURLToPath } from 'node:url';
import writeExcelFile from 'write-excel-file/node';
import { gamesOf, season } from '../local/schedule/import/sample-season';
import { leagueColumns, teamColumns } from '../src/app/schedule/import/csv/csv-columns';
import type { CsvScheduleRow } from '../src/app/schedule/import/csv/csv-schedule-file';

/** Cells of this format stay as they are typed: a spreadsheet program would write dates and times in its own way. */
const TEXT = '@';
const SPARE_ROWS = 200;
/** The columns' widths count its characters. */
const FONT = { fontFamily: 'Calibri', fontSize: 11 };

await write('Kestrune_Team_Sample', teamColumns, gamesOf('Harbour Herons', season(3)));
await write('Kestrune_League_Schedule_Sample', leagueColumns, season(2));

async function write(name: string, columns: string[], rows: CsvScheduleRow[]): Promise<void> {
  const spare = Array<CsvScheduleRow>(SPARE_ROWS).fill(new Map());
  const header = columns.map((value) => ({ value, fontWeight: 'bold' as const }));
  const cells = [...rows, ...spare].map((row) =>
    columns.map((column) => ({ value: row.get(column) ?? '', type: String, format: TEXT })),
  );
  const widthOf = (column: string) => 2 + Math.max(column.length, ...rows.map((row) => row.get(column)?.length ?? 0));
  const sheet = {
    sheet: 'Schedule',
    stickyRowsCount: 1,
    columns: columns.map((column) => ({ width: widthOf(column) })),
  };
  const path = fileURLToPath(new URL(`../assets/static/${name}.xlsx`, import.meta.url));
  await writeExcelFile([header, ...cells], sheet, FONT).toFile(path);
}
