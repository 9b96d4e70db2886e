import { HttpClient, HttpContext } from '@angular/common/http';
import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { defer } from 'rxjs';
import { Turns } from '../saving/turns';
import { Reply } from './reply';
import { WRITE } from './request-options';

interface Options {
  params?: Record<string, string | number | boolean>;
  headers?: Record<string, string>;
  context?: HttpContext;
}

/** Where every request begins. It can't be sent before it says what is due: `server.get(address).list()`. */
@Injectable({ providedIn: 'root' })
export class Server {
  private readonly http = inject(HttpClient);
  private readonly injector = inject(Injector);
  private readonly turns = new Map<string, Turns>();

  get(address: string, options?: Options): Reply {
    return this.request('GET', address, options);
  }

  /** A GET that makes the service do something, such as sending an e-mail: a write, which no cache may answer. */
  trigger(address: string): Reply {
    return this.request('GET', address, { context: new HttpContext().set(WRITE, true), cache: 'no-store' });
  }

  post(address: string, body: unknown, options?: Options): Reply {
    return this.request('POST', address, { ...options, body });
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
    return new Reply(defer(() => this.turnsAt(address).run(() => request)));
  }

  private turnsAt(address: string): Turns {
    const turns = this.turns.get(address) ?? runInInjectionContext(this.injector, () => new Turns());
    this.turns.set(address, turns);
    return turns;
  }
}
