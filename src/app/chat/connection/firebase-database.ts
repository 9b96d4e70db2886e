/*
 * Implements the chat's database interface with the Firebase client library. Opening creates an
 * app, signs in with the given token and wraps the app's database. Reads become observables that
 * stop listening when unsubscribed, and writes become promises. Closing rejects the writes that
 * still wait, goes offline, signs out and then deletes the app, so an instance can't be used again
 * afterwards.
 */
import { deleteApp, initializeApp } from 'firebase/app';
import { Auth, connectAuthEmulator, initializeAuth, signInWithCustomToken, signOut } from 'firebase/auth';
import {
  DataSnapshot,
  Database,
  DatabaseReference,
  Query,
  child,
  enableLogging,
  forceWebSockets,
  getDatabase,
  goOffline,
  goOnline,
  limitToLast,
  onChildChanged,
  onDisconnect,
  onValue,
  orderByChild,
  push,
  query,
  ref,
  set,
  startAt,
} from 'firebase/database';
import { Observable } from 'rxjs';
import type { Settings } from '../../core/settings/settings';
import type { Keyed } from '../chat-records';
import type { ChatDatabase, ListQuery } from './chat-database';

/**
 * Gives each app its own name. The library keeps apps by name, and an old one may still be closing
 * when the next is opened.
 */
let opened = 0;

forceWebSockets();

/** Opens a new client for each sign-in. It is kept only in memory, so every load of the page signs in again. */
export async function openFirebase(settings: Settings, databaseURL: string, token: string): Promise<ChatDatabase> {
  if (settings.isDebug) enableLogging((line: string) => console.debug(withoutTokens(line)));
  const app = initializeApp({ apiKey: settings.firebaseApiKey, databaseURL }, `chat-${++opened}`);
  try {
    const auth = initializeAuth(app);
    if (settings.firebaseAuthURL) connectAuthEmulator(auth, settings.firebaseAuthURL, { disableWarnings: true });
    const { user } = await signInWithCustomToken(auth, token);
    return new FirebaseDatabase(user.uid, auth, getDatabase(app));
  } catch (failure) {
    // Without this, a refused sign-in would leave its app registered. Nobody waits for the
    // removal, and the caller gets the original failure.
    void deleteApp(app);
    throw failure;
  }
}

const withoutTokens = (line: string) => line.replace(/"cred":"[^"]*"/g, '"cred":"(hidden)"');

class FirebaseDatabase implements ChatDatabase {
  private readonly root: DatabaseReference;
  /**
   * The next field's initializer puts the promise's `reject` here. Initializers run in order, so
   * this field must stay above `closed`, or its empty function would overwrite it.
   */
  private abandon = () => undefined as void;
  private readonly closed = new Promise<never>((_, reject) => (this.abandon = reject));

  constructor(
    readonly uid: string,
    private readonly auth: Auth,
    private readonly database: Database,
  ) {
    this.root = ref(database);
    // Keeps a close without waiting writes from being reported as an unhandled rejection. Races in
    // `set` still see it.
    this.closed.catch(() => undefined);
  }

  value<T>(path: string): Observable<T | null> {
    return new Observable((reader) =>
      onValue(
        this.at(path),
        (snapshot) => reader.next(snapshot.val()),
        (failure) => reader.error(failure),
      ),
    );
  }

  list<T>(path: string, wanted: ListQuery): Observable<Keyed<T>[]> {
    return new Observable((reader) => {
      const list = this.query(path, wanted);
      let known = new Map<string, Keyed<T>>();
      const follow = (snapshot: DataSnapshot) => {
        const before = known;
        known = new Map();
        snapshot.forEach((entry) => {
          // A known entry is reused as the same object; one that is new or was dropped as changed
          // is built afresh. Removed entries vanish because the map is refilled from the snapshot
          // alone.
          known.set(entry.key, before.get(entry.key) ?? { ...entry.val(), key: entry.key });
        });
        reader.next([...known.values()]);
      };
      // The library raises child events before the value event of the same change. The changed
      // entry is thus forgotten by the time `follow` runs, which then builds a new object for it.
      reader.add(onChildChanged(list, ({ key }) => known.delete(key ?? '')));
      reader.add(onValue(list, follow, (failure) => reader.error(failure)));
    });
  }

  /** Fails when the connection is closed: the library would never tell what became of waiting writes. */
  set(path: string, value: unknown): Promise<void> {
    return Promise.race([set(this.at(path), value), this.closed]);
  }

  newKey(): string {
    // Without a value, `push` only makes up a key and writes nothing.
    return push(this.root).key;
  }

  arm(path: string, value: unknown): Promise<void> {
    return onDisconnect(this.at(path)).set(value);
  }

  disarm(path: string): Promise<void> {
    return onDisconnect(this.at(path)).cancel();
  }

  goOnline(): void {
    goOnline(this.database);
  }

  goOffline(): void {
    goOffline(this.database);
  }

  async signInAgain(token: string): Promise<void> {
    // `uid` and the open reads stay as they are, so the token must belong to the same person.
    await signInWithCustomToken(this.auth, token);
  }

  close(): void {
    this.abandon();
    this.goOffline();
    void signOut(this.auth).then(() => deleteApp(this.auth.app));
  }

  private at(path: string): DatabaseReference {
    return child(this.root, path);
  }

  private query(path: string, { orderBy, startAt: least, last }: ListQuery): Query {
    // A `startAt` of 0 is a real bound, whereas a `last` of 0 means no limit. With both given, the
    // list holds the last entries among those that reach the bound.
    const limits = [...(least === undefined ? [] : [startAt(least)]), ...(last ? [limitToLast(last)] : [])];
    return query(this.at(path), orderByChild(orderBy), ...limits);
  }
}
