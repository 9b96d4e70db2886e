import { Injectable, inject, signal } from '@angular/core';
import { Observable, Subscription, firstValueFrom, map, of, startWith, switchMap, timer } from 'rxjs';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure, failureOf } from '../../core/failures/failure';
import { whenIdle } from '../../core/navigation/when-idle';
import { injectApi } from '../../core/requests/api';
import { Server } from '../../core/requests/server';
import { CurrentUser } from '../../identity/current-user';
import { atEachConnection, unheeded } from './at-each-connection';
import { ChatDatabase, DATABASE_CLIENT, SERVER_TIME } from './chat-database';

declare module '../../core/events/application-events' {
  interface ApplicationEventMap {
    'qz.firebase.chat.will.connect': void;
    /** Carries the id of whoever is signed in to the database. */
    'qz.firebase.chat.did.connect': string | undefined;
    'qz.firebase.chat.will.disconnect': void;
    'qz.firebase.chat.did.disconnect': void;
    'qz.firebase.chat.will.login': void;
    'qz.firebase.chat.did.login': string;
    'qz.firebase.chat.will.logout': void;
    'qz.firebase.chat.did.logout': void;
  }
}

interface FirebaseJwt {
  token: string;
  url: string;
}

/** How long a sign-out from the database waits for its last writes, in milliseconds. */
const PATIENCE = 2000;
/** How long the database may be without a connection before it counts as out of reach, in milliseconds. */
const TIME_TO_CONNECT = 8000;

/**
 * The connection to the chat's database: who is signed in, and whether others see them as online. It connects by itself
 * as soon as anything needs it.
 */
@Injectable({ providedIn: 'root' })
export class FirebaseConnection {
  private readonly server = inject(Server);
  private readonly api = injectApi();
  private readonly events = inject(ApplicationEvents);
  private readonly user = inject(CurrentUser);
  private readonly loadClient = inject(DATABASE_CLIENT);

  private readonly ref = signal<ChatDatabase | undefined>(undefined);
  private readonly lastFailure = signal<Failure | null>(null);
  private readonly unreachable = signal(false);
  private address: string | undefined;
  private signingIn: Promise<string> | undefined;
  private presence: Subscription | undefined;
  /** These count the calls. After waiting, a step can see whether a newer call has overtaken it. */
  private connects = 0;
  private logouts = 0;

  /** The database, while somebody is signed in to it. */
  readonly getRootRef = this.ref.asReadonly();
  /** Why the last sign-in failed; `connect` tries again. */
  readonly failure = this.lastFailure.asReadonly();
  /** There has been no connection for a while. The library tries again more and more rarely; `connect` does at once. */
  readonly isUnreachable = this.unreachable.asReadonly();

  constructor() {
    this.events.on('qz.auth.currentuser.loaded', () => whenIdle(() => void this.connect()));
    this.events.on('qz.auth.currentuser.unloaded', () => void this.logout());
    if (this.user.isSignedIn()) void this.connect();
  }

  /** Goes online, and signs the current user in if needed. Gives their id if they are signed in then. */
  async connect(): Promise<string | undefined> {
    this.events.announce('qz.firebase.chat.will.connect');
    this.connects++;
    const ref = this.ref();
    if (ref) {
      ref.goOnline();
      this.maintainPresence(ref);
    } else if (this.user.isSignedIn()) {
      await this.login().catch(() => undefined);
    }
    const uid = this.ref()?.uid;
    this.events.announce('qz.firebase.chat.did.connect', uid);
    return uid;
  }

  /** Tells the others that the person has gone, then goes offline. */
  async disconnect(): Promise<void> {
    this.events.announce('qz.firebase.chat.will.disconnect');
    const [ref, connects] = [this.ref(), this.connects];
    try {
      if (ref) await markOffline(ref);
      if (this.connects === connects && this.ref() === ref) ref?.goOffline();
    } finally {
      this.events.announce('qz.firebase.chat.did.disconnect');
    }
  }

  /** Signs in with a new token. Calls during a sign-in share it. */
  login(): Promise<string> {
    const logouts = this.logouts;
    const isWanted = () => this.logouts === logouts;
    this.signingIn ??= this.signIn(isWanted)
      .catch((thrown: unknown) => {
        if (isWanted()) this.lastFailure.set(failureOf(thrown));
        throw thrown;
      })
      .finally(() => {
        if (isWanted()) this.signingIn = undefined;
      });
    return this.signingIn;
  }

  /** Gives the database, after the sign-in if nobody is signed in yet. Fails if that fails. */
  async signedIn(): Promise<ChatDatabase> {
    if (!this.ref()) await this.login();
    const ref = this.ref();
    if (!ref) throw new SignedOut();
    return ref;
  }

  /** Signs out. The next person can sign in at once, as the last writes use the old connection. */
  async logout(): Promise<void> {
    this.events.announce('qz.firebase.chat.will.logout');
    const ref = this.ref();
    this.logouts++;
    this.signingIn = undefined;
    this.presence?.unsubscribe();
    this.ref.set(undefined);
    this.lastFailure.set(null);
    if (ref) await leave(ref);
    this.events.announce('qz.firebase.chat.did.logout');
  }

  private async signIn(isWanted: () => boolean): Promise<string> {
    this.events.announce('qz.firebase.chat.will.login');
    this.lastFailure.set(null);
    const [{ token, url }, open] = await Promise.all([this.getToken(), this.loadClient()]);
    if (!isWanted()) throw new SignedOut();

    const held = this.ref();
    await held?.signInAgain(token);
    const ref = held ?? (await open((this.address ??= url), token));
    if (!isWanted()) {
      if (!held) ref.close();
      throw new SignedOut();
    }
    this.ref.set(ref);
    this.maintainPresence(ref);
    this.events.announce('qz.firebase.chat.did.login', ref.uid);
    return ref.uid;
  }

  private getToken(): Promise<FirebaseJwt> {
    return firstValueFrom(this.server.get(this.api`/api/v1/firebase/jwt`).record<FirebaseJwt>());
  }

  private maintainPresence(ref: ChatDatabase): void {
    this.presence?.unsubscribe();
    this.presence = atEachConnection(ref, () => {
      unheeded(ref.set(statusPath(ref), { lastOnline: null }));
      unheeded(ref.disarm(statusPath(ref)));
      return ref.arm(statusPath(ref), { lastOnline: SERVER_TIME });
    });
    this.presence.add(outOfReach(ref).subscribe((isOut) => this.unreachable.set(isOut)));
  }
}

class SignedOut extends Error {}

const statusPath = ({ uid }: ChatDatabase) => `users_status/${uid}`;

const markOffline = (ref: ChatDatabase) => ref.set(statusPath(ref), { lastOnline: SERVER_TIME });

function outOfReach(ref: ChatDatabase): Observable<boolean> {
  const afterAWhile = timer(TIME_TO_CONNECT).pipe(
    map(() => true),
    startWith(false),
  );
  return ref
    .value<boolean>('.info/connected')
    .pipe(switchMap((isConnected) => (isConnected ? of(false) : afterAWhile)));
}

async function leave(ref: ChatDatabase): Promise<void> {
  const lastWrites = [markOffline(ref), ref.disarm(statusPath(ref)), ref.disarm(`users_channels/${ref.uid}`)];
  await Promise.race([Promise.allSettled(lastWrites), new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
  ref.close();
}
