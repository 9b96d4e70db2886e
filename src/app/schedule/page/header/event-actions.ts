/*
 * Shows the menu with which a manager edits, opens or closes, prints or deletes an event. Most
 * items only lead to another router state; the check-in switch and the deletion run tasks of the
 * shared EventChanges, and the busy sign shows while either of them runs. Whether the event is
 * past decides between the report and the check-in switch, so the menu never offers both. The
 * print link hands over the loaded event along with its id.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDivider } from '@angular/material/divider';
import { MatMenuModule } from '@angular/material/menu';
import { UIRouterModule } from '@uirouter/angular';
import dropDown from 'icons/arrow_drop_down.svg';
import { Icon } from '../../../core/icons/icon';
import { Busy } from '../../../core/loading/busy';
import { CurrentUser } from '../../../identity/current-user';
import { injectAskToDelete } from '../../delete-event-modal';
import { EventStore } from '../event-store';
import { EventChanges } from './event-changes';

/** A manager's menu for an event. */
@Component({
  selector: 'qz-event-actions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, Icon, MatButton, MatDivider, MatMenuModule, UIRouterModule],
  host: { class: 'row not-printed' },
  template: `
    @let event = store.event();
    <button matButton="filled" aria-label="Event Actions" [matMenuTriggerFor]="menu">
      Actions <mat-icon iconPositionEnd [svg]="icons.dropDown" />
    </button>
    @if (changes.rsvp.running() || changes.deletion.running()) {
      <qz-busy />
    }
    <mat-menu #menu>
      <a mat-menu-item uiSref="team.events.edit" [uiParams]="{ eventId: event.id }">Edit Event</a>
      @if (user().is_activated) {
        <button mat-menu-item uiSref="team.events.show.messageAttendees">Send a message to roster</button>
      }
      @if (store.isPast()) {
        <button mat-menu-item uiSref="team.events.show.postEventReport">Post Event Report</button>
      } @else {
        <button mat-menu-item (click)="changes.rsvp.run(!event.is_open)">
          {{ event.is_open ? 'Stop allowing players to join' : 'Allow players to join' }}
        </button>
      }
      <a mat-menu-item uiSref="team.events.print" [uiParams]="{ eventId: event.id, event }">Print Roster</a>
      <mat-divider />
      <button mat-menu-item (click)="delete()">Delete Event</button>
      <a mat-menu-item uiSref="team.events.new" [uiOptions]="{ reload: true }">Create a new event</a>
      <a mat-menu-item uiSref="team.events.import">Import Events</a>
    </mat-menu>
  `,
})
export class EventActions {
  /**
   * The template reads `store.event()`, which throws until the event has been loaded, so this menu
   * may be created only after that.
   */
  protected readonly store = inject(EventStore);
  protected readonly changes = inject(EventChanges);
  protected readonly user = inject(CurrentUser).user;
  private readonly askToDelete = injectAskToDelete();

  protected readonly icons = { dropDown };

  /**
   * Asks first: the deletion runs only when the question emits an answer. That answer, `how`, goes
   * on unchanged and picks the kind of deletion, with or without a notice.
   */
  protected delete(): void {
    this.askToDelete().subscribe((how) => this.changes.deletion.run(how));
  }
}
