/*
 * Joins a message to its sender's profile and hands both to the general chat row, with the
 * message's content projected into it. While the message is under way, a mark lies over the top
 * right corner; its animation hides it for the first second. Loaded pictures are reported upwards,
 * so that the window around the rows can correct its scrolling.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ChatPeople } from '../chat-people';
import { Vivev } from '../chat-records';
import { FirebaseChatService } from '../firebase-chat-service';
import { ChatRow } from './chat-row';
import { FirebaseChatMessage } from './firebase-chat-message';

/** A message with its sender, whose name and picture fill in when they arrive. */
@Component({
  selector: 'qz-vivev-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChatRow, FirebaseChatMessage],
  template: `
    <qz-chat-row [heading]="sender()?.name" [picture]="sender()?.avatar_url" [time]="time()">
      <div qzFirebaseChatMessage [content]="vivev().message" (pictureLoaded)="pictureLoaded.emit()"></div>
    </qz-chat-row>
    @if (isUnderWay()) {
      <span class="hint">Not sent yet</span>
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }

    span {
      position: absolute;
      top: 10px;
      right: 16px;
      background: var(--mat-sys-surface);
      font: var(--mat-sys-body-small);
      /* Most messages are stored before anybody could read it. */
      animation: wait 1s;
    }

    @keyframes wait {
      from,
      to {
        visibility: hidden;
      }
    }
  `,
})
export class VivevRow {
  readonly vivev = input.required<Vivev>();
  /**
   * Without it, the row shows no time.
   */
  readonly time = input<number>();
  readonly pictureLoaded = output();

  private readonly people = inject(ChatPeople);
  private readonly chat = inject(FirebaseChatService);
  protected readonly isUnderWay = computed(() => this.chat.isUnderWay(this.vivev()));
  /**
   * Follows the message's `user_id`. Until there is a profile, the heading and picture are
   * undefined and the row shows its icon.
   */
  protected readonly sender = computed(() => this.people.profile(this.vivev().user_id));
}
