/*
 * Shows one event to visitors and lets them register for it. Three reads start from the token and
 * id in the address: the event, its team, which is needed only for the time zone, and the
 * available positions. The positions decide what follows the heading: a notice if the event is
 * full, otherwise the button and the form once they have answered. Closing the form only hides it,
 * so what was typed is still there when it opens again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterGlobals } from '@uirouter/angular';
import { formatInZone } from '../../core/dates/dates';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { eventZone } from '../../team/events/event-dates';
import { EventRepository } from '../../team/events/event-repository';
import { EventService } from '../../team/events/event-service';
import { TeamRepository } from '../../team/team-repository';
import { EventMap } from '../page/header/event-map';
import { OpenEventForm } from './open-event-form';

/** The public page on which anyone who has its address signs up for an event. */
@Component({
  selector: 'qz-open-event',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventMap, Loading, MatButton, OpenEventForm],
  template: `
    <article class="page narrow">
      <div class="card stack">
        @if (event.value(); as event) {
          <h1>
            {{ event.title }} <span class="visually-hidden">-</span> <small>{{ times() }}</small>
          </h1>
          <p>
            <span class="badge" [class.in]="event.is_open" [class.out]="!event.is_open">
              {{ event.is_open ? 'RSVP OPEN' : 'RSVP CLOSED' }}
            </span>
          </p>
        }
        <qz-loading [of]="event" what="The event" />
        @if (isFull()) {
          <p class="notice">There are no available spots for this event.</p>
        } @else if (hasAnswered()) {
          <div>
            <button
              [matButton]="isRegistering() ? 'outlined' : 'filled'"
              [attr.aria-expanded]="isRegistering()"
              (click)="isRegistering.set(!isRegistering())"
            >
              Register for this event
            </button>
          </div>
          <qz-open-event-form
            [hidden]="!isRegistering()"
            [teamToken]="teamToken"
            [eventId]="eventId"
            [eventTitle]="event.value()?.title"
            [availablePositions]="availablePositions"
          />
        }
        <qz-event-map [location]="event.value()?.event_location" />
      </div>
    </article>
  `,
  styles: `
    h1 {
      overflow-wrap: anywhere;
    }

    small {
      display: block;
      margin-top: 4px;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-large);
    }
  `,
})
export class OpenEvent {
  /**
   * Has to stay above `teamToken` and `eventId`, because fields are initialised in the order in
   * which they are written.
   */
  private readonly params = inject(UIRouterGlobals).params;
  private readonly events = inject(EventRepository);
  private readonly teams = inject(TeamRepository);
  private readonly service = inject(EventService);

  protected readonly teamToken: string = this.params['team_token'];
  /**
   * Address parameters can be text, and the requests take a number. The token and the id are read
   * once, so they don't follow a later change of the address.
   */
  protected readonly eventId = Number(this.params['eventId']);
  protected readonly isRegistering = signal(false);
  protected readonly event = read({ stream: () => this.events.get(this.teamToken, this.eventId) });
  /**
   * `times` waits for this read to end, but the rest of the page doesn't.
   */
  private readonly team = read({ stream: () => this.teams.get(this.teamToken) });
  /**
   * Shared with the form, which takes its number of spots and its options from the same read.
   */
  protected readonly availablePositions = read({
    stream: () => this.service.getAvailablePositions(this.teamToken, this.eventId),
  });

  /** Stays true while the free places are read again, so that the form keeps what was typed. */
  protected readonly hasAnswered = linkedSignal<boolean, boolean>({
    source: this.availablePositions.isLoading,
    // The first load gives false, as there is no value before, and its end gives true. When a
    // later load starts, the value before is true and stays so. Only loading counts here, not the
    // outcome, so a read that has ended without a value also lets the form show.
    computation: (isLoading, before) => !isLoading || (before?.value ?? false),
  });
  /**
   * An unknown count is taken as Infinity, so the page doesn't call an event full before it knows.
   * A count of 0 or less is full, 1 isn't.
   */
  protected readonly isFull = computed(() => (this.availablePositions.value()?.count ?? Infinity) <= 0);
  protected readonly times = computed(() => {
    const event = this.event.value();
    // Waiting for the team as well keeps the times from showing in one zone and then jumping to
    // another. If the team ends up without a value, `eventZone` has to do with the event alone.
    if (!event || this.team.isLoading()) return '';
    const zone = eventZone(event, this.team.value());
    const start = formatInZone(event.start_time, zone, 'EEE MMM do, yyyy @ h:mm a');
    // The end has no day of its own, and the zone stands once, after both: the text ends like "@
    // 7:00 PM - 8:30 PM" and then the zone.
    return `${start} - ${formatInZone(event.end_time, zone, 'h:mm a z')}`;
  });
}
