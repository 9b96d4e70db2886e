import { Observable } from 'rxjs';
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
    return this.server.post(record.id ? `${this.address}/${record.id}` : this.address, record).record();
  }

  delete({ id }: Identified): Observable<void> {
    return this.server.delete(`${this.address}/${id}`).done();
  }
}
