import { Component, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { UIRouterModule } from '@uirouter/angular';
import { TeamEvent } from '../../schedule/event';
import { EventSpan } from '../../schedule/event-span';
import { TeamStore } from '../team-store';

/** One of the team's events in a few words, or the element's own content when there is none. */
@Component({
  selector: 'qz-event-card',
  imports: [EventSpan, MatIcon, UIRouterModule],
  host: { class: 'card stack' },
  template: `
    <h2>{{ heading() }}</h2>
    @if (event(); as event) {
      <a uiSref="team.events.show" [uiParams]="{ eventId: event.id }">{{ event.title }}</a>
      <div><mat-icon svgIcon="schedule" /><qz-event-span [event]="event" [team]="team()" /></div>
      @if (event.event_location?.name ?? event.location; as place) {
        <div><mat-icon svgIcon="location_on" />{{ place }}</div>
      }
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
  readonly event = input.required<TeamEvent | null>();
  protected readonly team = inject(TeamStore).team;
}
