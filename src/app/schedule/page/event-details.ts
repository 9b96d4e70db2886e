import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import howToReg from 'icons/how_to_reg.svg';
import { EventAttendanceSummary } from '../../attendance/figures/event-attendance-summary';
import { Icon } from '../../core/icons/icon';
import { EventDutiesCard } from '../../duties/assignments/event-duties-card';
import { EventTrainoraContent } from '../../library/event/event-trainora-content';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { EventStore } from './event-store';

/** The cards between an event's header and its roster. */
@Component({
  selector: 'qz-event-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventAttendanceSummary, EventDutiesCard, EventTrainoraContent, Icon],
  template: `
    <section class="card stack">
      <h2 class="with-icon"><mat-icon [svg]="icons.howToReg" />Roster Summary</h2>
      <qz-event-attendance-summary [eventId]="store.id" [teamToken]="store.teamToken" />
    </section>
    <div class="stack">
      <qz-event-trainora-content [event]="store.event()" />
      @if (team.hasFeature(features.TEAM_REFRESHMENTS_AND_GEAR)) {
        <qz-event-duties-card [eventId]="store.id" />
      }
    </div>
  `,
  styles: `
    qz-event-attendance-summary,
    div > * {
      flex: 1 1 auto;
    }

    div:not(:has(> :not([hidden]))) {
      display: none;
    }
  `,
})
export class EventDetails {
  protected readonly store = inject(EventStore);
  protected readonly team = inject(TeamStore);
  protected readonly icons = { howToReg };
  protected readonly features = TeamFeatures;
}
