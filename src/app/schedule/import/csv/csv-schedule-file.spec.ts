/*
 * Pins down how a schedule file becomes rows: decoding, line ends, quotes, blanks, odd headers and
 * lines that don't fit.
 */
import { decoded, readScheduleFile } from './csv-schedule-file';

/**
 * Writes each row as "a=1|b=2". Cells are listed in the order of the map, so the order of the
 * columns is checked too.
 */
const cellsOf = async (text: string) =>
  (await readScheduleFile(text)).rows.map((row) => [...row].map((cell) => cell.join('=')).join('|'));

describe('a schedule file', () => {
  it.each([
    ['any line ends', '\uFEFFa,b\r\n1,2\r3,4\n\n', ['a=1|b=2', 'a=3|b=4']],
    ['commas, breaks and quotes inside quotes', 'a,b\n"1,\r\n2","say ""hi"""', ['a=1,\n2|b=say "hi"']],
    ['blanks outside and inside quotes', 'a,b\n 1 , " 2 " ', ['a=1|b= 2 ']],
    ['a quote at one end only', 'a,b\n"1" x,y "2"', ['a=1" x|b=y "2']],
    ['a header as it stands', ' a,"b"\n1,2', [' a=1|"b"=2']],
    ['the later of two equal columns', 'a,a\n1,2', ['a=2']],
    ['headers that mean something to objects', '__proto__,error,7\n1,2,3', ['__proto__=1|error=2|7=3']],
  ])('is read with %s', async (_, text, cells) => expect(await cellsOf(text)).toEqual(cells));

  // In the second case 0xc9 opens a two-byte UTF-8 sequence that 0x71 can't finish, so the strict
  // decoder throws and the older encoding is used.
  it.each([
    ['UTF-8', [0xc3, 0x89, 0x71]],
    ['Windows-1252', [0xc9, 0x71]],
  ])('keeps its accents in %s', (_, bytes) => expect(decoded(new Uint8Array(bytes).buffer)).toBe('Éq'));

  it('counts the lines that it drops, but not the blank ones', async () => {
    expect(await readScheduleFile('a,b\n1\n \n1,2,3\n1,2\n')).toMatchObject({
      droppedLines: 2,
      hasUnpairedQuote: false,
    });
  });

  // With an odd number of quotes, cutting starts as if inside quotes, so the first break that
  // counts is the one after "2. The header then has three columns: "3,4" is dropped and "5,6,7"
  // fits.
  it('takes all up to a lone quote for its header, and says so', async () => {
    const text = 'a,b\n1,"2\n3,4\n5,6,7';
    expect(await cellsOf(text)).toEqual(['a=5|b\n1=6|"2=7']);
    expect(await readScheduleFile(text)).toMatchObject({ droppedLines: 1, hasUnpairedQuote: true });
  });
});
