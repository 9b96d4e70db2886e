/*
 * Shows the team's upcoming event as one dashboard tab. The event comes from EventsAroundNow, and
 * its id drives the attendance reads, so the answers follow the event on show. The person's own
 * answers become toggles here, while the whole attendances object goes on to the confirmed roster.
 * TeamStore decides the rest: its features switch the weather and gear sections on, and
 * isManager() turns empty places into links for filling them in. When the read is known but holds
 * no event, a short notice takes the place of all sections.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import locationOn from 'icons/location_on.svg';
import schedule from 'icons/schedule.svg';
import { AttendanceToggle } from '../../attendance/answering/attendance-toggle';
import { formatInZone } from '../../core/dates/dates';
import { Icon } from '../../core/icons/icon';
import { LoadFailed } from '../../core/loading/load-failed';
import { Loading } from '../../core/loading/loading';
import { readable } from '../../core/text/readable';
import { EventAttendanceRefreshmentsAndGearAssignmentsSummary } from '../../duties/assignments/event-assignments-summary';
import { EventWeather } from '../../schedule/weather/event-weather';
import { eventZone } from '../../team/events/event-dates';
import { TeamFeatures } from '../../team/features/team-features';
import { Membership } from '../../team/members/membership';
import { TeamStore } from '../../team/team-store';
import { EventsAroundNow } from '../events-around-now';
import { ConfirmedRoster } from './confirmed-roster';
import { readAttendances } from './tab-attendances';

/** What the team does next: when, where, and who comes. */
@Component({
  selector: 'qz-team-dashboard-next-event',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AttendanceToggle,
    ConfirmedRoster,
    EventAttendanceRefreshmentsAndGearAssignmentsSummary,
    EventWeather,
    Icon,
    LoadFailed,
    Loading,
    UIRouterModule,
  ],
  template: `
    <qz-loading class="whole-row" [of]="eventRead" what="The event" />
    @if (event(); as event) {
      @let params = { eventId: event.id };
      @let place = event.event_location;
      <h2>
        <a uiSref="team.events.show" [uiParams]="params">{{ event.title }}</a>
      </h2>
      <section>
        <h3>Info</h3>
        <p class="fact"><mat-icon [svg]="icons.schedule" />{{ start() }}</p>
        @if (store.hasFeature(features.WEATHER)) {
          <qz-event-weather [event]="event" [team]="store.team()" />
        }
        @if (place?.name || place?.address || store.isManager()) {
          <div class="fact">
            <mat-icon [svg]="icons.locationOn" />
            <div>
              <p>{{ place?.name }}</p>
              <p class="hint">{{ place?.address }}</p>
              @if (!place?.address && store.isManager()) {
                <a uiSref="team.events.edit" [uiParams]="params">Add Event Location</a>
              }
            </div>
          </div>
        }
      </section>
      @if (attendances.own.failure()) {
        <qz-load-failed what="Your answer" (again)="attendances.own.reload()" />
      } @else if (attendances.own.value().length > 0) {
        <section>
          <h3>RSVP</h3>
          @for (attendance of attendances.own.value(); track attendance) {
            <qz-attendance-toggle [attendance]="attendance" [showMemberName]="$count > 1" />
          }
        </section>
      }
      <section>
        <h3>Description</h3>
        @if (event.description) {
          <p class="written">{{ readable(event.description) }}</p>
        } @else if (store.isManager()) {
          <a uiSref="team.events.edit" [uiParams]="params">Add Event Description</a>
        } @else {
          <p>N/A</p>
        }
      </section>
      @if (event.id && store.hasFeature(features.TEAM_REFRESHMENTS_AND_GEAR)) {
        <section>
          <h3>Refreshments & Gear</h3>
          <qz-event-attendance-refreshments-and-gear-assignments-summary [eventId]="event.id" />
        </section>
      }
      @if (event.id) {
        <section class="whole-row">
          <h3>Confirmed Roster</h3>
          <qz-confirmed-roster
            [eventId]="event.id"
            [attendances]="attendances"
            [activeTeamMemberships]="activeTeamMemberships()"
          />
        </section>
      }
    } @else if (eventRead.isKnown()) {
      <section>
        <p>You have no upcoming events.</p>
        @if (store.isManager()) {
          <a uiSref="team.events.new" [uiOptions]="{ reload: true }">Create a new event!</a>
        }
      </section>
    }
  `,
  styleUrl: './event-tab.scss',
  styles: `
    .fact {
      display: flex;
      gap: 12px;
      line-height: 24px;
    }

    mat-icon {
      flex: none;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class TeamDashboardNextEvent {
  /**
   * Handed on to the confirmed roster and used for nothing else here. The dashboard reads the
   * members once and gives both tabs the same list.
   */
  readonly activeTeamMemberships = input.required<readonly Membership[]>();

  protected readonly store = inject(TeamStore);
  /**
   * The read itself is kept beside its value because the template needs its state too: isKnown()
   * is what separates "no upcoming events" from an event that has not arrived yet. It must stay
   * above `event`, since field initializers run from top to bottom.
   */
  protected readonly eventRead = inject(EventsAroundNow).next;
  protected readonly event = this.eventRead.value;
  /**
   * A template reaches only the members of its class, so the imported icons, feature names and
   * text function are put on it here.
   */
  protected readonly icons = { locationOn, schedule };
  protected readonly features = TeamFeatures;
  protected readonly readable = readable;
  /**
   * The id is passed as a function so that it is looked up again when the event changes; a plain
   * value would be fixed at construction. The call has to stay in an initializer, because
   * readAttendances uses inject().
   */
  protected readonly attendances = readAttendances(() => this.event()?.id);
  /**
   * The time is told in the zone that eventZone finds from the event and its team, not simply in
   * the browser's. The pattern gives weekday, month, ordinal day, time and zone, as in "Sat Mar
   * 7th, 6:30 PM EST". The template asks for this only inside its event block, so the fallbacks
   * for a missing event serve the types.
   */
  protected readonly start = computed(() =>
    formatInZone(this.event()?.start_time, eventZone(this.event() ?? {}, this.store.team()), 'EEE MMM do, h:mm a z'),
  );
}
