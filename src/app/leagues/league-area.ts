/*
 * Frames the league pages: the router fills the view named `league-center`, and the footer stays
 * below it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { Footer } from '../shell/areas/footer';

@Component({
  selector: 'qz-league-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Footer, UIView],
  template: `
    <ui-view name="league-center" />
    <qz-footer />
  `,
  styleUrl: '../shell/areas/area.scss',
})
export class LeagueArea {}
