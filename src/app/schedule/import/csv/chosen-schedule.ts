/*
 * Turns a chosen spreadsheet into events and refused rows, by rules that the creator supplies. A
 * file is checked for size, read, decoded and split into rows, and only then are the earlier
 * results emptied, so a file that can't be read leaves them in place. Choosing and retrying share
 * one conversion, which appends each batch of results to the lists and keeps the converting flag.
 */
import { DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, defer, finalize, map, of, switchMap, tap } from 'rxjs';
import { Conversion, RefusedRow } from './csv-event-data-service';
import { CsvScheduleFile, CsvScheduleRow, decoded, readScheduleFile } from './csv-schedule-file';

interface Rules<T> {
  /** In bytes. */
  largestFile: number;
  tooLarge: string;
  columns: string[];
  /**
   * May emit several batches; each is added to the lists as it comes.
   */
  convert(rows: CsvScheduleRow[]): Observable<Conversion<T>[]>;
}

/** The events and refused rows of the last spreadsheet that could be read. Create it in a screen. */
export class ChosenSchedule<T> {
  /**
   * The field needs an injection context when the object is created. Destroying that context ends
   * a running conversion.
   */
  private readonly screen = inject(DestroyRef);

  readonly fileName = signal('');
  readonly converting = signal(false);
  readonly events = signal<readonly T[]>([]);
  readonly refusedRows = signal<readonly RefusedRow[]>([]);
  /**
   * One row worth another try is enough, and retry then takes all refused rows along.
   */
  readonly canRetry = computed(() => !this.converting() && this.refusedRows().some((row) => row.canRetry));
  /** Tells of lines that could not be read as rows, and of a file without any event. */
  readonly warning = signal('');
  /** Why the file that was chosen last wasn't read. */
  readonly objection = signal('');

  constructor(private readonly rules: Rules<T>) {}

  choose(file: File): void {
    if (file.size > this.rules.largestFile) return this.objection.set(this.rules.tooLarge);
    // Deferred, so that reading begins only on subscription, when the converting flag is already
    // set.
    const content = defer(() => file.arrayBuffer().then((bytes) => readScheduleFile(decoded(bytes))));
    this.convert(content.pipe(map((read) => this.startOver(file.name, read)))).subscribe({
      error: () => this.objection.set('That file could not be read. Please choose it again.'),
      // Judged at the end, because events may still arrive in later batches.
      complete: () => this.events().length === 0 && !this.hasExplained() && this.warnOfNoEvents(),
    });
  }

  /** Converts the refused rows once more. */
  retry(): void {
    if (!this.canRetry()) return;
    // The cells are taken out before the list is emptied, and rows that fail again come back
    // through add.
    const rows = this.refusedRows().map(({ cells }) => cells);
    this.refusedRows.set([]);
    this.convert(of(rows)).subscribe();
  }

  private convert(rows: Observable<CsvScheduleRow[]>): Observable<unknown> {
    this.converting.set(true);
    return rows.pipe(
      switchMap((all) => this.rules.convert(all)),
      tap((conversions) => this.add(conversions)),
      finalize(() => this.converting.set(false)),
      takeUntilDestroyed(this.screen),
    );
  }

  private startOver(name: string, file: CsvScheduleFile): CsvScheduleRow[] {
    this.fileName.set(name);
    this.objection.set('');
    this.warning.set(warningOf(file));
    this.events.set([]);
    this.refusedRows.set([]);
    return file.rows;
  }

  /** Refused rows explain themselves, unless they were refused because the file lacks a column. */
  private hasExplained(): boolean {
    // Asks whether the column exists, not whether its cell is filled. If the header lacks "Title",
    // no refused row counts as an explanation and the warning names the columns.
    return this.refusedRows().some(({ cells }) => this.rules.columns.every((column) => cells.has(column)));
  }

  private warnOfNoEvents(): void {
    const columns = this.rules.columns.join(', ');
    const reason = `No event was found in this file. Its first line must name these columns just so, with commas between them: ${columns}.`;
    // Goes before a warning about dropped lines, if startOver left one.
    this.warning.update((warning) => `${reason} ${warning}`.trim());
  }

  private add(conversions: Conversion<T>[]): void {
    // Both lists are replaced by new arrays, since a signal given the same array would not report
    // a change.
    this.events.update((events) => events.concat(conversions.flatMap((one) => ('event' in one ? [one.event] : []))));
    this.refusedRows.update((rows) => rows.concat(conversions.filter((one) => 'error' in one)));
  }
}

function warningOf({ droppedLines, hasUnpairedQuote }: CsvScheduleFile): string {
  // For 1 the sentence begins "1 line was left out: it does", for 3 "3 lines were left out: they
  // do", and the next text completes both.
  const lines = droppedLines === 1 ? '1 line was left out: it does' : `${droppedLines} lines were left out: they do`;
  return [
    droppedLines > 0 && `${lines} not have as many cells as the header.`,
    hasUnpairedQuote &&
      'The file has a quotation mark (") without its partner, so some of its lines could not be told apart.',
  ]
    .filter(Boolean)
    .join(' ');
}
