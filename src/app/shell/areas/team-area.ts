import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { Loading } from '../../core/loading/loading';
import { TeamStore } from '../../team/team-store';
import { Footer } from './footer';

@Component({
  selector: 'qz-team-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Footer, Loading, UIView],
  template: `
    @if (!own.isKnown()) {
      <div class="page"><qz-loading class="notice" [of]="own" what="Your place on this team" /></div>
    }
    <ui-view name="team-center" />
    <qz-footer />
  `,
  styleUrl: './area.scss',
  styles: `
    .page {
      padding-bottom: 0;
    }
  `,
})
export class TeamArea {
  protected readonly own = inject(TeamStore).membershipsRead;
}
