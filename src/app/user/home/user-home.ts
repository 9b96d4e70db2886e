/*
 * Puts the start page together from parts that load on their own, so that a slow or failed one
 * doesn't hold up the others. The events come from the first page of UpcomingEventsStore and the
 * teams from UserTeams, and neither request waits for the other. Most parts sit in deferred blocks
 * whose error branch replaces just that part if its code can't be fetched. The signals of the
 * class decide between events, a busy sign and the card for creating an event.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import home from 'icons/home.svg';
import { Icon } from '../../core/icons/icon';
import { injectIsWide } from '../../core/layout/wide';
import { Busy } from '../../core/loading/busy';
import { LoadFailed } from '../../core/loading/load-failed';
import { PartFailed } from '../../core/loading/part-failed';
import { injectSettings } from '../../core/settings/settings';
import { DiscoveryCard } from '../../discovery/discovery-card';
import { TrainoraCard } from '../../library/home/trainora-card';
import { PromotedContent } from '../../promotions/sponsors/promoted-content';
import { EventCreateCard } from '../../schedule/list/event-create-card';
import { UserTeams } from '../../team/user-teams';
import { UserUpcomingEventsCardPreview } from '../upcoming/upcoming-events-card-preview';
import { UserUpcomingEventsSliderPreview } from '../upcoming/upcoming-events-slider-preview';
import { UpcomingEventsStore } from '../upcoming/upcoming-events-store';
import { HomeTeams } from './home-teams';

/**
 * The page on which people start: the next events of all their teams, and the teams themselves. The next event shows
 * first, without waiting for the rest.
 */
@Component({
  selector: 'qz-user-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    DiscoveryCard,
    EventCreateCard,
    HomeTeams,
    Icon,
    LoadFailed,
    PartFailed,
    PromotedContent,
    TrainoraCard,
    UserUpcomingEventsCardPreview,
    UserUpcomingEventsSliderPreview,
  ],
  host: { class: 'page' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.home" />Dashboard</h1>
    <div class="main">
      @if (events.failure()) {
        <qz-load-failed class="card" what="Your upcoming events" (again)="events.reload()" />
      }
      @if (hasEvents() && !hasNoTeam()) {
        @if (!isMobile) {
          <qz-user-upcoming-events-card-preview [upcomingEvents]="events.value()" />
        } @else {
          @defer (on immediate) {
            <qz-user-upcoming-events-slider-preview [upcomingEvents]="events.value()" />
          } @placeholder {
            <qz-busy class="card awaited" label="Loading your events">Loading...</qz-busy>
          } @error {
            <qz-part-failed what="Your upcoming events" />
          }
        }
      } @else if (isAwaitingEvents() && !hasNoTeam()) {
        <qz-busy class="card awaited" label="Loading your events">Loading...</qz-busy>
      }
      @defer (on immediate) {
        @if (isManager() && !hasEvents() && !isAwaitingEvents()) {
          <section>
            <h2 class="section-heading">Create Event</h2>
            <qz-event-create-card [teams]="teams.value()" />
          </section>
        }
        <qz-home-teams />
      } @error {
        <qz-part-failed what="Your teams" />
      }
    </div>
    <aside>
      @defer (on immediate) {
        @if (isWide() || teams.value().length > 0) {
          <section>
            <h2 class="section-heading">Explore Vantreo Training Content</h2>
            <qz-trainora-card />
          </section>
        }
        <section>
          <h2 class="section-heading">Find A Team</h2>
          <qz-discovery-card />
        </section>
        @if (isManager() && hasEvents()) {
          <section>
            <h2 class="section-heading">Create Event</h2>
            <qz-event-create-card [teams]="teams.value()" />
          </section>
        }
      } @error {
        <qz-part-failed what="A part of this page" />
      }
    </aside>
    @defer (when teams.isKnown()) {
      <qz-promoted-content [teams]="teams.value()" />
    } @error {}
  `,
  styleUrl: './user-home.scss',
})
export class UserHome {
  protected readonly icons = { home };
  /**
   * Picks the preview of the events: cards on the web, and in the phone app a slider whose code is
   * loaded separately.
   */
  protected readonly isMobile = injectSettings().isMobile;
  protected readonly isWide = injectIsWide();
  /**
   * The template and isManager read its value before the list is known, so they rely on getting an
   * array even then.
   */
  protected readonly teams = inject(UserTeams).list;
  protected readonly events = inject(UpcomingEventsStore).firstPage;

  /**
   * Also decides where managers find the card for creating an event: in the main column without
   * events, in the side column with them. The two conditions exclude each other, so it never shows
   * twice.
   */
  protected readonly hasEvents = computed(() => this.events.value().length > 0);
  /**
   * True for a first load only. When known events are read again it stays false, so the preview
   * isn't replaced by a busy sign. It also holds back the card for creating an event, which would
   * otherwise appear briefly and then jump to the side column.
   */
  protected readonly isAwaitingEvents = computed(() => this.events.isLoading() && !this.events.isKnown());
  /**
   * False as long as the teams are unknown, which lets the events show before the teams arrive.
   * Once the list is known to be empty, both the events and their busy sign go.
   */
  protected readonly hasNoTeam = computed(() => this.teams.isKnown() && this.teams.value().length === 0);
  /**
   * Managing one team is enough: with three teams of which one has is_manager set, this is true,
   * and the card gets all three. An empty list gives false, so the card waits for the teams.
   */
  protected readonly isManager = computed(() => this.teams.value().some((team) => team.is_manager));
}
