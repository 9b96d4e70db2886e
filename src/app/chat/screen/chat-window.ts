import { ChangeDetectionStrategy, Component, ElementRef, afterRenderEffect, inject, untracked } from '@angular/core';
import { Loading } from '../../core/loading/loading';
import { Vivev } from '../chat-records';
import { deviceTime } from '../device-time';
import { VivevRow } from '../messages/vivev-row';
import { ChatStore } from './chat-store';
import { Conversation, PAGE } from './conversation';

/** Someone who is this near to the top is reading old messages. In pixels. */
const NEAR_THE_TOP = 10;

/** The open channel's messages. It scrolls down to new ones, and loads older ones when someone reaches the top. */
@Component({
  selector: 'qz-chat-window',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, VivevRow],
  host: {
    class: 'chat-window',
    role: 'log',
    tabindex: '0',
    'aria-label': 'Messages',
    '(window:resize)': 'toBottom()',
  },
  template: `
    @for (vivev of conversation.shown(); track vivev.key) {
      <qz-vivev-row
        [vivev]="vivev"
        [attr.aria-live]="isNews(vivev) ? null : 'off'"
        (pictureLoaded)="keepBottomInView()"
      />
    }
    <qz-loading [of]="conversation.messages" what="The messages" [isEmpty]="conversation.shown().length === 0">
      No messages yet.
    </qz-loading>
  `,
  styles: `
    :host {
      display: block;
      padding-block: 8px;
      overflow-y: auto;
      outline-offset: -2px;
      overscroll-behavior: contain;
    }

    qz-loading {
      padding-inline: 16px;
    }
  `,
})
export class ChatWindow {
  protected readonly conversation = inject(Conversation);
  private readonly view = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly offset = inject(ChatStore).offset;
  private readonly opened = Date.now();
  private drawn: Vivev[] = [];
  /** Whether the window scrolls along with new messages. */
  private isFollowing = true;
  /** The last scroll position. When rows are added above, only some browsers change it by themselves. */
  private top = 0;

  constructor() {
    // A binding would redraw the component at each step of scrolling.
    this.view.addEventListener('scroll', () => this.scrolled());
    afterRenderEffect(() => {
      const shown = this.conversation.shown();
      untracked(() => this.place(shown));
    });
  }

  /** Screen readers read out only these. Otherwise they would read every older page, too. */
  protected isNews({ created_on }: Vivev): boolean {
    return deviceTime(created_on, this.offset.value()) > this.opened;
  }

  protected toBottom(): void {
    this.view.scrollTop = this.view.scrollHeight;
  }

  protected keepBottomInView(): void {
    if (this.isFollowing) this.toBottom();
  }

  private scrolled(): void {
    this.top = this.view.scrollTop;
    if (this.top <= 0) this.conversation.loadMoreMessages();
  }

  private place(shown: Vivev[]): void {
    const [before, newest] = [this.drawn, shown.at(-1)];
    this.drawn = shown;
    const older = shown.findIndex(({ key }) => key === before.at(0)?.key);
    if (older > 0) this.keepPlaceBelow(older);
    if (!newest || newest.key === before.at(-1)?.key) return;
    this.isFollowing = this.follows(newest);
    this.keepBottomInView();
  }

  /** Keeps the message that someone is reading in its place when older ones are added above it. */
  private keepPlaceBelow(olderRows: number): void {
    const topOf = (row: number) => this.view.children[row].getBoundingClientRect().top;
    this.isFollowing = false;
    this.view.scrollTop = Math.max(this.top, 0) + topOf(olderRows) - topOf(0);
  }

  private follows(newest: Vivev): boolean {
    if (this.conversation.messages.value().length <= PAGE) return true;
    const { scrollHeight, clientHeight, scrollTop } = this.view;
    if (this.conversation.isOwn(newest) && scrollTop > NEAR_THE_TOP) return true;
    return scrollHeight - clientHeight - scrollTop < clientHeight / 2;
  }
}
