import { MonoTypeOperatorFunction, Observable, map, tap } from 'rxjs';
import { Failure } from '../failures/failure';
import { Edits } from '../saving/edits';
import { Server } from './server';

interface Identified {
  id: number;
}

/** A record that may be new: the service gives it its id and version when it is stored. */
export type Draft<T extends Identified> = Omit<T, 'id' | 'version'> & { id?: number; version?: number };

/** Where a list's records show, such as a `read`. */
interface ShownList {
  reload(): void;
}

/**
 * The usual requests for a list of records. If the service gives only the whole list, use `newest`, not `get`.
 *
 * Give additions and deletions the list that shows the record: if no clear answer comes, that list is read again.
 */
export class RecordList<T extends Identified> {
  constructor(
    private readonly server: Server,
    private readonly address: string,
  ) {}

  all(): Observable<T[]> {
    return this.server.get(this.address).list();
  }

  get(id: number): Observable<T> {
    return this.server.get(`${this.address}/${id}`).record();
  }

  save(record: T): Observable<T>;
  save(record: Draft<T>, shownIn: ShownList): Observable<T>;
  save(record: Draft<T>, shownIn?: ShownList): Observable<T> {
    const { id } = record;
    if (id) return this.server.save(`${this.address}/${id}`, record).record();
    return this.server.post(this.address, record).record<T>().pipe(rereading(shownIn));
  }

  /** Saves only what a person has changed. What others have changed in the record stays. */
  saveEdits(edits: Edits<T>, newest: Observable<T | undefined> = this.newest(edits.opened)): Observable<T> {
    return this.server.mergeAndSave(`${this.address}/${edits.opened.id}`, edits, newest, (record) => this.save(record));
  }

  delete({ id }: Identified, shownIn?: ShownList): Observable<void> {
    return this.server.delete(`${this.address}/${id}`).pipe(rereading(shownIn));
  }

  /**
   * The record as it is stored now; undefined if it was deleted. It reads the whole list, as `get` doesn't always work.
   */
  newest({ id }: Identified): Observable<T | undefined> {
    return this.all().pipe(map((records) => records.find((record) => record.id === id)));
  }
}

const rereading = <T>(shownIn?: ShownList): MonoTypeOperatorFunction<T> =>
  tap({ error: ({ kind }: Failure) => kind === 'unclear' && shownIn?.reload() });
