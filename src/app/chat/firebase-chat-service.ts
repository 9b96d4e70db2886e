import { Injectable, inject, signal } from '@angular/core';
import { Observable, Subscription, distinctUntilChanged, filter, map, take } from 'rxjs';
import { Analytics, Properties } from '../core/analytics/analytics';
import { userSentVivevMessage } from '../core/analytics/analytics-events';
import { LeaveQuestion } from '../core/saving/leave-question';
import { Unsaved, UnsavedEdits } from '../core/saving/unsaved-edits';
import { ChatChannel, ChatUser, ChatUserStatus, Keyed, UserChannel, Vivev, VivevMessage } from './chat-records';
import { atEachConnection, unheeded } from './connection/at-each-connection';
import { ChatDatabase, ListQuery, SERVER_TIME } from './connection/chat-database';
import { FirebaseConnection } from './connection/firebase-connection';
import { withoutTags } from './messages/without-tags';

export const SEND_FAILURE = 'An error occured while sending vivev.';

type ChannelId = number | string;

interface Sending {
  channelId: ChannelId;
  text: string;
  /** The list in which the message shows. It knows the message's time once that is stored. */
  messages: () => Vivev[];
  /** Says for analytics where the message was written. */
  place?: Properties;
}

/** A message that isn't stored yet. */
interface Unstored extends Unsaved {
  /** Given by the database, so it is missing until somebody is signed in there. */
  key?: string;
}

/** Reads and writes the chat's database. Everything that is read stays up to date. */
@Injectable({ providedIn: 'root' })
export class FirebaseChatService {
  private readonly analytics = inject(Analytics);
  private readonly connection = inject(FirebaseConnection);
  private readonly question = inject(LeaveQuestion);
  private readonly unsaved = inject(UnsavedEdits);

  private readonly underWay = signal<readonly Unstored[]>([]);

  getUserChannels(ref: ChatDatabase): Observable<Keyed<UserChannel>[]> {
    return ref.list(`users_channels/${ref.uid}`, { orderBy: 'joined_on' });
  }

  /** Undefined while the person has no link to the channel. */
  getFirebaseUserJoinedChannelOn(ref: ChatDatabase, channelId: ChannelId): Observable<number | undefined> {
    return ref.value<UserChannel>(linkPath(ref, channelId)).pipe(
      map((link) => link?.joined_on),
      distinctUntilChanged(),
    );
  }

  getChannel(ref: ChatDatabase, channelId: ChannelId): Observable<ChatChannel | null> {
    return ref.value(`channels/${channelId}`);
  }

  getChannelMessages(ref: ChatDatabase, channelId: ChannelId, part: Omit<ListQuery, 'orderBy'>): Observable<Vivev[]> {
    return ref.list<VivevMessage>(`channels_messages/${channelId}`, { orderBy: 'created_on', ...part });
  }

  /** The ids of its members. */
  getChannelUsers(ref: ChatDatabase, channelId: ChannelId): Observable<string[]> {
    return ref
      .list(`channels_users/${channelId}`, { orderBy: 'created_on' })
      .pipe(map((members) => members.map(({ key }) => key)));
  }

  getFirebaseUser(ref: ChatDatabase, userId: string): Observable<ChatUser | null> {
    return ref.value(`users/${userId}`);
  }

  getFirebaseUserStatus(ref: ChatDatabase, userId: string): Observable<ChatUserStatus | null> {
    return ref.value(`users_status/${userId}`);
  }

  /** How far the database's clock is ahead of the device's, in milliseconds. */
  getFirebaseServerTimeOffset(ref: ChatDatabase): Observable<number> {
    return ref.value<number>('.info/serverTimeOffset').pipe(map((offset) => offset ?? 0));
  }

  /** While subscribed: if the connection drops, the database marks the channel as seen up to then. */
  joinChannel(ref: ChatDatabase, channelId: ChannelId): Subscription {
    const path = `${linkPath(ref, channelId)}/lastseen`;
    const stay = atEachConnection(ref, () => ref.arm(path, SERVER_TIME));
    stay.add(() => unheeded(ref.disarm(path)));
    return stay;
  }

  /** Marks the channel as seen until now. Without a connection it does nothing: the database has done so already. */
  markSeen(ref: ChatDatabase, channelId: ChannelId): void {
    const write = () => unheeded(ref.set(`${linkPath(ref, channelId)}/lastseen`, SERVER_TIME));
    ref.value<boolean>('.info/connected').pipe(take(1), filter(Boolean)).subscribe(write);
  }

  setSilence(ref: ChatDatabase, channelId: ChannelId, silence: boolean): Promise<void> {
    return ref.set(`${linkPath(ref, channelId)}/silence`, silence);
  }

  isUnderWay({ key }: Vivev): boolean {
    return this.underWay().some((vivev) => vivev.key === key);
  }

  /** If nobody is signed in to the database yet, the message is sent after that. */
  async sendVivev({ channelId, text, messages, place }: Sending): Promise<void> {
    const vivev: Unstored = { send: () => undefined };
    const message = withoutTags(text);
    await this.untilStored(vivev, async () => {
      const ref = await this.connection.signedIn();
      const indexEntry = { channel_id: String(channelId), user_id: ref.uid, created_on: SERVER_TIME };
      vivev.key = ref.newKey();
      await ref.set(`channels_messages/${channelId}/${vivev.key}`, { ...indexEntry, message });
      unheeded(ref.set(`messages/${vivev.key}`, indexEntry));
    });

    const createdOn = messages().findLast(({ key }) => key === vivev.key)?.created_on ?? Date.now();
    this.analytics.record(userSentVivevMessage, {
      message,
      'created on': new Date(createdOn).toISOString().replace(/\.\d+Z$/, 'Z'),
      'channel id': channelId,
      ...place,
    });
  }

  private async untilStored(vivev: Unstored, store: () => Promise<void>): Promise<void> {
    const release = this.question.hold();
    this.unsaved.hold(vivev);
    this.underWay.update((vivevs) => [...vivevs, vivev]);
    await store().finally(() => {
      release();
      this.unsaved.release(vivev);
      this.underWay.update((vivevs) => vivevs.filter((other) => other !== vivev));
    });
  }
}

const linkPath = ({ uid }: ChatDatabase, channelId: ChannelId) => `users_channels/${uid}/${channelId}`;
