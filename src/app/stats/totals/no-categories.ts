import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import { TeamStore } from '../../team/team-store';

/** Shown in place of the totals while the team has no categories. */
@Component({
  selector: 'qz-no-categories',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UIRouterModule],
  template: `
    @if (team.isManager()) {
      {{ toManagers() }} Click <a [uiSref]="editor()">HERE</a> to add some!
    } @else {
      {{ toPlayers() }}
    }
  `,
})
export class NoCategories {
  readonly toManagers = input.required<string>();
  readonly toPlayers = input.required<string>();
  /** The state in which managers add them. */
  readonly editor = input.required<string>();

  protected readonly team = inject(TeamStore);
}
