/*
 * Builds the library's start page: a banner, an introduction, a support link and a card for each
 * sport. The sports are read once through the repository and sorted within the stream, so the
 * template takes them in the order given. The same read feeds the loading notice, which therefore
 * covers waiting and failure, while the texts around it are shown regardless. Each card gets its
 * whole sport record and does its own navigation.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { map } from 'rxjs';
import { OutsideLinks } from '../../core/links/outside-links';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { injectSettings } from '../../core/settings/settings';
import { injectThemePicture } from '../../core/settings/theme-picture';
import { inOrder } from '../../core/sports/trainora-activity';
import { TrainoraActivityRepository } from '../../core/sports/trainora-activity-repository';
import { CallToAction } from '../actions/call-to-action';
import { SportCard } from './sport-card';

@Component({
  selector: 'qz-trainora-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CallToAction, Loading, OutsideLinks, SportCard],
  template: `
    <img [src]="banner" alt="" />
    <div class="page stack">
      <h1>Welcome to Vantreo Training Content</h1>
      <p>
        Take your game to a new level with hundreds of animated drills, team tactic and theory videos plus, enough
        professionally demonstrated skill videos to keep you busy practicing all season.
        <span class="wide-only">
          Follow along with vantreo’s progressive practice plans as your season advances or mix, match and attach your
          favourite drills and videos to create your team’s next practice plan. With over 100 drills and skill videos to
          pick from, there are billions of practice opportunities!
        </span>
      </p>
      <p qzOutsideLinks>
        Don’t see your sport? Click <a title="email support" [href]="support">here</a> and send us an email.
      </p>
      <qz-loading [of]="sports" what="The sports" />
      <div class="cards">
        @for (sport of sports.value(); track sport) {
          <qz-sport-card [sport]="sport" />
        }
      </div>
      <qz-call-to-action />
    </div>
  `,
  styles: `
    img {
      display: block;
      width: 100%;
      height: clamp(120px, 14vw, 240px);
      object-fit: cover;
    }

    p {
      max-width: 830px;
      font: var(--mat-sys-body-large);
    }

    qz-call-to-action {
      align-self: center;
    }
  `,
})
export class TrainoraHome {
  private readonly repository = inject(TrainoraActivityRepository);
  protected readonly banner = injectThemePicture('vx-header-v3.jpg');
  /**
   * Put together once at construction. Angular's URL sanitizer lets the mailto scheme through in
   * the bound href.
   */
  protected readonly support = `mailto:${injectSettings().supportEmail}`;
  /**
   * Sorting here rather than in the template keeps the list the same between checks. As map() also
   * passes an index, a second parameter added to inOrder would receive 0 from here.
   */
  protected readonly sports = readList(() => this.repository.getActivities().pipe(map(inOrder)));
}
