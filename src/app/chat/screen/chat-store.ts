/*
 * Keeps the person's channels in step with the links in the database and decides which one is
 * open. Each new list of links goes through `follow`, which reuses, adds and stops channels and
 * then picks another if the open one is gone. Opening goes through `joinChannel`, which leaves the
 * old channel first. Leaving ends the stay and marks the channel as seen, and it also happens at
 * logout and when the page is destroyed.
 */
import { DestroyRef, Injectable, computed, effect, inject, signal, untracked } from '@angular/core';
import { Transition } from '@uirouter/angular';
import { Subscription } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { listenTo } from '../../core/events/application-events';
import { ToastService } from '../../core/toasts/toast-service';
import { Keyed, UserChannel } from '../chat-records';
import { ChatDatabase } from '../connection/chat-database';
import { FirebaseConnection } from '../connection/firebase-connection';
import { readLive } from '../connection/read-live';
import { FirebaseChatService } from '../firebase-chat-service';
import { DesktopNotices } from './desktop-notices';
import { ChannelHost, JoinedChannel } from './joined-channel';

/** The person's channels during one visit of the chat, and which of them is open. */
@Injectable()
export class ChatStore {
  private readonly ref = inject(FirebaseConnection).getRootRef;
  private readonly chat = inject(FirebaseChatService);
  private readonly analytics = inject(Analytics);
  private readonly notices = inject(DesktopNotices);
  private readonly toasts = inject(ToastService);
  private readonly screen = inject(DestroyRef);
  /**
   * The channel that the route asks for, if it names one.
   */
  private readonly wanted: string | undefined = inject(Transition).params()['channelId'];

  private readonly joined = signal<JoinedChannel[]>([]);
  private readonly opened = signal<JoinedChannel | undefined>(undefined);
  private stay: Subscription | undefined;

  private readonly host: ChannelHost = {
    isOpen: (channel) => channel === this.opened(),
    // Clicking the notice can come much later; `joinChannel` then looks the key up again and does
    // nothing if the channel or the page is gone.
    heard: (channel, vivev) => {
      if (channel.isSilenced()) return;
      void this.notices.notify(channel.name(), vivev, () => this.joinChannel(channel.key));
    },
  };

  readonly links = readLive({ stream: (ref) => this.chat.getUserChannels(ref), defaultValue: [] });
  /** How far the database's clock is ahead of the device's, in milliseconds. */
  readonly offset = readLive({ stream: (ref) => this.chat.getFirebaseServerTimeOffset(ref), defaultValue: 0 });
  /**
   * Channels whose record is missing are kept in `joined` but not shown.
   */
  readonly channels = computed(() => this.joined().filter(({ record }) => record()));
  readonly channel = this.opened.asReadonly();

  constructor() {
    effect(() => {
      const links = this.links.value();
      // `follow` reads and writes `joined` and `opened`. If these were tracked, the effect would
      // depend on what it sets itself.
      untracked(() => this.follow(links));
    });
    // At this moment, the chat can still write that the channel was seen.
    listenTo('qz.auth.will.logout', () => this.leave());
    this.screen.onDestroy(() => {
      this.leave();
      for (const channel of this.joined()) channel.stop();
    });
  }

  joinChannel(id: number | string): void {
    const [ref, channel] = [this.ref(), this.joined().find(({ key }) => key === String(id))];
    // Opening the open channel again changes nothing, so its stay isn't started twice.
    if (!ref || !channel || channel === this.opened() || this.screen.destroyed) return;
    // Has to come before `opened` changes, because `leave` marks whichever channel is open at that
    // moment.
    this.leave();
    this.opened.set(channel);
    channel.unread.set(0);
    this.analytics.record(AnalyticsEvents.userVivevJoinedTeamChannel, { channel: id, 'team id': channel.key });
    this.stay = this.chat.joinChannel(ref, id);
  }

  open(channel: JoinedChannel): void {
    // The record's own id is preferred; the key steps in while there is no record. Both find the
    // same channel only if they read the same as text, as 7 and "7" do.
    this.joinChannel(channel.record()?.id ?? channel.key);
  }

  toggleSilence(channel: JoinedChannel): void {
    // The new state is fixed once, so that the write, a later failure message and the analytics
    // event all speak of the same change.
    const [ref, silence] = [this.ref(), !channel.isSilenced()];
    if (!ref) return;
    this.chat
      .setSilence(ref, channel.key, silence)
      .catch((thrown: unknown) => this.toasts.failure(channel.name(), silence ? 'muted' : 'unmuted', thrown));
    const event = silence ? AnalyticsEvents.userMutedNotifications : AnalyticsEvents.userUnMutedNotifications;
    this.analytics.record(event, { 'team id': channel.record()?.id });
  }

  private follow(links: Keyed<UserChannel>[]): void {
    const ref = this.ref();
    // Without a database there are no channels, so all the existing ones are stopped below.
    const joined = ref ? links.map((link) => this.channelOf(ref, link)) : [];
    // With A and B joined and links to B and C, B is kept, C is added and A is stopped. If A was
    // open, B opens in its place.
    for (const channel of this.joined()) if (!joined.includes(channel)) channel.stop();
    this.joined.set(joined);

    const open = this.opened();
    // Channel objects are reused for the same key, so this comparison holds across updates.
    if (open && joined.includes(open)) return;
    this.leave();
    this.opened.set(undefined);
    // The route's wish counts only while nothing was open. Later, when the open channel
    // disappears, the first of the list takes over.
    const first = joined.find(({ key }) => !open && key === this.wanted) ?? joined.at(0);
    if (first) this.joinChannel(first.key);
  }

  private channelOf(ref: ChatDatabase, link: Keyed<UserChannel>): JoinedChannel {
    const known = this.joined().find(({ key }) => key === link.key);
    // A known channel gets the new link but stays the same object, which keeps its watching, its
    // unread count and its place as the open channel.
    known?.link.set(link);
    if (known) return known;
    const added = new JoinedChannel(link, this.host);
    added.watch(this.chat, ref);
    return added;
  }

  /** Marks the open channel as seen, unless the person was removed from it: writing there would add them again. */
  private leave(): void {
    const [ref, open] = [this.ref(), this.opened()];
    this.stay?.unsubscribe();
    if (ref && open && this.links.value().some(({ key }) => key === open.key)) this.chat.markSeen(ref, open.key);
  }
}
