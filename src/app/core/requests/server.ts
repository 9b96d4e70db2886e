import { HttpClient, HttpContext } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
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

  delete(address: string, options?: Options): Reply {
    return this.request('DELETE', address, options);
  }

  request(method: string, address: string, options?: Options & { body?: unknown; cache?: RequestCache }): Reply {
    return new Reply(this.http.request<unknown>(method, address, options));
  }
}
