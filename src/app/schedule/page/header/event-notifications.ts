/*
 * Unfolds the list of an event's notifications. Nothing is requested until the first opening;
 * after that the list is kept while folded and read again at each opening. While it is open, it is
 * also read again when invites, positions or attendances change. Each folding and unfolding is
 * told to analytics.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import close from 'icons/close.svg';
import notifications from 'icons/notifications.svg';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { listenTo } from '../../../core/events/application-events';
import { Icon } from '../../../core/icons/icon';
import { Loading } from '../../../core/loading/loading';
import { read } from '../../../core/loading/read';
import { EventNotification } from '../../../team/events/event-details';
import { EventService } from '../../../team/events/event-service';
import { EventStore } from '../event-store';

/**
 * An item is either plain text or a record. Empty parts are dropped before joining, so a record
 * with only the title 'Reminder' gives 'Reminder' without a trailing space.
 */
const textOf = (item: EventNotification) =>
  typeof item === 'string' ? item : [item.title, item.description].filter(Boolean).join(' ');

/** The list of e-mails that the service sends about an event. It is read only while someone looks at it. */
@Component({
  selector: 'qz-event-notifications',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, Loading],
  template: `
    <p class="line">
      <mat-icon [svg]="icons.notifications" />
      <span>
        Event Notifications
        <button type="button" class="link not-printed" #opener [attr.aria-expanded]="isOpen()" (click)="toggle()">
          {{ isOpen() ? 'hide' : 'show' }}
        </button>
      </span>
    </p>
    @if (isOpen()) {
      <div class="unfolded not-printed">
        <div>
          @if (list.isKnown()) {
            <ul>
              @for (line of lines(); track $index) {
                <li>{{ line }}</li>
              } @empty {
                <li>No event notifications.</li>
              }
            </ul>
          }
          <qz-loading [of]="list" what="The notifications" />
        </div>
        <button type="button" class="plain-icon" aria-label="Close" (click)="toggle(); opener.focus()">
          <mat-icon [svg]="icons.close" />
        </button>
      </div>
    }
  `,
  styleUrl: './line.scss',
  styles: `
    .unfolded {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      padding-left: 12px;
      border-radius: 8px;
      background: var(--mat-sys-surface-container-low);
    }

    ul {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 4px;
      margin: 12px 0;
      padding-left: 20px;
    }
  `,
})
export class EventNotifications {
  private readonly store = inject(EventStore);
  private readonly service = inject(EventService);
  /**
   * Set at the first opening and never taken back. If the read depended on `isOpen` instead,
   * folding would change its params.
   */
  private readonly wasOpened = signal(false);

  protected readonly icons = { close, notifications };
  protected readonly isOpen = signal(false);
  protected readonly list = read({
    // False becomes undefined, which stands for having nothing to read yet.
    params: () => this.wasOpened() || undefined,
    stream: () => this.service.getNotifications(this.store.teamToken, this.store.id),
    defaultValue: [],
  });
  /**
   * Empty items are removed before `textOf`, which would otherwise read the title of a null.
   */
  protected readonly lines = computed(() => this.list.value().filter(Boolean).map(textOf));

  constructor() {
    for (const change of ['qz.event.invitesSent', 'qz.attendance.positionAssigned', 'qz.attendance.updated'] as const) {
      // A change that comes while the list is folded is ignored, as the next opening reads it
      // again anyway.
      listenTo(change, () => this.isOpen() && this.list.reload());
    }
  }

  protected toggle(): void {
    // Flipped first, so the check below sees the new state: false there means that the person has
    // just folded the list.
    this.isOpen.update((isOpen) => !isOpen);
    if (!this.isOpen()) return this.store.recordV2(AnalyticsEvents.userCollapsedEventNotifications);
    this.wasOpened.set(true);
    // At a later opening `wasOpened` is already true and so changes nothing; this call is what
    // brings a newer list.
    this.list.reload();
    this.store.recordV2(AnalyticsEvents.userExpandedEventNotifications);
  }
}
