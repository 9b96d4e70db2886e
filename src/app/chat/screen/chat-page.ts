/*
 * Puts the chat together: channels and people at the side, the open conversation and its input
 * beside them. The chat appears once the person has a name and at least one channel is ready.
 * Until then, cards tell what is missing, and the welcome waits until the links are known to be
 * empty, so it doesn't flash up during loading. Signing in starts the connection, which the store
 * and the conversation then read from.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { Loading } from '../../core/loading/loading';
import { shortened } from '../../core/text/shortened';
import { CurrentUser } from '../../identity/current-user';
import { ChatPeople } from '../chat-people';
import { unheeded } from '../connection/at-each-connection';
import { FirebaseConnection } from '../connection/firebase-connection';
import { MessageInput } from '../messages/message-input';
import { ChannelList } from './channel-list';
import { ChatStore } from './chat-store';
import { ChatWelcome } from './chat-welcome';
import { ChatWindow } from './chat-window';
import { Conversation } from './conversation';
import { ParticipantList } from './participant-list';
import { TeamPicker } from './team-picker';

/**
 * The providers belong to the page: everything inside it shares one store and one conversation,
 * and both end with the visit.
 */
@Component({
  selector: 'qz-chat-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChannelList, ChatWelcome, ChatWindow, Loading, MessageInput, ParticipantList, TeamPicker],
  providers: [ChatPeople, ChatStore, Conversation],
  template: `
    @if (hasName() && store.channels().length > 0) {
      <div class="chat card flush">
        <aside aria-label="Teams and people">
          <h1>Vivev</h1>
          <h2>Teams</h2>
          <qz-channel-list />
          <h2>Listening</h2>
          <qz-participant-list />
        </aside>
        <section aria-label="Conversation">
          <h2 class="channel" [title]="store.channel()?.name()">{{ shortened(store.channel()?.name(), 20) }}</h2>
          <qz-team-picker />
          <qz-chat-window />
          <qz-message-input [control]="conversation.newMessage" (send)="conversation.sendMessage()" />
        </section>
      </div>
    } @else {
      <div class="instead page stack">
        @if (!hasName()) {
          <section class="card stack">
            <h2>Incomplete Profile</h2>
            <p>You must update your profile information to use vivev.</p>
          </section>
        }
        <qz-loading [of]="store.links" what="The chat" />
        @if (store.links.isKnown() && store.links.value().length === 0) {
          <qz-chat-welcome />
        }
      </div>
    }
  `,
  styleUrl: './chat-page.scss',
})
export class ChatPage {
  private readonly user = inject(CurrentUser);
  protected readonly store = inject(ChatStore);
  protected readonly conversation = inject(Conversation);
  /**
   * Templates reach only members of their class, so the imported function is made one.
   */
  protected readonly shortened = shortened;
  protected readonly hasName = computed(() => this.user.user().name !== '');

  constructor() {
    // Fetched here because `inject` needs the constructor's context, which is gone when the effect
    // runs.
    const connection = inject(FirebaseConnection);
    effect(() => {
      // Only the signed-in state is tracked. Signals that are read while connecting or logging in
      // would otherwise start both again whenever they change.
      if (this.user.isSignedIn()) untracked(() => unheeded(Promise.all([connection.connect(), connection.login()])));
    });
  }
}
