import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

/** The frame around a team's statistics. */
@Component({
  selector: 'qz-stats',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UIView],
  template: `<ui-view name="stats-center" />`,
})
export class Stats {}
