/*
 * Arranges an event's cards in two stacks, mixing its own cards with what the page projects. The
 * header goes to the top of the first stack, and everything else that is projected goes to the top
 * of the second. In one column the stacks dissolve through `display: contents` and all cards
 * become items of one grid. The rule with `order: 1` reaches only this template's own elements, as
 * styles are scoped, so the projected ones keep order 0 and come first.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import howToReg from 'icons/how_to_reg.svg';
import { EventAttendanceSummary } from '../../attendance/figures/event-attendance-summary';
import { Icon } from '../../core/icons/icon';
import { EventDutiesCard } from '../../duties/assignments/event-duties-card';
import { EventTrainoraContent } from '../../library/event/event-trainora-content';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { EventStore } from './event-store';

/** The cards above an event's roster, in two columns if there is room. The page puts header and answers into them. */
@Component({
  selector: 'qz-event-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventAttendanceSummary, EventDutiesCard, EventTrainoraContent, Icon],
  template: `
    <div class="stack">
      <ng-content select="qz-event-header" />
      <section class="card stack">
        <h2 class="with-icon"><mat-icon [svg]="icons.howToReg" />Roster Summary</h2>
        <qz-event-attendance-summary [eventId]="store.id" [teamToken]="store.teamToken" />
      </section>
    </div>
    <div class="stack">
      <ng-content />
      <qz-event-trainora-content [event]="store.event()" />
      @if (team.hasFeature(features.TEAM_REFRESHMENTS_AND_GEAR)) {
        <qz-event-duties-card [eventId]="store.id" />
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;

      @media (min-width: 600px) {
        grid-template-columns: repeat(2, minmax(0, 1fr));
        align-items: start;
      }
    }

    /* In one column, the answers follow the header. */
    @media (max-width: 599px) {
      div {
        display: contents;
      }

      div > * {
        order: 1;
      }
    }
  `,
})
export class EventDetails {
  /**
   * Supplies the id and the token for the cards that load their own data, and the event itself for
   * the library's content.
   */
  protected readonly store = inject(EventStore);
  /**
   * Asked in the template, so without the feature the duties card isn't even created and can't
   * request anything.
   */
  protected readonly team = inject(TeamStore);
  protected readonly icons = { howToReg };
  /**
   * Makes the imported features reachable from the template.
   */
  protected readonly features = TeamFeatures;
}
