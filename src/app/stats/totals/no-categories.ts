import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import { TeamStore } from '../../team/team-store';

/** Stands in place of totals while there is nothing to count them in. */
@Component({
  selector: 'qz-no-categories',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UIRouterModule],
  template: `
    @if (team.isManager()) {
      It looks like you have no {{ owner() }} categories added. Click <a [uiSref]="editor()">HERE</a> to add some!
    } @else {
      It looks like your team has no {{ owner() }} stats. Ask your manager to start inputing your stats!
    }
  `,
})
export class NoCategories {
  readonly owner = input.required<'team' | 'player'>();
  /** The state in which managers add them. */
  readonly editor = input.required<string>();

  protected readonly team = inject(TeamStore);
}
