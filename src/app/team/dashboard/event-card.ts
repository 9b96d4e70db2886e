/*
 * Shows a single event with its title, time and place, linked to the event's own screen. The card
 * loads nothing: the parent passes the event in, and `reload` runs the dashboard state again. The
 * name of a linked location goes before the event's plain `location` text, and the line is left
 * out if the result is empty.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { StateService, UIRouterModule } from '@uirouter/angular';
import locationOn from 'icons/location_on.svg';
import schedule from 'icons/schedule.svg';
import { Icon } from '../../core/icons/icon';
import { LoadFailed } from '../../core/loading/load-failed';
import { EventSpan } from '../../schedule/event-span';
import { EventOrNone } from '../team-repository';
import { TeamStore } from '../team-store';

/** One of the team's events in a few words, or the element's own content when there is none. */
@Component({
  selector: 'qz-event-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventSpan, Icon, LoadFailed, UIRouterModule],
  host: { class: 'card stack' },
  template: `
    <h2>{{ heading() }}</h2>
    @if (event(); as event) {
      <a uiSref="team.events.show" [uiParams]="{ eventId: event.id }">{{ event.title }}</a>
      <div><mat-icon [svg]="icons.schedule" /><qz-event-span [event]="event" [team]="team()" /></div>
      @if (event.event_location?.name ?? event.location; as place) {
        <div><mat-icon [svg]="icons.locationOn" />{{ place }}</div>
      }
    } @else if (event() === undefined) {
      <qz-load-failed what="The event" (again)="reload()" />
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      gap: 8px;
    }

    h2 {
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-title-small);
    }

    a {
      font: var(--mat-sys-title-large);
      text-decoration: none;
      overflow-wrap: anywhere;

      &:hover {
        text-decoration: underline;
      }
    }

    div {
      display: flex;
      gap: 8px;
    }

    mat-icon {
      flex: none;
      width: 20px;
      height: 20px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class EventCard {
  readonly heading = input.required<string>();
  /**
   * Three cases: an event is shown, `undefined` means that loading failed and offers another try,
   * and null means that there is none, which shows the content the parent put inside the element.
   */
  readonly event = input.required<EventOrNone>();
  protected readonly icons = { locationOn, schedule };
  protected readonly team = inject(TeamStore).team;
  private readonly states = inject(StateService);

  /**
   * Reloading the state fetches its resolved data anew, so the other card on the dashboard is
   * refreshed along with this one.
   */
  protected reload(): void {
    void this.states.reload('team.dashboard');
  }
}
