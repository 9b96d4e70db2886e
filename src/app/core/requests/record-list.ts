import { Observable, map } from 'rxjs';
import { Edits } from '../saving/edits';
import { Server } from './server';

interface Identified {
  id: number;
}

/** A record that may still have to be created: the service gives it an id and a version. */
export type Draft<T extends Identified> = Omit<T, 'id' | 'version'> & { id?: number; version?: number };

/** The requests that the service's lists of records have in common. */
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

  save(record: Draft<T>): Observable<T> {
    const { id } = record;
    return (id ? this.server.save(`${this.address}/${id}`, record) : this.server.post(this.address, record)).record();
  }

  /** Saves what a person has changed on a record, on top of what others have stored by now. */
  saveEdits(edits: Edits<T>, newest: Observable<T | undefined> = this.newest(edits.opened)): Observable<T> {
    return this.server.saveEdits(`${this.address}/${edits.opened.id}`, edits, newest, (record) => this.save(record));
  }

  delete({ id }: Identified): Observable<void> {
    return this.server.delete(`${this.address}/${id}`);
  }

  /** As it is stored now, if it still is. Not every list of the service gives single records. */
  newest({ id }: Identified): Observable<T | undefined> {
    return this.all().pipe(map((records) => records.find((record) => record.id === id)));
  }
}
