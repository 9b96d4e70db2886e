import { Observable } from 'rxjs';
import { Empty } from './reply';
import { unasked } from './request-options';
import { SingleRecord } from './single-record';

/**
 * A record that the application saves on its own account, such as what someone looked at last. Only its own requests wait
 * for such a save, and nobody is asked or told about it.
 */
export class UnaskedRecord<T extends object> extends SingleRecord<T> {
  override get(): Observable<T | Empty> {
    return this.server.getAfterSaves(this.address).recordOrEmpty();
  }

  override save(record: T): Observable<T> {
    return this.server.save(this.address, record, { context: unasked() }).record();
  }
}
