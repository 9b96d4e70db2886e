/*
 * Shows how many messages are unread, and nothing at all for zero. The word after the number is
 * there for screen readers, which would otherwise read out a bare number.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'qz-unread-badge',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'contents' },
  template: `
    @if (count() > 0) {
      <span class="badge">{{ count() }}<span class="visually-hidden"> unread</span></span>
    }
  `,
  styles: `
    .badge {
      position: relative;
      flex: none;
      border-radius: 12px;
      background: var(--mat-sys-tertiary);
      color: var(--mat-sys-on-tertiary);
    }
  `,
})
export class UnreadBadge {
  readonly count = input.required<number>();
}
