/*
 * Lays out an event's page and uses the name of the current router state to decide which parts of
 * it show. The shared event data comes from EventStore, while the component provides EventChanges
 * itself, so that the page and the manager's menu inside its header work with one instance. Parts
 * are hidden through `hidden` and not removed, so they keep their state while a nested view covers
 * them. The promoted content and the activity load once the members are known or after two
 * seconds, whichever comes first.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { ActivityLog } from '../../chat/feed/activity-log';
import { PartFailed } from '../../core/loading/part-failed';
import { injectCurrentState } from '../../core/navigation/current-state';
import { FailureList } from '../../core/telling/failure-list';
import { PromotedContent } from '../../promotions/sponsors/promoted-content';
import { TeamStore } from '../../team/team-store';
import { EventCurrentAttendances } from './event-current-attendances';
import { EventDetails } from './event-details';
import { EventNavigation } from './event-navigation';
import { EventStore } from './event-store';
import { EventChanges } from './header/event-changes';
import { EventHeader } from './header/event-header';
import { EventRoster } from './roster/event-roster';

/** One event: who is in, and all that can be done about it. The report and the message cover it, but it stays alive. */
@Component({
  selector: 'qz-event',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ActivityLog,
    EventCurrentAttendances,
    EventDetails,
    EventHeader,
    EventNavigation,
    EventRoster,
    FailureList,
    PartFailed,
    PromotedContent,
    UIView,
  ],
  providers: [EventChanges],
  template: `
    <article class="page">
      <div class="stack" [class.from-right]="store.previousEvent" [class.from-left]="store.nextEvent">
        <qz-event-navigation class="not-printed" />
        <qz-failure-list [failure]="changes.rsvp.failure()" />
        <qz-event-details [hidden]="isCovered()">
          <qz-event-header />
          <qz-event-current-attendances [currentUserAttendances]="store.currentUserAttendances" />
        </qz-event-details>
        <ui-view [hidden]="!isCovered()" />
        <qz-event-roster [hidden]="isWriting()" />
        @defer (when store.members.isKnown(); on timer(2s)) {
          <qz-promoted-content [hidden]="isWriting()" [teams]="[team()]" />
        } @error {}
      </div>
      <!-- Who is in comes first. -->
      @defer (when store.members.isKnown(); on timer(2s)) {
        <qz-activity-log [eventId]="store.id" />
      } @error {
        <qz-part-failed what="The activity" />
      }
    </article>
  `,
  styleUrl: './event-page.scss',
})
export class EventPage {
  protected readonly store = inject(EventStore);
  protected readonly team = inject(TeamStore).team;
  /**
   * A check-in change is started from the menu in the header, but its failure is read here, for
   * the list at the top.
   */
  protected readonly changes = inject(EventChanges);
  private readonly state = injectCurrentState();

  /**
   * Only the message hides the roster too. While the report is open this is false, so the roster
   * stays in view below it.
   */
  protected readonly isWriting = computed(() => this.state() === 'team.events.show.messageAttendees');
  /**
   * Swaps the event's details for the nested view. In plain 'team.events.show' both signals are
   * false: the details show and the `ui-view` is hidden.
   */
  protected readonly isCovered = computed(
    () => this.isWriting() || this.state() === 'team.events.show.postEventReport',
  );
}
