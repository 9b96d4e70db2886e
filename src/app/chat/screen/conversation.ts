import { Injectable, computed, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { BehaviorSubject, switchMap } from 'rxjs';
import { ToastService } from '../../core/toasts/toast-service';
import { Vivev } from '../chat-records';
import { FirebaseConnection } from '../connection/firebase-connection';
import { readLive } from '../connection/read-live';
import { FirebaseChatService, SEND_FAILURE } from '../firebase-chat-service';
import { putBack } from '../messages/put-back';
import { ChatStore } from './chat-store';

export const PAGE = 50;

/** The messages of the open channel, and the one that is being written. */
@Injectable()
export class Conversation {
  private readonly ref = inject(FirebaseConnection).getRootRef;
  private readonly chat = inject(FirebaseChatService);
  private readonly toasts = inject(ToastService);
  private readonly channel = inject(ChatStore).channel;

  private limit = new BehaviorSubject(PAGE);
  private readonly joinedOn = computed(() => this.channel()?.link().joined_on ?? Infinity);

  readonly newMessage = new FormControl('', { nonNullable: true });
  /** The channel's newest messages, also those from before the person joined. */
  readonly messages = readLive({
    params: this.channel,
    stream: (ref, { key }) => {
      this.limit = new BehaviorSubject(PAGE);
      return this.limit.pipe(switchMap((last) => this.chat.getChannelMessages(ref, key, { last })));
    },
    defaultValue: [],
  });
  readonly shown = computed(() => this.messages.value().filter((vivev) => this.channelJoinedOnFilter(vivev)));

  /** Does nothing while older messages are loading, or if there are none that the person may see. */
  loadMoreMessages(): void {
    const count = this.shown().length;
    if (count >= this.limit.value) this.limit.next(count + PAGE);
  }

  isOwn({ user_id }: Vivev): boolean {
    return user_id === this.ref()?.uid;
  }

  sendMessage(): void {
    const [channel, text] = [this.channel(), this.newMessage.value.trim()];
    if (!channel || !text) return;
    this.newMessage.reset();
    this.chat.sendVivev({ channelId: channel.key, text, messages: this.messages.value }).catch(() => {
      // Someone who types in another channel by now gets only the toast.
      if (!this.newMessage.value || this.channel()?.key === channel.key) putBack(this.newMessage, text);
      this.toasts.toast(SEND_FAILURE);
    });
  }

  private channelJoinedOnFilter({ created_on }: Vivev): boolean {
    return created_on > this.joinedOn();
  }
}
