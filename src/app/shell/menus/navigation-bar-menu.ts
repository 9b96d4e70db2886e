/*
 * Builds the button and the menu behind it from the signed-in person and, where a TeamStore is
 * provided, from the open team. On a team's pages the button carries the team's name and banner
 * and the menu leads to the team's own pages; elsewhere both are about the person. The person's
 * other teams follow below in either case. All of this is computed from signals, so it changes
 * along with the team or the account, and an open menu is closed as soon as a move begins.
 */
import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatMenuModule, MatMenuTrigger } from '@angular/material/menu';
import { UIRouterModule } from '@uirouter/angular';
import keyboardArrowDown from 'icons/keyboard_arrow_down.svg';
import shieldPerson from 'icons/shield_person.svg';
import warning from 'icons/warning.svg';
import { Icon } from '../../core/icons/icon';
import { Avatar } from '../../core/pictures/avatar';
import { injectSettings } from '../../core/settings/settings';
import { CurrentUser } from '../../identity/current-user';
import { TeamStore } from '../../team/team-store';
import { UserTeams } from '../../team/user-teams';
import { closeOnMove } from './open-until-next-move';

/** The menu in the top bar of wide screens: the sign-in, or the person's account and teams. */
@Component({
  selector: 'qz-navigation-bar-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Avatar, Icon, MatButton, MatMenuModule, UIRouterModule],
  host: { '[attr.data-team]': 'team()?.name' },
  template: `
    @if (user.isSignedIn()) {
      <button
        class="opener"
        type="button"
        [attr.aria-label]="name() + ', User & Teams Menu'"
        [matMenuTriggerFor]="menu"
        [class.of-team]="team()"
      >
        @if (team(); as team) {
          <img class="banner" [src]="team.banner_file_path || defaultTeamBanner" alt="" />
        } @else if (user.user().avatar_file_path; as picture) {
          <qz-avatar aria-hidden="true" [path]="picture" [name]="user.user().name" />
        }
        <span class="name">{{ name() }}</span>
        <mat-icon [svg]="icons.keyboardArrowDown" />
      </button>
    } @else if (user.isVisitor()) {
      <a matButton uiSref="login" aria-label="Login">Login</a>
      <a matButton uiSref="register">Sign Up</a>
    }

    <mat-menu #menu xPosition="before" class="navigation-bar-menu">
      @if (team(); as team) {
        <a mat-menu-item uiSref="team.dashboard" [uiParams]="{ team_token: team.token }">Visit Dashboard</a>
        @if (store?.isManager()) {
          <a mat-menu-item uiSref="team.edit" [uiParams]="{ team_token: team.token }">Configure {{ team.name }}</a>
        }
      } @else {
        <a mat-menu-item uiSref="user.profile">
          <span class="row">
            View Profile
            @if (!user.user().is_activated) {
              <mat-icon class="warning" [svg]="icons.warning" label="Not verified" />
            }
          </span>
        </a>
      }
      <button mat-menu-item type="button" uiSref="logout">Logout</button>
      @for (other of otherTeams(); track other.token) {
        <a mat-menu-item class="team" uiSref="team.dashboard" [uiParams]="{ team_token: other.token }">
          <img class="banner" [src]="other.banner_file_path || defaultTeamBanner" alt="" />
          <span class="row">
            <span class="name">{{ other.name }}</span>
            @if (other.is_manager) {
              <mat-icon [svg]="icons.shieldPerson" label="Manager" />
            }
          </span>
        </a>
      }
    </mat-menu>
  `,
  styleUrl: './navigation-bar-menu.scss',
})
export class NavigationBarMenu {
  /**
   * Unlike the team store, this one isn't optional, so the menu can only be created where
   * UserTeams is provided.
   */
  private readonly userTeams = inject(UserTeams);
  /**
   * Undefined for visitors and while the account isn't known, since the button with the trigger is
   * only drawn for a signed-in person.
   */
  private readonly opener = viewChild(MatMenuTrigger);
  protected readonly icons = { keyboardArrowDown, shieldPerson, warning };
  /**
   * Used with || in the template, so it stands in for an empty path as well as for a missing one.
   */
  protected readonly defaultTeamBanner = injectSettings().defaultTeamBanner;
  protected readonly user = inject(CurrentUser);
  /** Defined only on a team's pages. */
  protected readonly store = inject(TeamStore, { optional: true });

  /**
   * Undefined where no store is provided. The template takes that as the sign to show the person
   * instead of a team.
   */
  protected readonly team = computed(() => this.store?.team());
  /**
   * The first of the three that isn't empty. Outside a team, someone whose name is '' is shown by
   * their email address; ?? would stop at the empty name and leave the button without words.
   */
  protected readonly name = computed(() => this.team()?.name || this.user.user().name || this.user.user().email);
  /**
   * With teams 1, 2 and 3 and team 2 open, this leaves 1 and 3. Without an open team the id to
   * compare with is undefined, so no team is dropped.
   */
  protected readonly otherTeams = computed(() =>
    this.userTeams.list.value().filter(({ id }) => id !== this.team()?.id),
  );

  constructor() {
    // The trigger is looked up when a move starts, not here, where the view doesn't exist yet.
    // closeOnMove injects what it needs, so it has to be called during construction.
    closeOnMove(() => this.opener()?.closeMenu());
  }
}
