/*
 * Draws one list of links twice, as a row of buttons and as a menu, and leaves it to the styles to
 * show one of them: the row from 1280px upwards, the menu's button below that. Both are drawn from
 * the same computed list, which follows the user's role and the current state.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { UIRouterModule } from '@uirouter/angular';
import { injectCurrentState } from '../core/navigation/current-state';
import { TeamStore } from '../team/team-store';

/**
 * `state` is also the key by which the template tracks a shortcut, so it must be unique.
 * `isForManagers` chooses the filled look as well as who sees the link.
 */
const shortcuts = [
  // `reload`, because the form begins with the team's current settings.
  { text: 'Create Event', state: 'team.events.new', isForManagers: true, options: { reload: true } },
  { text: 'Import Events', state: 'team.events.import', isForManagers: true, options: {} },
  { text: 'View Events', state: 'team.events', isForManagers: false, options: {} },
  { text: 'View Dashboard', state: 'team.dashboard', isForManagers: false, options: {} },
];

/** Shortcuts to a team's events: a row of buttons where there is room, else one menu. */
@Component({
  selector: 'qz-team-manager-buttons',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, MatMenuModule, UIRouterModule],
  template: `
    <div class="actions">
      @for (one of shortcuts(); track one.state) {
        <a [matButton]="one.isForManagers ? 'filled' : 'tonal'" [uiSref]="one.state" [uiOptions]="one.options">
          {{ one.text }}
        </a>
      }
    </div>
    <button [matButton]="isManager() ? 'filled' : 'tonal'" type="button" [matMenuTriggerFor]="menu">Actions</button>
    <mat-menu #menu xPosition="before" overlapTrigger>
      @for (one of shortcuts(); track one.state) {
        <a mat-menu-item [uiSref]="one.state" [uiOptions]="one.options">{{ one.text }}</a>
      }
    </mat-menu>
  `,
  styles: `
    :host {
      flex: none;
    }

    @media (width < 1280px) {
      .actions {
        display: none;
      }
    }

    @media (width >= 1280px) {
      button {
        display: none;
      }
    }
  `,
})
export class TeamManagerButtons {
  protected readonly isManager = inject(TeamStore).isManager;
  private readonly current = injectCurrentState();

  /**
   * A manager's shortcuts stay even on their own page, while the others go when their page is
   * open. On `team.events`, a manager gets Create Event, Import Events and View Dashboard, and
   * anyone else just View Dashboard.
   */
  protected readonly shortcuts = computed(() =>
    shortcuts.filter(({ state, isForManagers }) => (isForManagers ? this.isManager() : state !== this.current())),
  );
}
