/*
 * Lays out the team's home: a header with banner and name, a card each for the next and the
 * previous event, and the activity log below. Team data comes from `TeamStore` as signals and
 * follows its changes. The two events are resolved by the router beforehand. The text inside each
 * card element is what `EventCard` shows when there is no such event.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import { ActivityLog } from '../../chat/feed/activity-log';
import { injectSettings } from '../../core/settings/settings';
import { TeamStore } from '../team-store';
import { EventCard } from './event-card';
import { EVENTS_AROUND_NOW } from './events-around-now';

/** The team's home: what comes next, and what was last. */
@Component({
  selector: 'qz-team-dashboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ActivityLog, EventCard, UIRouterModule],
  host: { class: 'page stack' },
  template: `
    <header class="card">
      <img [src]="store.team().banner_file_path || defaultTeamBanner" alt="" />
      <h1>{{ store.team().name }}</h1>
    </header>
    <div class="events">
      <qz-event-card heading="Next Event" [event]="events.next">
        <p>You have no upcoming events.</p>
        @if (store.isManager()) {
          <a uiSref="team.events.new">Create a new event!</a>
        }
      </qz-event-card>
      <qz-event-card heading="Previous Event" [event]="events.previous">
        <p>No Previous Event</p>
      </qz-event-card>
    </div>
    <qz-activity-log />
  `,
  styles: `
    header {
      padding: 0;
      overflow: hidden;
    }

    img {
      display: block;
      width: 100%;
      height: clamp(80px, 16vw, 200px);
      object-fit: cover;
    }

    h1 {
      padding: 16px;
      overflow-wrap: anywhere;

      @media (min-width: 960px) {
        padding: 16px 24px;
      }
    }

    .events {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 340px), 1fr));
      gap: 16px;
    }
  `,
})
export class TeamDashboard {
  protected readonly store = inject(TeamStore);
  /**
   * A plain value, not a signal, so newer events appear only when the state is resolved again. The
   * token has no default, and creating this component without a provider for it throws.
   */
  protected readonly events = inject(EVENTS_AROUND_NOW);
  protected readonly defaultTeamBanner = injectSettings().defaultTeamBanner;
}
