import { HttpClient, HttpContext } from '@angular/common/http';
import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { Observable, defer } from 'rxjs';
import { Failure } from '../failures/failure';
import { HttpPendingRequestsService } from '../pipeline/pending-requests';
import { UNASKED, WRITE, isWrite } from '../pipeline/request-options';
import { EditedRecord } from '../saving/edited-record';
import { Edits } from '../saving/edits';
import { NewestAnswer } from '../saving/newest-answer';
import { Queue, SaveQueue } from '../saving/save-queue';
import { Reply } from './reply';

interface Options {
  params?: Record<string, string | number | boolean>;
  headers?: Record<string, string>;
  context?: HttpContext;
}

/** The saves of a record that has an address of its own. */
interface Saves {
  queue: Queue;
  answers: NewestAnswer<unknown>;
}

/** Sends all requests. Each also says what its answer must contain: `server.get(address).list()`. */
@Injectable({ providedIn: 'root' })
export class Server {
  private readonly http = inject(HttpClient);
  private readonly injector = inject(Injector);
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly saves = new Map<string, Saves>();
  private readonly edited = new Map<string, EditedRecord<object>>();

  get(address: string, options?: Options): Reply {
    return this.request('GET', address, options);
  }

  /** For an `UnaskedRecord`: waits until its saves have ended, then reads it. */
  getAfterSaves(address: string): Reply {
    const request = this.http.get<unknown>(address);
    return new Reply(defer(() => this.saves.get(address)?.queue.run(() => request) ?? request));
  }

  /**
   * A GET that makes the service do something, such as sending an e-mail. It counts as a write. No cache answers it.
   */
  trigger(address: string): Reply {
    return this.request('GET', address, { context: new HttpContext().set(WRITE, true), cache: 'no-store' });
  }

  post(address: string, body: unknown, options?: Options): Reply {
    return this.request('POST', address, { ...options, body });
  }

  /** Lays the person's changes over the newest record, and saves that. `name` is any text that only this record has. */
  mergeAndSave<T extends object, R>(
    name: string,
    edits: Edits<T>,
    newest: Observable<T | undefined>,
    save: (record: T) => Observable<R>,
  ): Observable<R> {
    return defer(() => this.pending.countedWrite(this.editedRecord<T>(name).save(edits, newest, save)));
  }

  /** Replaces the record at the address. Saves of the same address run one after another. */
  save(address: string, body: unknown, options?: Options): Reply {
    return this.inTurn('POST', address, { ...options, body });
  }

  /** Removes the record at the address, once its saves have ended. `delete` doesn't wait for them. */
  remove(address: string): Observable<void> {
    return this.inTurn('DELETE', address).gone();
  }

  delete(address: string, options?: Options): Observable<void> {
    return this.request('DELETE', address, options).gone();
  }

  request(method: string, address: string, options?: Options & { body?: unknown; cache?: RequestCache }): Reply {
    return new Reply(this.http.request<unknown>(method, address, options), wrongAnswer(method, options));
  }

  private inTurn(method: string, address: string, options?: Options & { body?: unknown }): Reply {
    const request = this.http.request<unknown>(method, address, options);
    const kind = options?.context?.get(UNASKED) ? Queue : SaveQueue;
    return new Reply(
      defer(() => {
        const { queue, answers } = this.savesAt(address, kind);
        return queue.run(() => answers.of(request));
      }),
      'unclear',
    );
  }

  private editedRecord<T extends object>(name: string): EditedRecord<T> {
    const record = this.edited.get(name) ?? runInInjectionContext(this.injector, () => new EditedRecord<object>());
    this.edited.set(name, record);
    return record as unknown as EditedRecord<T>;
  }

  private savesAt(address: string, kind: typeof Queue): Saves {
    const saves = this.saves.get(address) ?? {
      queue: runInInjectionContext(this.injector, () => new kind()),
      answers: new NewestAnswer(),
    };
    this.saves.set(address, saves);
    return saves;
  }
}

/** What an unexpected answer means. After a write, nobody knows then whether it was done. */
const wrongAnswer = (method: string, { context = new HttpContext() }: Options = {}): Failure['kind'] =>
  isWrite({ method, context }) ? 'unclear' : 'unsent';
