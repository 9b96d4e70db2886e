/*
 * Lists the messages of one channel live, oldest limit first: it reads when the person joined the
 * channel, and only then asks for messages from that point on. The menu connects and disconnects
 * by hand through FirebaseConnection, which this page doesn't provide itself, so both switches act
 * on a connection that others may be using too. Loading, failing and being empty are left to
 * qz-loading, which watches the same messages.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import more from 'icons/more_vert.svg';
import { switchMap } from 'rxjs';
import { Icon } from '../core/icons/icon';
import { Loading } from '../core/loading/loading';
import { readable } from '../core/text/readable';
import { unheeded } from './connection/at-each-connection';
import { FirebaseConnection } from './connection/firebase-connection';
import { readLive } from './connection/read-live';
import { FirebaseChatService } from './firebase-chat-service';

/**
 * The time of joining and the messages are both read for this channel. They have to stay the same
 * one, or the list would start at a point that belongs to another channel.
 */
const CHANNEL = 43;

/** Shows one fixed channel, with switches for the connection. No other page links to this one. */
@Component({
  selector: 'qz-single-channel-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, Loading, MatIconButton, MatMenu, MatMenuItem, MatMenuTrigger],
  host: { class: 'page' },
  template: `
    <div class="toolbar">
      <button matIconButton type="button" aria-label="More" [matMenuTriggerFor]="menu">
        <mat-icon [svg]="icons.more" />
      </button>
      <mat-menu #menu="matMenu" xPosition="before">
        <button mat-menu-item type="button" (click)="goOnline()">Go Online</button>
        <button mat-menu-item type="button" (click)="goOffline()">Go Offline</button>
      </mat-menu>
    </div>
    <section class="card">
      <h1>foo</h1>
      <ul>
        @for (vivev of messages.value(); track vivev.key) {
          <li>
            <p>{{ readable(vivev.message) }}</p>
            <small class="hint">{{ vivev.created_on }}</small>
          </li>
        }
      </ul>
      <qz-loading [of]="messages" what="The messages" [isEmpty]="messages.value().length === 0"
        >No messages yet.</qz-loading
      >
    </section>
  `,
  styles: `
    .toolbar {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      height: 56px;

      @supports (animation-timeline: scroll()) {
        animation: shrink linear both;
        animation-timeline: scroll(root);
        animation-range: 0 56px;
      }
    }

    @keyframes shrink {
      to {
        opacity: 0;
        scale: 1 0;
      }
    }

    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    p {
      margin: 12px 0 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class SingleChannelPage {
  private readonly connection = inject(FirebaseConnection);
  private readonly chat = inject(FirebaseChatService);

  protected readonly icons = { more };
  protected readonly readable = readable;
  /**
   * Each new time of joining makes switchMap drop the messages read so far and start again from
   * there, so two reads never feed the list at once. The request carries both a start and a limit
   * of 100. The empty default lets the template loop and take the length before anything has
   * arrived.
   */
  protected readonly messages = readLive({
    stream: (ref) =>
      this.chat
        .getFirebaseUserJoinedChannelOn(ref, CHANNEL)
        .pipe(switchMap((startAt) => this.chat.getChannelMessages(ref, CHANNEL, { startAt, last: 100 }))),
    defaultValue: [],
  });

  /**
   * The result is dropped: the menu shows nothing about whether connecting worked.
   */
  protected goOnline(): void {
    void this.connection.connect();
  }

  protected goOffline(): void {
    unheeded(this.connection.disconnect());
  }
}
