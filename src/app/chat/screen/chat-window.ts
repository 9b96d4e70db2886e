import { ChangeDetectionStrategy, Component, ElementRef, afterRenderEffect, inject, untracked } from '@angular/core';
import { Loading } from '../../core/loading/loading';
import { Vivev } from '../chat-records';
import { VivevRow } from '../messages/vivev-row';
import { Conversation, PAGE } from './conversation';

/** Where the window stands after older messages came, in pixels: from there it can be scrolled to the top again. */
const NEAR_THE_TOP = 10;

/** The open channel's messages. It follows new ones to the bottom, and asks for older ones at the top. */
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
      <qz-vivev-row [vivev]="vivev" (pictureLoaded)="keepBottomInView()" />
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

  private drawn: Vivev[] = [];
  /** Whether the newest message took the window along. */
  private isFollowing = true;

  constructor() {
    // Not by a binding: scrolling has nothing to redraw.
    this.view.addEventListener('scroll', () => this.view.scrollTop <= 0 && this.conversation.loadMoreMessages());
    afterRenderEffect(() => {
      const shown = this.conversation.shown();
      untracked(() => this.place(shown));
    });
  }

  protected toBottom(): void {
    this.view.scrollTop = this.view.scrollHeight;
  }

  protected keepBottomInView(): void {
    if (this.isFollowing) this.toBottom();
  }

  private place(shown: Vivev[]): void {
    const [before, newest] = [this.drawn, shown.at(-1)];
    this.drawn = shown;
    if (newest && newest.key !== before.at(-1)?.key) {
      this.isFollowing = this.follows(newest);
      this.keepBottomInView();
    } else if (shown.length > before.length) {
      this.isFollowing = false;
      this.view.scrollTop = Math.max(this.view.scrollTop, NEAR_THE_TOP);
    }
  }

  private follows(newest: Vivev): boolean {
    if (this.conversation.messages.value().length <= PAGE) return true;
    const { scrollHeight, clientHeight, scrollTop } = this.view;
    if (this.conversation.isOwn(newest) && scrollTop > NEAR_THE_TOP) return true;
    return scrollHeight - clientHeight - scrollTop < clientHeight / 2;
  }
}
