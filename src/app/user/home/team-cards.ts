/*
 * Draws the given teams and a card for creating one, either as slides or as a grid. Slides need
 * the phone app, a narrow screen and at least one team.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Carousel } from '../../core/carousel/carousel';
import { injectIsWide } from '../../core/layout/wide';
import { injectSettings } from '../../core/settings/settings';
import { TeamCard } from '../../team/card/team-card';
import { TeamCreateCard } from '../../team/creation/team-create-card';
import { TeamListItem } from '../../team/team';

/** A card for each team, and one to create a team. In the phone app they are slides. */
@Component({
  selector: 'qz-team-cards',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Carousel, TeamCard, TeamCreateCard],
  template: `
    @if (isMobile && !isWide() && teams().length > 0) {
      <qz-carousel id="team-slider" label="Your teams">
        @for (team of teams(); track team.token) {
          <qz-team-card [team]="team" />
        }
        <qz-team-create-card [hasTeams]="true" />
      </qz-carousel>
    } @else {
      <div [class]="teams().length > 0 ? 'cards two' : ''">
        @for (team of teams(); track team.token) {
          <qz-team-card [team]="team" />
        }
        <qz-team-create-card [hasTeams]="teams().length > 0" />
      </div>
    }
  `,
})
export class TeamCards {
  /**
   * An empty array is fine: it leads to the grid branch even on a phone, without the grid classes,
   * as the card for creating a team then stands alone.
   */
  readonly teams = input.required<TeamListItem[]>();

  protected readonly isMobile = injectSettings().isMobile;
  /**
   * A signal, unlike isMobile, so a change of width can swap slides and grid while the page is
   * open.
   */
  protected readonly isWide = injectIsWide();
}
