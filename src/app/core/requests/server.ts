import { HttpClient, HttpContext } from '@angular/common/http';
import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { Observable, defer, map, merge, switchMap, take } from 'rxjs';
import { Edits, withEdits } from '../saving/edits';
import { LeaveQuestion } from '../saving/leave-question';
import { NewestAnswer } from '../saving/newest-answer';
import { Line, Turns } from '../saving/turns';
import { HttpPendingRequestsService } from './pipeline/pending-requests';
import { Reply } from './reply';
import { UNASKED, WRITE } from './request-options';

interface Options {
  params?: Record<string, string | number | boolean>;
  headers?: Record<string, string>;
  context?: HttpContext;
}

/** The saves of a record that stands alone at its address. */
interface Saves {
  line: Line;
  answers: NewestAnswer<unknown>;
}

/** Where every request begins. It can't be sent before it says what is due: `server.get(address).list()`. */
@Injectable({ providedIn: 'root' })
export class Server {
  private readonly http = inject(HttpClient);
  private readonly injector = inject(Injector);
  private readonly pending = inject(HttpPendingRequestsService);
  private readonly question = inject(LeaveQuestion);
  private readonly saves = new Map<string, Saves>();
  private readonly edits = new Map<string, Turns>();

  get(address: string, options?: Options): Reply {
    return this.request('GET', address, options);
  }

  /** For a record that is saved without being asked for: nothing else would make its reader wait for that. */
  getAfterSaves(address: string): Reply {
    const request = this.http.get<unknown>(address);
    return new Reply(defer(() => this.saves.get(address)?.line.run(() => request) ?? request));
  }

  /** A GET that makes the service do something, such as sending an e-mail: a write, which no cache may answer. */
  trigger(address: string): Reply {
    return this.request('GET', address, { context: new HttpContext().set(WRITE, true), cache: 'no-store' });
  }

  post(address: string, body: unknown, options?: Options): Reply {
    return this.request('POST', address, { ...options, body });
  }

  /**
   * Saves what a person has changed on a record on top of what others have stored by now, or they themselves: their next
   * changes of it wait until these are stored. When the page closes, there is no time to read that. `name` is any text
   * that only this record has.
   */
  saveEdits<T extends object, R>(
    name: string,
    edits: Edits<T>,
    newest: Observable<T | undefined>,
    save: (record: T) => Observable<R>,
  ): Observable<R> {
    const known = merge(newest, this.question.lastMoment.pipe(map(() => edits.opened)));
    const steps = known.pipe(
      take(1),
      switchMap((stored) => save(withEdits(stored, edits))),
    );
    return defer(() => this.pending.silencedWrite(this.editsOf(name).run(() => steps)));
  }

  /** Replaces the record that stands alone at the address. Two such requests never overtake each other. */
  save(address: string, body: unknown, options?: Options): Reply {
    return this.inTurn('POST', address, { ...options, body });
  }

  /** The same for its removal. */
  remove(address: string): Reply {
    return this.inTurn('DELETE', address);
  }

  delete(address: string, options?: Options): Reply {
    return this.request('DELETE', address, options);
  }

  request(method: string, address: string, options?: Options & { body?: unknown; cache?: RequestCache }): Reply {
    return new Reply(this.http.request<unknown>(method, address, options));
  }

  private inTurn(method: string, address: string, options?: Options & { body?: unknown }): Reply {
    const request = this.http.request<unknown>(method, address, options);
    const kind = options?.context?.get(UNASKED) ? Line : Turns;
    return new Reply(
      defer(() => {
        const { line, answers } = this.savesAt(address, kind);
        return line.run(() => answers.of(request));
      }),
    );
  }

  private editsOf(name: string): Turns {
    const turns = this.edits.get(name) ?? runInInjectionContext(this.injector, () => new Turns());
    this.edits.set(name, turns);
    return turns;
  }

  private savesAt(address: string, kind: typeof Line): Saves {
    const saves = this.saves.get(address) ?? {
      line: runInInjectionContext(this.injector, () => new kind()),
      answers: new NewestAnswer(),
    };
    this.saves.set(address, saves);
    return saves;
  }
}
