import { Signal, computed, signal } from '@angular/core';
import { EMPTY, Subscription, catchError } from 'rxjs';
import { ChatChannel, Keyed, UserChannel, Vivev } from '../chat-records';
import { ChatDatabase } from '../connection/chat-database';
import { FirebaseChatService } from '../firebase-chat-service';

/** What a channel needs of the screen that lists it. */
export interface ChannelHost {
  isOpen(channel: JoinedChannel): boolean;
  /** A message has arrived that is new to the person, after the channel was loaded. */
  heard(channel: JoinedChannel, vivev: Vivev): void;
}

/** One of the person's channels for as long as they are linked to it: its record, and what they haven't read. */
export class JoinedChannel {
  readonly key: string;
  readonly link;
  /** Undefined until it has been read. */
  readonly record = signal<ChatChannel | undefined>(undefined);
  readonly name: Signal<string> = computed(() => this.record()?.name ?? '');
  readonly isSilenced: Signal<boolean> = computed(() => this.link().silence ?? false);
  readonly unread = signal(0);

  private readonly watches = new Subscription();
  private arrived: Set<string> | undefined;
  private uid: string | undefined;

  constructor(
    link: Keyed<UserChannel>,
    private readonly host: ChannelHost,
  ) {
    this.key = link.key;
    this.link = signal<UserChannel>(link);
  }

  watch(chat: FirebaseChatService, ref: ChatDatabase): void {
    this.uid = ref.uid;
    const { joined_on = 0, lastseen = 0 } = this.link();
    // Only messages that the person hasn't seen yet can count as unread.
    const messages = chat.getChannelMessages(ref, this.key, { startAt: Math.max(joined_on, lastseen) });
    const record = chat.getChannel(ref, this.key);
    this.watches.add(messages.pipe(catchError(() => EMPTY)).subscribe((list) => this.count(list)));
    this.watches.add(record.pipe(catchError(() => EMPTY)).subscribe((read) => this.record.set(read ?? undefined)));
  }

  stop(): void {
    this.watches.unsubscribe();
  }

  private count(list: Vivev[]): void {
    const before = this.arrived;
    this.arrived = new Set(list.map(({ key }) => key));
    const added = list.filter(({ key }) => !before?.has(key));
    const isOpen = this.host.isOpen(this);
    const news = isOpen ? added : added.filter((vivev) => this.messageHasNotBeenSeen(vivev));
    if (!isOpen) this.unread.update((count) => count + news.length);
    if (before) for (const vivev of news) this.host.heard(this, vivev);
  }

  /** The person's own messages never count, even if they were stored only after the person had left. */
  private messageHasNotBeenSeen({ created_on, user_id }: Vivev): boolean {
    return user_id !== this.uid && created_on > (this.link().lastseen ?? -Infinity);
  }
}
