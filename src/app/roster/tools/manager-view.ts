/*
 * Puts the managers' links above the form for adding players. The form is hidden on the other
 * tools' screens, not destroyed, which is what keeps its entries.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCurrentState } from '../../core/navigation/current-state';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { AddPlayers } from '../adding/add-players';
import { ToolsBar } from './tools-bar';

/** What managers see above the roster. Players whom they are adding stay entered while they look at another tool. */
@Component({
  selector: 'qz-manager-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddPlayers, ToolsBar],
  host: { class: 'stack' },
  template: `
    <qz-tools-bar heading="Manager Tools" [tools]="tools()" />
    <qz-add-players [hidden]="state() !== 'team.players'" />
  `,
})
export class ManagerView {
  private readonly team = inject(TeamStore);

  protected readonly state = injectCurrentState();
  /**
   * Computed, so that the statistics link appears between attendances and notes as soon as the
   * team has the feature. Without it the spread adds an empty array, and three links remain.
   */
  protected readonly tools = computed(() => [
    { name: 'Players', state: 'team.players' },
    { name: 'Attendances', state: 'team.players.attendances' },
    ...(this.team.hasFeature(TeamFeatures.STATS) ? [{ name: 'Statistics', state: 'team.players.stats' }] : []),
    { name: 'Notes', state: 'team.players.notes' },
  ]);
}
