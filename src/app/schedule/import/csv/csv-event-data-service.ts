import { Injectable, inject } from '@angular/core';
import { Observable, bufferCount, catchError, concatMap, from, map, mergeMap, of, switchMap, timer } from 'rxjs';
import { EventLocation } from '../../../team/events/event';
import { ImportedEvent } from '../../../team/events/event-repository';
import { EventDataService } from '../rows/event-data-service';
import { LeagueEvent } from '../rows/event-rules';
import { LeagueScheduleRow, RowFailure, getEventFromRawData, getLeagueEventFromRawData } from '../rows/schedule-row';
import { addressOf, hasAtleastOneEventProperty, hasAtleastOneLeagueEventProperty, textsOf } from './csv-columns';
import { CsvScheduleRow } from './csv-schedule-file';

/** After so many rows, the page can react to the person. */
const ROWS_AT_ONCE = 200;

/** The reason is not one of the cells, since a file may have a column "error". */
export interface RefusedRow extends RowFailure {
  cells: CsvScheduleRow;
}

export type Conversion<T> = { event: T } | RefusedRow;

type Converter<T> = (row: LeagueScheduleRow, place: EventLocation) => T;

/** Converts the rows of a file, a few at a time and in the order in which their places are found. */
@Injectable({ providedIn: 'root' })
export class CsvEventDataService {
  private readonly data = inject(EventDataService);

  getEvents(rows: CsvScheduleRow[]): Observable<Conversion<ImportedEvent>[]> {
    return this.convert(rows.filter(hasAtleastOneEventProperty), getEventFromRawData);
  }

  getLeagueEvents(rows: CsvScheduleRow[]): Observable<Conversion<LeagueEvent>[]> {
    return this.convert(rows.filter(hasAtleastOneLeagueEventProperty), getLeagueEventFromRawData);
  }

  private convert<T>(rows: CsvScheduleRow[], toEvent: Converter<T>): Observable<Conversion<T>[]> {
    return from(byAddress(rows)).pipe(
      mergeMap(([address, there]) => this.portionsAt(address, there, toEvent)),
      concatMap((portion) => timer(0).pipe(map(portion))),
    );
  }

  /** When the place is known, emits functions that each convert some rows. `convert` runs them one by one. */
  private portionsAt<T>(
    address: string,
    rows: CsvScheduleRow[],
    toEvent: Converter<T>,
  ): Observable<() => Conversion<T>[]> {
    const portions = from(rows).pipe(bufferCount(ROWS_AT_ONCE));
    return this.data.findEventLocationByAddress(address).pipe(
      switchMap((place) => portions.pipe(map((some) => () => some.map((cells) => converted(cells, place, toEvent))))),
      catchError((failure: RowFailure) => of(() => rows.map((cells) => ({ ...failure, cells })))),
    );
  }
}

function converted<T>(cells: CsvScheduleRow, place: EventLocation, toEvent: Converter<T>): Conversion<T> {
  try {
    return { event: toEvent(textsOf(cells), place) };
  } catch (failure) {
    return { cells, error: (failure as RowFailure).error };
  }
}

function byAddress(rows: CsvScheduleRow[]): Map<string, CsvScheduleRow[]> {
  const groups = new Map<string, CsvScheduleRow[]>();
  for (const row of rows) {
    const group = groups.get(addressOf(row));
    if (group) group.push(row);
    else groups.set(addressOf(row), [row]);
  }
  return groups;
}
