/*
 * Gives players a bar with two links, and hides it as a whole if the team lacks the statistics
 * feature, since there would be no second screen to switch to.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import info from 'icons/info.svg';
import monitoring from 'icons/monitoring.svg';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { ToolsBar } from './tools-bar';

/** What players see above the roster. */
@Component({
  selector: 'qz-default-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ToolsBar],
  host: { '[hidden]': '!statsEnabled()' },
  template: `<qz-tools-bar heading="Member Tools" [tools]="tools" />`,
})
export class DefaultView {
  private readonly team = inject(TeamStore);

  protected readonly statsEnabled = computed(() => this.team.hasFeature(TeamFeatures.STATS));
  /**
   * A fixed list, unlike the managers' one, because the host hides both links together.
   */
  protected readonly tools = [
    { name: 'Info', state: 'team.players', icon: info },
    { name: 'Stats', state: 'team.players.stats', icon: monitoring },
  ];
}
