/** A line's cells by the texts of the header, in its order. */
export type CsvScheduleRow = ReadonlyMap<string, string>;

export interface CsvScheduleFile {
  rows: CsvScheduleRow[];
  /** How many lines held something, but not as many cells as the header. */
  droppedLines: number;
  hasUnpairedQuote: boolean;
}

/** After so many lines, the page can react to the person. */
const LINES_AT_ONCE = 1000;

/** Spreadsheet programs on Windows may save in an older encoding. Such a text is hardly ever valid UTF-8. */
export function decoded(content: ArrayBuffer): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(content);
  } catch {
    return new TextDecoder('windows-1252').decode(content);
  }
}

/** The header's texts are taken as they stand, blanks and quotes included. */
export async function readScheduleFile(content: string): Promise<CsvScheduleFile> {
  const text = content.replace(/^\uFEFF/, '').replace(/\r\n?/g, '\n');
  const [header, ...lines] = cutOutsideQuotes(text, '\n');
  const columns = header.split(',');
  const file: CsvScheduleFile = { rows: [], droppedLines: 0, hasUnpairedQuote: hasOddQuotes(text) };
  for (const [index, line] of lines.entries()) {
    if (index % LINES_AT_ONCE === 0) await new Promise((goOn) => setTimeout(goOn));
    const cells = cutOutsideQuotes(line, ',');
    if (cells.length === columns.length) file.rows.push(rowOf(columns, cells));
    else if (line.trim() !== '') file.droppedLines++;
  }
  return file;
}

/** Cuts at each separator that an even number of quotes follows. */
function cutOutsideQuotes(text: string, separator: string): string[] {
  const pieces: string[] = [];
  let isQuoted = hasOddQuotes(text);
  let start = 0;
  for (let at = 0; at < text.length; at++) {
    if (text[at] === '"') isQuoted = !isQuoted;
    if (text[at] !== separator || isQuoted) continue;
    pieces.push(text.slice(start, at));
    start = at + 1;
  }
  pieces.push(text.slice(start));
  return pieces;
}

const hasOddQuotes = (text: string) => text.split('"').length % 2 === 0;

function rowOf(columns: string[], cells: string[]): CsvScheduleRow {
  const row = new Map<string, string>();
  columns.forEach((column, index) => row.set(column, unquoted(cells[index].trim())));
  return row;
}

const unquoted = (cell: string) => (cell.includes('"') ? cell.replace(/^"|"$/g, '').replaceAll('""', '"') : cell);
