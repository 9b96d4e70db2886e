import { randomUUID } from 'node:crypto';
import type { WebSocket } from 'ws';
import { onMessage } from './frames';
import { Listen, Query } from './listen';
import { Asker, mayRead, mayWrite } from './rules';
import { Tree, pathOf, stamped, withValueAt } from './tree';

/** What all connections share. */
export interface Database {
  tree(): Tree;
  /** Stores it and tells everyone what has changed for them. */
  replace(tree: Tree): void;
  /** The id of the person whose token this is. */
  signIn(token: string): string | undefined;
}

/** The library's own short names: path, data, query and its tag, credentials. */
interface Request {
  p: string;
  d: Tree;
  q?: Query;
  t?: number;
  cred: string;
}

type Status = 'ok' | 'permission_denied' | 'invalid_token';

/** One client, in the protocol of the database's library. */
export class Connection {
  private uid: string | undefined;
  private readonly listens = new Map<string, Listen>();
  /** What to write when the connection ends, by its place. */
  private readonly armed = new Map<string, Tree>();

  constructor(
    private readonly socket: WebSocket,
    private readonly database: Database,
    host: string,
  ) {
    onMessage(socket, (text) => this.receive(text));
    socket.on('error', () => socket.terminate());
    socket.on('close', () => this.armed.forEach((value, place) => this.write(place, value)));
    this.send('c', { t: 'h', d: { ts: Date.now(), v: '5', h: host, s: randomUUID() } });
  }

  /** Tells what has changed, and only then ends what the client may no longer read: so it learns why. */
  update(): void {
    const revoked = [...this.listens].filter(([, listen]) => !this.mayFollow(listen));
    for (const [key] of revoked) this.listens.delete(key);
    for (const listen of this.listens.values()) this.tell(listen);
    for (const [, { place, query }] of revoked) this.send('d', { a: 'c', b: { p: place, q: query && [query] } });
  }

  private receive(text: string): void {
    try {
      const { t: layer, d: message } = JSON.parse(text);
      if (layer === 'c') return this.send('c', { t: 'o', d: null }); // a ping
      const status = this.act(message.a, message.b);
      this.send('d', { r: message.r, b: { s: status, d: status === 'ok' ? {} : 'Permission denied' } });
    } catch {
      // This message doesn't come from the library.
      this.socket.terminate();
    }
  }

  private act(action: string, request: Request): Status {
    switch (action) {
      case 'auth':
      case 'unauth':
        this.uid = action === 'auth' ? this.database.signIn(request.cred) : undefined;
        this.update();
        return this.uid || action === 'unauth' ? 'ok' : 'invalid_token';
      case 'q':
        return this.listen(request);
      case 'n':
        this.listens.delete(listenKey(request));
        return 'ok';
      case 'p':
        return this.write(request.p, request.d);
      case 'o':
        return this.arm(request.p, request.d);
      case 'oc':
        return this.disarm(request.p);
      case 's': // the library's statistics
        return 'ok';
      default:
        return 'permission_denied';
    }
  }

  private listen(request: Request): Status {
    const listen = new Listen(request.p, request.q, request.t);
    if (!this.mayFollow(listen)) return 'permission_denied';
    this.listens.set(listenKey(request), listen);
    this.tell(listen);
    return 'ok';
  }

  private write(place: string, value: Tree): Status {
    const now = Date.now();
    if (!this.allows(place, value, now)) return 'permission_denied';
    this.database.replace(withValueAt(this.database.tree(), pathOf(place), stamped(value, now)));
    return 'ok';
  }

  /** Checked now, and again when it is written. */
  private arm(place: string, value: Tree): Status {
    if (!this.allows(place, value, Date.now())) return 'permission_denied';
    this.armed.set(place, value);
    return 'ok';
  }

  private disarm(place: string): Status {
    for (const armed of this.armed.keys()) if (`${armed}/`.startsWith(`${place}/`)) this.armed.delete(armed);
    return 'ok';
  }

  private allows(place: string, value: Tree, now: number): boolean {
    const asker = this.asker();
    return asker !== undefined && mayWrite(asker, pathOf(place), stamped(value, now), now);
  }

  private mayFollow({ path }: Listen): boolean {
    const asker = this.asker();
    return asker !== undefined && mayRead(asker, path);
  }

  private asker(): Asker | undefined {
    return this.uid ? { uid: this.uid, tree: this.database.tree() } : undefined;
  }

  private tell(listen: Listen): void {
    const news = listen.news(this.database.tree());
    if (news) this.send('d', news);
  }

  /** Layer "c" is about the connection itself, "d" about data. */
  private send(layer: 'c' | 'd', message: object): void {
    if (this.socket.readyState === this.socket.OPEN) this.socket.send(JSON.stringify({ t: layer, d: message }));
  }
}

const listenKey = ({ p, t }: Request) => `${t ?? ''} ${p}`;
