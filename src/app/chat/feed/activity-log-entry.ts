/*
 * Shows one recorded activity as a chat row whose icon and colours follow the entry's type. The
 * type picks the icon from a map and is also set as an attribute on the host. The styles use that
 * attribute to give check-ins and check-outs their own sign colours, while other types keep the
 * neutral ones.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import gameReport from 'icons/assignment.svg';
import checkin from 'icons/check.svg';
import checkout from 'icons/close.svg';
import info from 'icons/info.svg';
import resource from 'icons/local_cafe.svg';
import closed from 'icons/lock.svg';
import opened from 'icons/lock_open.svg';
import mail from 'icons/mail.svg';
import payment from 'icons/payments.svg';
import position from 'icons/sports.svg';
import { readable } from '../../core/text/readable';
import { shortened } from '../../core/text/shortened';
import { ActivityLogEntry as Entry } from '../activity-log-repository';
import { ChatRow } from '../messages/chat-row';

/**
 * The keys are compared with the entry's `type` exactly as it arrives. A new type needs its own
 * key here, even if it shares an icon as `team_refreshments_gear_item` does.
 */
const ICONS = new Map(
  Object.entries({
    closed,
    opened,
    checkin,
    checkout,
    mail,
    resource,
    team_refreshments_gear_item: resource,
    position,
    gamereport: gameReport,
    payment,
    default: info,
  }),
);

@Component({
  selector: 'qz-activity-log-entry',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChatRow],
  host: { '[attr.data-type]': 'entry().type' },
  template: `<qz-chat-row [heading]="title()" [icon]="icon()" [time]="time()">{{
    readable(entry().content)
  }}</qz-chat-row>`,
  styles: `
    :host {
      --sign-background: var(--mat-sys-surface-container);
      --sign-color: var(--mat-sys-on-surface-variant);
      display: block;
    }

    @each $state in in, out {
      :host([data-type='check#{$state}']) {
        --sign-background: var(--qz-#{$state}-container);
        --sign-color: var(--qz-#{$state});
      }
    }
  `,
})
export class ActivityLogEntry {
  readonly entry = input.required<Entry>();
  readonly time = input.required<number>();

  protected readonly readable = readable;
  /**
   * With `||` an empty title gets the fallback too, not only a missing one. A title of 26
   * characters is cut to 25 and followed by three dots.
   */
  protected readonly title = computed(() => shortened(this.entry().event_title, 25) || 'Vantreo Zave');
  protected readonly icon = computed(() => ICONS.get(this.entry().type ?? ''));
}
