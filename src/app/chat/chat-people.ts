import { DestroyRef, Injectable, Signal, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, catchError, of } from 'rxjs';
import { ChatUser, ChatUserStatus } from './chat-records';
import { ChatDatabase } from './connection/chat-database';
import { FirebaseConnection } from './connection/firebase-connection';
import { FirebaseChatService } from './firebase-chat-service';

type Watched<T> = Map<string, Signal<T | undefined>>;

/**
 * The people whom one screen shows. Each is read when first asked for, and then followed. Until a record has arrived it
 * is undefined; a profile stays undefined if it can't be read.
 */
@Injectable()
export class ChatPeople {
  private readonly connection = inject(FirebaseConnection);
  private readonly chat = inject(FirebaseChatService);
  private readonly screen = inject(DestroyRef);

  private readonly profiles: Watched<ChatUser> = new Map();
  private readonly statuses: Watched<ChatUserStatus> = new Map();

  profile(id: string): ChatUser | undefined {
    return this.watch(this.profiles, id, (ref) => this.chat.getFirebaseUser(ref, id));
  }

  /** A status that can't be read counts as empty, so that the person is still listed. */
  status(id: string): ChatUserStatus | undefined {
    return this.watch(this.statuses, id, (ref) =>
      this.chat.getFirebaseUserStatus(ref, id).pipe(catchError(() => of(null))),
    );
  }

  private watch<T>(
    watched: Watched<T>,
    id: string,
    stream: (ref: ChatDatabase) => Observable<T | null>,
  ): T | undefined {
    const ref = this.connection.getRootRef();
    if (!ref) return undefined;
    if (!watched.has(id)) watched.set(id, this.follow(stream(ref)));
    return watched.get(id)?.();
  }

  private follow<T>(stream: Observable<T | null>): Signal<T | undefined> {
    const record = signal<T | undefined>(undefined);
    const followed = stream.pipe(
      catchError(() => EMPTY),
      takeUntilDestroyed(this.screen),
    );
    untracked(() => followed.subscribe((arrived) => record.set(arrived ?? ({} as T))));
    return record;
  }
}
