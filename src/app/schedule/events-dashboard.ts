/*
 * Lists the team's upcoming or past events, with a link to each. The toggle sets `filter`, which
 * `events` reads as its parameter, so a switch loads the other list. The template asks for an
 * error first, then for loading, and reads the value last. Managers also get a link to create an
 * event.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { MatButtonToggleModule } from '@angular/material/button-toggle';
import { UIRouterModule } from '@uirouter/angular';
import { LoadFailed } from '../core/loading/load-failed';
import { TeamStore } from '../team/team-store';
import { EventFilter, EventFilters, EventRepository } from './event-repository';
import { EventSpan } from './event-span';

/**
 * The order of the branches matters, as `value()` throws while the resource is in error. The rows
 * pass no team to `qz-event-span`, so the zone is worked out from the event alone.
 */
@Component({
  selector: 'qz-events-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventSpan, LoadFailed, MatButton, MatButtonToggleModule, UIRouterModule],
  template: `
    <div class="page stack">
      <div class="row">
        <h1>Events</h1>
        @if (store.isManager()) {
          <a matButton="filled" uiSref="team.events.new">Create Event</a>
        }
      </div>
      <mat-button-toggle-group aria-label="Events to show" [value]="filter()" (change)="filter.set($event.value)">
        <mat-button-toggle [value]="filters.UPCOMING">Upcoming</mat-button-toggle>
        <mat-button-toggle [value]="filters.PAST">Past</mat-button-toggle>
      </mat-button-toggle-group>
      <section class="card">
        @if (events.error()) {
          <qz-load-failed what="The events" (again)="events.reload()" />
        } @else if (events.isLoading()) {
          <p>Loading...</p>
        } @else {
          <ul>
            @for (event of events.value(); track event.id) {
              <li>
                <a class="event" uiSref="team.events.show" [uiParams]="{ eventId: event.id }">
                  <strong>{{ event.title }}</strong>
                  <qz-event-span [event]="event" />
                  <span class="hint">{{ event.event_location?.name ?? event.location }}</span>
                </a>
              </li>
            } @empty {
              <li>No events.</li>
            }
          </ul>
        }
      </section>
    </div>
  `,
  styles: `
    .row {
      justify-content: space-between;
    }

    mat-button-toggle-group {
      align-self: start;
    }

    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li + li {
      border-top: 1px solid var(--mat-sys-outline-variant);
    }

    .event {
      display: grid;
      gap: 4px;
      padding: 12px 0;
      color: inherit;
      overflow-wrap: anywhere;
      text-decoration: none;

      &:hover strong {
        text-decoration: underline;
      }
    }

    strong {
      font: var(--mat-sys-title-medium);
    }
  `,
})
export class EventsDashboard {
  protected readonly store = inject(TeamStore);
  private readonly repository = inject(EventRepository);

  /**
   * A template reaches just the members of its class, so the constants need a field here.
   */
  protected readonly filters = EventFilters;
  protected readonly filter = signal<EventFilter>(EventFilters.UPCOMING);
  /**
   * A new filter drops the request under way, so a slow answer for the past events can't replace
   * the upcoming ones chosen since. `reload` asks again with the same filter.
   */
  protected readonly events = rxResource({
    params: () => this.filter(),
    // Runs untracked: the token is read when loading begins, and a change of the token alone loads
    // nothing.
    stream: ({ params: filter }) =>
      filter === EventFilters.PAST
        ? this.repository.getPastEvents(this.store.token)
        : this.repository.getUpcomingEvents(this.store.token),
  });
}
