/*
 * Shows one team as a card with its banner, its name and links into its screens. The card changes
 * nothing itself: "Leave Team" merely leads to the players screen and "Delete Team" to the edit
 * screen, where the rest has to happen. Managers also get the badge, "Configure" and "Delete
 * Team". Everything shown is derived from the `team` input, so a new list item updates the whole
 * card.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { UIRouterModule } from '@uirouter/angular';
import moreVert from 'icons/more_vert.svg';
import shieldPerson from 'icons/shield_person.svg';
import { Icon } from '../../core/icons/icon';
import { injectSettings } from '../../core/settings/settings';
import { shortened } from '../../core/text/shortened';
import { TeamListItem } from '../team';

/** One of the person's teams, with the ways into it. */
@Component({
  selector: 'qz-team-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButtonModule, MatMenuModule, UIRouterModule],
  host: { class: 'card flush', role: 'group', '[attr.aria-label]': 'team().name' },
  template: `
    <header>
      <h3>
        <a class="name" uiSref="team.dashboard" [uiParams]="params()">{{ name() }}</a>
      </h3>
      @if (team().is_manager) {
        <mat-icon class="manager" [svg]="icons.shieldPerson" label="Manager" />
      }
      <button matIconButton type="button" aria-label="More" [matMenuTriggerFor]="more">
        <mat-icon [svg]="icons.moreVert" />
      </button>
      <mat-menu #more xPosition="before" overlapTrigger>
        <ng-template matMenuContent>
          <a mat-menu-item uiSref="team.players" [uiParams]="params()">Leave Team</a>
          @if (team().is_manager) {
            <a mat-menu-item uiSref="team.edit" [uiParams]="params()">Delete Team</a>
          }
        </ng-template>
      </mat-menu>
    </header>
    <img [src]="team().banner_file_path || defaultTeamBanner" alt="" loading="lazy" />
    <div class="row">
      <a matButton uiSref="team.events" [uiParams]="params()">Events</a>
      <a matButton uiSref="team.players" [uiParams]="params()">Players</a>
      @if (team().is_manager) {
        <a matButton uiSref="team.edit" [uiParams]="params()">Configure</a>
      }
    </div>
  `,
  styleUrl: './team-card.scss',
  styles: `
    .name {
      color: inherit;
      text-decoration: none;

      &:hover {
        text-decoration: underline;
      }
    }

    .manager {
      flex: none;
      color: var(--mat-sys-tertiary);
    }

    button {
      flex: none;
      margin-inline-start: auto;
    }
  `,
})
export class TeamCard {
  readonly team = input.required<TeamListItem>();

  /**
   * Templates can only reach members of the class, so the imported icons are kept here.
   */
  protected readonly icons = { moreVert, shieldPerson };
  /**
   * Used when the team's banner path is missing or empty.
   */
  protected readonly defaultTeamBanner = injectSettings().defaultTeamBanner;
  /**
   * Only the visible heading is shortened, with 25 as the limit. The group's `aria-label` takes
   * the full name from `team()`, so assistive technology still gets all of it.
   */
  protected readonly name = computed(() => shortened(this.team().name, 25, ' ...'));
  /**
   * Shared by all links of the card. As a computed value it stays the same object until `team`
   * changes, so the links don't see new parameters on each check.
   */
  protected readonly params = computed(() => ({ team_token: this.team().token }));
}
