/*
 * Shows the facts of an event and, for managers, the menu and a link to add a missing description.
 * Everything is derived from signals of EventStore and TeamStore, so an amended event, such as one
 * just closed for check-in, shows at once without a reload. The notifications appear only until
 * the event is past, and the weather only for teams that have that feature.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import lock from 'icons/lock.svg';
import schedule from 'icons/schedule.svg';
import { formatInZone } from '../../../core/dates/dates';
import { Icon } from '../../../core/icons/icon';
import { LinkedText } from '../../../core/links/linked-text';
import { isSameDay } from '../../../team/events/event-dates';
import { TeamFeatures } from '../../../team/features/team-features';
import { TeamStore } from '../../../team/team-store';
import { EventWeather } from '../../weather/event-weather';
import { EventStore } from '../event-store';
import { EventActions } from './event-actions';
import { EventMap } from './event-map';
import { EventNotifications } from './event-notifications';

/** What the event is, when and where. */
@Component({
  selector: 'qz-event-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventActions, EventMap, EventNotifications, EventWeather, Icon, LinkedText, UIRouterModule],
  host: { class: 'card stack' },
  template: `
    @let event = store.event();
    <h1>{{ event.title }}</h1>
    <div class="facts">
      @if (!event.is_open) {
        <p class="line"><mat-icon [svg]="icons.lock" /> <strong>Check-in has been closed for this event</strong></p>
      }
      <p class="line"><mat-icon [svg]="icons.schedule" /> {{ times() }}</p>
      @if (team.hasFeature(features.WEATHER)) {
        <qz-event-weather [event]="event" [team]="team.team()" />
      }
      <qz-event-map [location]="event.event_location" />
      @if (!store.isPast()) {
        <qz-event-notifications />
      }
    </div>
    @if (event.description) {
      <qz-linked-text [text]="event.description" />
    } @else if (team.isManager()) {
      <p><a uiSref="team.events.edit" [uiParams]="{ eventId: event.id }">Add Event Description</a></p>
    }
    @if (team.isManager()) {
      <qz-event-actions />
    }
  `,
  styleUrl: './line.scss',
  styles: `
    h1 {
      overflow-wrap: anywhere;
    }

    .facts {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
    }

    strong {
      color: var(--mat-sys-primary);
      font-weight: 600;
    }
  `,
})
export class EventHeader {
  protected readonly store = inject(EventStore);
  protected readonly team = inject(TeamStore);

  protected readonly icons = { lock, schedule };
  /**
   * A template reaches only members of its class, so the imported features are exposed here.
   */
  protected readonly features = TeamFeatures;
  /**
   * Start and end are both written in the event's zone, which is named once, after the start. From
   * 7:30 PM to 9 PM on 7 March 2018 reads 'Wed Mar 7th @ 7:30 PM EST - 9:00 PM'.
   */
  protected readonly times = computed(() => {
    const [{ start_time, end_time }, zone] = [this.store.event(), this.store.zone()];
    // An end on another day needs its date: half past midnight after that evening becomes 'Thu Mar
    // 8th, 18 @ 12:30 AM'. The days are compared in the event's zone, as midnight falls at another
    // moment elsewhere.
    const end = isSameDay(start_time, end_time, zone) ? 'h:mm a' : 'EEE MMM do, yy @ h:mm a';
    return `${formatInZone(start_time, zone, 'EEE MMM do @ h:mm a z')} - ${formatInZone(end_time, zone, end)}`;
  });
}
