/*
 * Lays out one row with a picture or round sign on the left and, on the right, a heading, the
 * projected content and an optional relative time. The parent hands in plain values and nothing is
 * sent back. A picture wins over the icon, and the time is left out when it is undefined or 0.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import person from 'icons/person.svg';
import { FancyTimeFromNow } from '../../core/dates/fancy-time-from-now';
import { Icon } from '../../core/icons/icon';
import { Avatar } from '../../core/pictures/avatar';

/** A row of the chat or the feed: a picture or an icon, who it is from, what it says, and when it was. */
@Component({
  selector: 'qz-chat-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Avatar, FancyTimeFromNow, Icon],
  template: `
    @if (picture()) {
      <qz-avatar aria-hidden="true" [path]="picture()" [name]="heading()" />
    } @else {
      <span class="sign">
        @if (icon(); as svg) {
          <mat-icon [svg]="svg" />
        }
      </span>
    }
    <div class="words">
      <strong>{{ heading() }}</strong>
      <ng-content />
      @if (time(); as timestamp) {
        <qz-fancy-time-from-now class="hint" [timestamp]="timestamp" />
      }
    </div>
  `,
  styles: `
    :host {
      --avatar-size: 36px;
      display: flex;
      gap: 12px;
      padding: 8px 16px;
    }

    .sign {
      display: grid;
      flex: none;
      place-items: center;
      width: 36px;
      height: 36px;
      border-radius: 50%;
      background: var(--sign-background, var(--mat-sys-secondary-container));
      color: var(--sign-color, var(--mat-sys-on-secondary-container));
    }

    mat-icon {
      width: 20px;
      height: 20px;
    }

    .words {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    strong {
      display: block;
      min-height: 1lh;
      font-weight: 600;
    }

    qz-fancy-time-from-now {
      display: block;
      font: var(--mat-sys-body-small);
    }
  `,
})
export class ChatRow {
  /**
   * Must be bound, but may be empty while a name is still loading: the heading keeps the height of
   * one line, so the row doesn't jump when the name arrives. It also goes to the avatar as its
   * name.
   */
  readonly heading = input.required<string | null | undefined>();
  /**
   * Null, undefined and an empty string all lead to the sign with the icon.
   */
  readonly picture = input<string | null>();
  /** Shown if there is no picture. */
  readonly icon = input<Svg | undefined>(person);
  /** In milliseconds, by the device's clock. */
  readonly time = input<number>();
}
