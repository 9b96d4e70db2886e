/*
 * Offers a menu of teams or a single link, depending on how many teams it is given. The number of
 * all teams decides between the two, but the entries are the managed ones: of two teams with one
 * managed, the menu lists one. A single team that the user doesn't manage draws nothing, and the
 * :empty rule then hides the element, so that it takes no room in the layout around it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDivider } from '@angular/material/divider';
import { MatMenuModule } from '@angular/material/menu';
import { UIRouterModule } from '@uirouter/angular';
import { TeamListItem } from '../../team/team';

/** Leads managers to the payments of a team: straight there when only one is in question. */
@Component({
  selector: 'qz-manage-payments-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, MatDivider, MatMenuModule, UIRouterModule],
  template: `
    @if (teams().length > 1) {
      <button matButton="tonal" type="button" [matMenuTriggerFor]="menu">
        Manage <span class="wide-only">payments</span>
      </button>
      <mat-menu #menu xPosition="before">
        <button mat-menu-item disabled>Manage Payments For...</button>
        <mat-divider />
        @for (team of managed(); track team.id) {
          <a mat-menu-item uiSref="team.payments" [uiParams]="{ team_token: team.token }">{{ team.name }}</a>
        }
      </mat-menu>
    } @else if (managed().at(0); as team) {
      <a matButton="tonal" uiSref="team.payments" [uiParams]="{ team_token: team.token }">
        Manage <span class="wide-only">payments</span>
      </a>
    }
  `,
  styles: `
    span {
      text-transform: capitalize;
    }

    :host:empty {
      display: none;
    }
  `,
})
export class ManagePaymentsButton {
  readonly teams = input.required<readonly TeamListItem[]>();

  /**
   * Keeps the order of the teams, so the single link leads to the first managed one.
   */
  protected readonly managed = computed(() => this.teams().filter(({ is_manager }) => is_manager));
}
