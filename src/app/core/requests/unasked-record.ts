import { Observable } from 'rxjs';
import { Empty } from './reply';
import { unasked } from './request-options';
import { SingleRecord } from './single-record';

/**
 * A record that the application saves without being asked, such as the page that someone looked at last. Only requests
 * for the same record wait for such a save. If it fails, nobody is told.
 */
export class UnaskedRecord<T extends object> extends SingleRecord<T> {
  override get(): Observable<T | Empty> {
    return this.server.getAfterSaves(this.address).recordOrEmpty();
  }

  override save(record: T): Observable<T> {
    return this.server.save(this.address, record, { context: unasked() }).record();
  }
}
