import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Loading } from '../../core/loading/loading';
import { TeamStore } from '../../team/team-store';
import { Area } from './area';

@Component({
  selector: 'qz-team-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Area, Loading],
  template: `
    @if (!own.isKnown()) {
      <div class="page"><qz-loading class="notice" [of]="own" what="Your place on this team" /></div>
    }
    @if (features.failure()) {
      <div class="page"><qz-loading class="notice" [of]="features" what="This team's features" /></div>
    }
    <qz-area />
  `,
  styles: `
    :host {
      display: contents;
    }

    .page {
      padding-bottom: 0;
    }
  `,
})
export class TeamArea {
  protected readonly own = inject(TeamStore).membershipsRead;
  protected readonly features = inject(TeamStore).features;
}
