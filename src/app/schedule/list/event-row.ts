/*
 * Draws one event as the cells of a table row: title, place, date, answers and the manager's menu.
 * The event and the table's state come in as inputs, while the team, its token and the person's
 * role come from `TeamStore`. Ticks go to `selection` and the menu's Delete goes to `deletions`,
 * so the row changes nothing itself. The menu's entries are created when it is first opened, which
 * keeps long lists light.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatCheckbox } from '@angular/material/checkbox';
import { MatMenuModule } from '@angular/material/menu';
import { UIRouterModule } from '@uirouter/angular';
import eventRepeat from 'icons/event_repeat.svg';
import moreVert from 'icons/more_vert.svg';
import { CurrentUserAttendanceToggles } from '../../attendance/answering/current-user-attendance-toggles';
import { EventAttendanceSummary } from '../../attendance/figures/event-attendance-summary';
import { FormatTimezone } from '../../core/dates/date-pipes';
import { Icon } from '../../core/icons/icon';
import { TeamEvent } from '../../team/events/event';
import { eventZone } from '../../team/events/event-dates';
import { isPlayer } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { EventDeletions } from './event-deletions';
import { EventSelection } from './event-selection';

/**
 * The selector is an attribute on a real `tr`, because a table's body accepts rows and not an
 * element of its own name; the cells then line up with the other rows.
 */
@Component({
  selector: 'tr[qzEventRow]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CurrentUserAttendanceToggles,
    EventAttendanceSummary,
    FormatTimezone,
    Icon,
    MatCheckbox,
    MatMenuModule,
    UIRouterModule,
  ],
  template: `
    @let event = qzEventRow();
    <th scope="row" class="event">
      <div>
        @if (selection().isOn() && !deletions().running()) {
          <mat-checkbox
            aria-label="Select Event"
            [checked]="selection().has(event)"
            (change)="selection().toggle(event)"
          />
        }
        <span>
          <a class="title" uiSref="team.events.show" [uiParams]="{ eventId: event.id }">{{ event.title }}</a>
          @if (store.isManager() && event.isSeedEvent) {
            <mat-icon title="Source Event" label="Source Event" [svg]="icons.eventRepeat" />
          }
          @if (store.isManager() && event.parent) {
            &ngsp;<a class="source" uiSref="team.events.show" [uiParams]="{ eventId: event.parent.id }"
              >[Source Event]</a
            >
          }
        </span>
      </div>
    </th>
    <td class="place">{{ event.event_location ? event.event_location.name : event.location }}</td>
    <td class="date">
      <span>{{
        event.start_time | qzFormatTimezone: zone() : (event.event_location ? 'EEE, MMM do, yyyy' : 'EEE, MMM do, yy')
      }}</span>&ngsp;<span>{{ event.start_time | qzFormatTimezone: zone() : 'h:mm a z' }}</span>
    </td>
    @if (withToggles()) {
      <td class="tight own" [class.several]="ownPlaces() > 1" [style.--places]="ownPlaces()">
        <qz-current-user-attendance-toggles small [eventId]="event.id" [teamToken]="store.token" />
      </td>
    }
    <td class="tight wide-only">
      <qz-event-attendance-summary type="table" [eventId]="event.id" [teamToken]="store.token" />
    </td>
    @if (store.isManager()) {
      <td class="tight number manage">
        @if (deletions().running()) {
          <span class="hint">Processing ...</span>
        } @else {
          <button class="plain-icon" type="button" aria-label="Manager Menu" [matMenuTriggerFor]="menu">
            <mat-icon [svg]="icons.moreVert" />
          </button>
          <mat-menu #menu xPosition="before">
            <ng-template matMenuContent>
              <button mat-menu-item type="button" (click)="deletions().deleteOne(event)">Delete</button>
              <a mat-menu-item uiSref="team.events.edit" [uiParams]="{ eventId: event.id }">Edit</a>
            </ng-template>
          </mat-menu>
        }
      </td>
    }
  `,
  styleUrl: './event-row.scss',
})
export class EventRow {
  /**
   * It has the name of the selector's attribute, so a single binding both creates the row and
   * hands over its event.
   */
  readonly qzEventRow = input.required<TeamEvent>();
  /**
   * Adds a whole cell, so rows of the same table need the same value, or their columns shift.
   */
  readonly withToggles = input.required<boolean>();
  /**
   * Comes from outside so that rows can share it. The checkbox shows while `isOn` is true and no
   * deletion runs.
   */
  readonly selection = input.required<EventSelection>();
  /**
   * While `running` is true, each row that was given this object shows "Processing ..." in place
   * of its menu, not just the row being deleted. This keeps a second deletion from being started
   * there.
   */
  readonly deletions = input.required<EventDeletions>();

  /**
   * Managers see the source marks and the last cell; for others that cell is left out altogether.
   */
  protected readonly store = inject(TeamStore);
  /**
   * A template can reach members of its class but not the imports of its module, hence this field.
   */
  protected readonly icons = { eventRepeat, moreVert };
  /** How many answers of their own the person will see here, to keep room for them. */
  protected readonly ownPlaces = computed(() => this.store.memberships().filter(isPlayer).length);
  /**
   * Date and time must be formatted in the same zone, or they may disagree: 02:00 UTC on 6
   * February is still 9:00 PM on the 5th in Toronto.
   */
  protected readonly zone = computed(() => eventZone(this.qzEventRow(), this.store.team()));
}
