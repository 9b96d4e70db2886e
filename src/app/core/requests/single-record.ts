import { Observable } from 'rxjs';
import { Empty } from './reply';
import { Server } from './server';

/** The requests for a record with an address of its own. The service answers with an empty one if nothing is stored. */
export class SingleRecord<T extends object> {
  constructor(
    protected readonly server: Server,
    protected readonly address: string,
  ) {}

  get(): Observable<T | Empty> {
    return this.server.get(this.address).recordOrEmpty();
  }

  save(record: T): Observable<T> {
    return this.server.save(this.address, record).record();
  }

  delete(): Observable<void> {
    return this.server.remove(this.address);
  }
}
