import { Observable, catchError } from 'rxjs';
import { noneYet } from './none-yet';
import { Empty } from './reply';
import { Server } from './server';

/** The requests of a record that stands alone at its address. While there is none, the service refuses or sends an empty one. */
export class SingleRecord<T extends object> {
  constructor(
    protected readonly server: Server,
    protected readonly address: string,
  ) {}

  get(): Observable<T | Empty> {
    return this.server.get(this.address).recordOrEmpty<T>().pipe(catchError(noneYet));
  }

  save(record: T): Observable<T> {
    return this.server.save(this.address, record).record();
  }

  delete(): Observable<void> {
    return this.server.remove(this.address).done();
  }
}
