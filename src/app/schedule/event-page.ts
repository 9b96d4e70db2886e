/*
 * Shows the opened event with the user's own attendances, and offers managers the ways to edit or
 * delete it. The event is injected as a plain value, so this class loads nothing itself. A
 * deletion runs from `askToDelete` through the dialog to the `deletion` task, which goes to the
 * list of events once it is done.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialog } from '@angular/material/dialog';
import { StateService, UIRouterModule } from '@uirouter/angular';
import { OwnAttendances } from '../attendance/own-attendances';
import { task } from '../core/tasks/task';
import { TeamStore } from '../team/team-store';
import { DeleteEventModal, EventDeletion } from './delete-event-modal';
import { EventRepository } from './event-repository';
import { EventSpan } from './event-span';
import { OPENED_EVENT } from './opened-event';

/**
 * The place is taken whole from `event_location` or, without one, from the event's own `location`
 * and `address`; the two are not mixed. Without a name the address isn't shown either.
 */
@Component({
  selector: 'qz-event',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventSpan, MatButton, OwnAttendances, UIRouterModule],
  template: `
    <article class="page">
      <div class="card stack">
        <h1>{{ event.title }}</h1>
        <qz-event-span [event]="event" [team]="store.team()" />
        @let place = event.event_location ?? { name: event.location, address: event.address };
        @if (place.name) {
          <address>
            <strong>{{ place.name }}</strong>
            <div class="hint">{{ place.address }}</div>
          </address>
        }
        @if (event.description) {
          <p>{{ event.description }}</p>
        }
        <qz-own-attendances [eventId]="event.id" />
        @if (store.isManager()) {
          <div class="actions">
            <button matButton [disabled]="deletion.running()" (click)="askToDelete()">Delete Event</button>
            <a matButton="filled" uiSref="team.events.edit" [uiParams]="{ eventId: event.id }">Edit Event</a>
          </div>
        }
      </div>
    </article>
  `,
  styles: `
    h1,
    address,
    p {
      overflow-wrap: anywhere;
    }

    address {
      font-style: normal;
    }

    p {
      white-space: pre-line;
    }
  `,
})
export class EventPage {
  protected readonly event = inject(OPENED_EVENT);
  protected readonly store = inject(TeamStore);
  private readonly repository = inject(EventRepository);
  private readonly dialog = inject(MatDialog);
  private readonly states = inject(StateService);

  /**
   * The dialog's answer is itself the name of the `EventRepository` method to call, so each kind
   * of `EventDeletion` needs a method of that name that takes the token and the event.
   */
  protected readonly deletion = task((how: EventDeletion) => this.repository[how](this.store.token, this.event), {
    done: () => void this.states.go('team.events'),
  });

  /**
   * With `disableClose`, Escape and a click on the backdrop do nothing, which leaves closing to
   * the modal. If it closes without an answer, `how` is undefined and nothing is deleted.
   */
  protected askToDelete(): void {
    this.dialog
      .open<DeleteEventModal, void, EventDeletion>(DeleteEventModal, {
        disableClose: true,
        panelClass: 'full-screen-when-narrow',
      })
      .afterClosed()
      .subscribe((how) => how && this.deletion.run(how));
  }
}
