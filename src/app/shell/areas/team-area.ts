import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { Footer } from './footer';

@Component({
  selector: 'qz-team-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Footer, UIView],
  template: `
    <ui-view name="team-center" />
    <qz-footer />
  `,
  styleUrl: './area.scss',
})
export class TeamArea {}
