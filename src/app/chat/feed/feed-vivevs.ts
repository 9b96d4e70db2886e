/*
 * Follows the team channel's newest messages, converts them to feed rows and sends new ones. The
 * live list passes through `shown`, which adds messages that newer ones have pushed out until
 * `keepOnlyNewest` drops them. Texts being sent are held apart and show only until the live list
 * is known. While the person has a link to the channel, an effect keeps the stay in it open.
 */
import { computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { of, switchMap } from 'rxjs';
import { Properties } from '../../core/analytics/analytics';
import { TeamStore } from '../../team/team-store';
import { Vivev } from '../chat-records';
import { FirebaseConnection } from '../connection/firebase-connection';
import { readLive } from '../connection/read-live';
import { deviceTime } from '../device-time';
import { FirebaseChatService } from '../firebase-chat-service';
import { FeedItem } from './feed-item';

/**
 * Both the size of the query and the mark of a full list in `withPushedOut`; the two have to
 * agree.
 */
const LIMIT = 30;

/** The newest messages of the team's channel since the person joined it. */
export class FeedVivevs {
  private readonly ref = inject(FirebaseConnection).getRootRef;
  private readonly chat = inject(FirebaseChatService);
  private readonly channelId = inject(TeamStore).team().id;

  /** Null for someone who has no link to the channel. */
  readonly messages = readLive<Vivev[] | null, null>({
    stream: (ref) =>
      this.chat
        .getFirebaseUserJoinedChannelOn(ref, this.channelId)
        .pipe(
          switchMap((startAt) =>
            startAt === undefined
              ? of(null)
              : this.chat.getChannelMessages(ref, this.channelId, { startAt, last: LIMIT }),
          ),
        ),
    defaultValue: null,
  });
  /**
   * As a boolean of its own, it changes only when the link comes or goes, so the effect below
   * doesn't rejoin with each new message.
   */
  private readonly isJoined = computed(() => this.messages.value() !== null);
  /**
   * Null is also the value before any answer, so it means a missing link only once the read is
   * known.
   */
  readonly isShutOut = computed(() => this.messages.isKnown() && !this.isJoined());

  /**
   * Until the offset is known it counts as 0, and a message from a clock that is ahead shows the
   * present time.
   */
  private readonly offset = readLive({ stream: (ref) => this.chat.getFirebaseServerTimeOffset(ref), defaultValue: 0 });
  private readonly shown = linkedSignal<Vivev[] | null, Vivev[]>({
    source: this.messages.value,
    computation: (newest, before) => withPushedOut(newest ?? [], before?.value ?? []),
  });
  readonly items = computed(() =>
    this.shown().map((vivev): FeedItem => ({
      key: vivev.key,
      time: deviceTime(vivev.created_on, this.offset.value()),
      vivev,
    })),
  );

  private readonly underWay = signal<readonly string[]>([]);
  /** What was written before the messages have come: from then on, they include it. */
  readonly waiting = computed(() => (this.messages.isKnown() ? [] : this.underWay()));

  constructor() {
    effect((onCleanup) => {
      const ref = this.ref();
      if (!ref || !this.isJoined()) return;
      // Untracked, so that signals read while joining can't make the effect run again.
      const stay = untracked(() => this.chat.joinChannel(ref, this.channelId));
      onCleanup(() => stay.unsubscribe());
    });
  }

  keepOnlyNewest(): void {
    // The next list is merged with this shorter one, so dropped messages don't come back.
    this.shown.set(this.messages.value() ?? []);
  }

  async sendVivev(text: string, place: Properties): Promise<void> {
    this.underWay.update((texts) => [...texts, text]);
    try {
      // `shown` is passed as a function because the stored time is looked up in it only after the
      // write.
      await this.chat.sendVivev({ channelId: this.channelId, text, messages: this.shown, place });
    } finally {
      // Removes a single entry, so if the same text is under way twice, the other one stays.
      this.underWay.update((texts) => texts.toSpliced(texts.indexOf(text), 1));
    }
  }
}

/** Keeps messages that newer ones have pushed out of the list, since someone may be reading them. */
function withPushedOut(newest: Vivev[], before: Vivev[]): Vivev[] {
  // A list that isn't full has pushed nothing out, so whatever is missing from it is really gone.
  // This also keeps an empty list from reaching `newest[0]`.
  if (newest.length < LIMIT) return newest;
  const keys = new Set(newest.map(({ key }) => key));
  // Only messages at least as old as the first of the new list were pushed out. If 1–32 is
  // followed by 2–31, message 1 is kept, while 32 is newer than 2 and was withdrawn.
  return [...before.filter(({ key, created_on }) => !keys.has(key) && created_on <= newest[0].created_on), ...newest];
}
