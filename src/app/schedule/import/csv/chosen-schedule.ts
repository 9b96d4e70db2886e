import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, defer, finalize, switchMap } from 'rxjs';
import { Conversion, RefusedRow } from './csv-event-data-service';
import { CsvScheduleFile, CsvScheduleRow, decoded, readScheduleFile } from './csv-schedule-file';

interface Rules<T> {
  /** In bytes. */
  largestFile: number;
  tooLarge: string;
  columns: string[];
  convert(rows: CsvScheduleRow[]): Observable<Conversion<T>[]>;
}

/** The events and refused rows of the last spreadsheet that could be read. Create it in a screen. */
export class ChosenSchedule<T> {
  private readonly screen = inject(DestroyRef);

  readonly fileName = signal('');
  readonly converting = signal(false);
  readonly events = signal<readonly T[]>([]);
  readonly refusedRows = signal<readonly RefusedRow[]>([]);
  /** Tells of lines that could not be read as rows, and of a file without any event. */
  readonly warning = signal('');
  /** Why the file that was chosen last wasn't read. */
  readonly objection = signal('');

  constructor(private readonly rules: Rules<T>) {}

  choose(file: File): void {
    if (file.size > this.rules.largestFile) return this.objection.set(this.rules.tooLarge);
    this.converting.set(true);
    defer(() => file.arrayBuffer().then((content) => readScheduleFile(decoded(content))))
      .pipe(
        switchMap((content) => this.startOver(file.name, content)),
        finalize(() => this.converting.set(false)),
        takeUntilDestroyed(this.screen),
      )
      .subscribe({
        next: (conversions) => this.add(conversions),
        error: () => this.objection.set('That file could not be read. Please choose it again.'),
        complete: () => this.events().length === 0 && !this.hasExplained() && this.warnOfNoEvents(),
      });
  }

  private startOver(name: string, file: CsvScheduleFile): Observable<Conversion<T>[]> {
    this.fileName.set(name);
    this.objection.set('');
    this.warning.set(warningOf(file));
    this.events.set([]);
    this.refusedRows.set([]);
    return this.rules.convert(file.rows);
  }

  /** Refused rows explain themselves, unless they were refused because the file lacks a column. */
  private hasExplained(): boolean {
    return this.refusedRows().some(({ cells }) => this.rules.columns.every((column) => cells.has(column)));
  }

  private warnOfNoEvents(): void {
    const columns = this.rules.columns.join(', ');
    const reason = `No event was found in this file. Its first line must name these columns just so, with commas between them: ${columns}.`;
    this.warning.update((warning) => `${reason} ${warning}`.trim());
  }

  private add(conversions: Conversion<T>[]): void {
    this.events.update((events) => events.concat(conversions.flatMap((one) => ('event' in one ? [one.event] : []))));
    this.refusedRows.update((rows) => rows.concat(conversions.filter((one) => 'error' in one)));
  }
}

function warningOf({ droppedLines, hasUnpairedQuote }: CsvScheduleFile): string {
  const lines = droppedLines === 1 ? '1 line was left out: it does' : `${droppedLines} lines were left out: they do`;
  return [
    droppedLines > 0 && `${lines} not have as many cells as the header.`,
    hasUnpairedQuote &&
      'The file has a quotation mark (") without its partner, so some of its lines could not be told apart.',
  ]
    .filter(Boolean)
    .join(' ');
}
