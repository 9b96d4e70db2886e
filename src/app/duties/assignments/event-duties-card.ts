/*
 * Frames the summary of who brings what as a card with a heading. The card loads nothing itself:
 * it passes the event on, and the summary inside does the reading and reloading. Only managers get
 * the popover about assigning, which is left out in print.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import help from 'icons/help.svg';
import waterBottle from 'icons/water_bottle.svg';
import { Icon } from '../../core/icons/icon';
import { InfoPopover } from '../../core/popover/info-popover';
import { TeamStore } from '../../team/team-store';
import { EventAttendanceRefreshmentsAndGearAssignmentsSummary } from './event-assignments-summary';

/** The summary as a card of the event's page, where managers also learn how to assign. */
@Component({
  selector: 'qz-event-duties-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventAttendanceRefreshmentsAndGearAssignmentsSummary, Icon, InfoPopover],
  host: { class: 'card stack', role: 'region', 'aria-label': 'Refreshments & Gear' },
  template: `
    <div class="heading">
      <h2 class="with-icon"><mat-icon [svg]="icons.waterBottle" />Refreshments & Gear</h2>
      @if (team.isManager()) {
        <qz-info-popover
          class="not-printed"
          message="Assign a teammate their job by clicking the icon under “Actions” column and selecting the job from the drop-down menu."
          [icon]="icons.help"
        />
      }
    </div>
    <qz-event-attendance-refreshments-and-gear-assignments-summary [eventId]="eventId()" />
  `,
  styles: `
    .heading {
      flex-wrap: nowrap;
    }

    qz-info-popover {
      margin: -8px;
    }
  `,
})
export class EventDutiesCard {
  readonly eventId = input.required<number>();

  /**
   * Kept whole instead of just its token, because the template asks it whether the visitor is a
   * manager.
   */
  protected readonly team = inject(TeamStore);
  /**
   * Templates reach only members of the class, so the imported icons need a field here.
   */
  protected readonly icons = { help, waterBottle };
}
