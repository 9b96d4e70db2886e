/*
 * Shows an event as a calendar leaf, a linked title, a line with its time and, if there is one,
 * its place. What a parent puts inside the element comes above the title. The leaf is hidden from
 * screen readers, since the time line has the same date.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import locationOn from 'icons/location_on.svg';
import schedule from 'icons/schedule.svg';
import { FormatTimezone } from '../../core/dates/date-pipes';
import { knownZone } from '../../core/dates/known-zone';
import { Icon } from '../../core/icons/icon';
import { UpcomingEvent } from '../user-event-repository';
import { timeLine } from './event-texts';

/** What, when and where an event is. With the class `clickable`, all of it is a link to the event's page. */
@Component({
  selector: 'qz-event-brief',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatTimezone, Icon, UIRouterModule],
  template: `
    <div class="leaf" aria-hidden="true">
      <span>{{ event().start_time | qzFormatTimezone: zone() : 'MMM' }}</span>
      <b>{{ event().start_time | qzFormatTimezone: zone() : 'd' }}</b>
    </div>
    <div class="lines">
      <ng-content />
      <h3>
        <a class="title" uiSref="team.events.show" [uiParams]="params()">{{ event().title }}</a>
      </h3>
      <p><mat-icon [svg]="icons.schedule" />{{ time() }}</p>
      @if (place()) {
        <p><mat-icon [svg]="icons.locationOn" />{{ place() }}</p>
      }
    </div>
  `,
  styleUrl: './event-brief.scss',
})
export class EventBrief {
  readonly event = input.required<UpcomingEvent>();
  /**
   * Has to be bound, but may be undefined. Then the line with the pin is left out.
   */
  readonly place = input.required<string | undefined>();
  /** The date pattern for an end on the same day as the start. */
  readonly sameDayEnd = input('h:mm a');

  protected readonly icons = { locationOn, schedule };
  /**
   * `timeLine` gets its zone in the same way, so leaf and line agree on the day. A start at 00:30
   * UTC on March 6 is still March 5 in Toronto.
   */
  protected readonly zone = computed(() => knownZone(this.event().location_timezone));
  protected readonly time = computed(() => timeLine(this.event(), this.sameDayEnd()));
  /**
   * Computed, so that the link gets the same object until the event changes.
   */
  protected readonly params = computed(() => ({ team_token: this.event().team_token, eventId: this.event().id }));
}
