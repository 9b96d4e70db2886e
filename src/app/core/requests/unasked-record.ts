import { Observable } from 'rxjs';
import { unasked } from '../pipeline/request-options';
import { Empty } from './reply';
import { SingleRecord } from './single-record';

/** A record that is saved although nobody asked for it. Only its own requests wait for that, and no failure shows. */
export class UnaskedRecord<T extends object> extends SingleRecord<T> {
  override get(): Observable<T | Empty> {
    return this.server.getAfterSaves(this.address).recordOrEmpty();
  }

  override save(record: T): Observable<T> {
    return this.server.save(this.address, record, { context: unasked() }).record();
  }
}
