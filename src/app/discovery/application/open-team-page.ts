/*
 * Shows a team to someone who followed its link and lets them apply. The token from the route is
 * all that the form needs, so the form is there even when the team's details fail to load. Those
 * details only fill the heading. When an application is completed, the event that announces it
 * reaches this page, which records it for analytics.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import android from 'icons/android.svg';
import forum from 'icons/forum.svg';
import howToReg from 'icons/how_to_reg.svg';
import locationOn from 'icons/location_on.svg';
import mobile from 'icons/mobile.svg';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { listenTo } from '../../core/events/application-events';
import { Icon } from '../../core/icons/icon';
import { OutsideLinks } from '../../core/links/outside-links';
import { LoadFailed } from '../../core/loading/load-failed';
import { read } from '../../core/loading/read';
import { injectSettings } from '../../core/settings/settings';
import { TeamRepository } from '../../team/team-repository';
import { applicantProperties } from './applicant-properties';
import { OpenTeamRegistrationForm } from './open-team-registration-form';

/**
 * The tiles are fixed, so they live outside the class and are the same objects for every page. The
 * template tracks them by identity and shows them in this order.
 */
const tiles = [
  {
    picture: howToReg,
    title: "Who's In, Who's Out?",
    text: 'Vantreo Zave asks your team who’s coming prior to your events, so everyone knows who will be showing up. RSVPing is just one click: IN or OUT.',
  },
  {
    picture: locationOn,
    title: 'When / Where Do We Play',
    text: 'Your team’s most important information like when, where and who else is coming to the next game is available anywhere, anytime.',
  },
  {
    picture: forum,
    title: 'On The Go Updates',
    text: 'Congratulate your team on a big win or follow along with a game if you can’t be there with Vivev, Vantreo Zave’s real-time chatting feature.',
  },
];

/** The page behind the link that a team's managers hand out. */
@Component({
  selector: 'qz-open-team-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, LoadFailed, OpenTeamRegistrationForm, OutsideLinks],
  host: { class: 'page narrow stack' },
  template: `
    @let shown = team.value();
    <h1>Apply to {{ shown?.name }} - {{ shown?.sport ?? shown?.activity }} Team from {{ shown?.city }}</h1>
    @if (team.failure()) {
      <qz-load-failed what="The team" (again)="team.reload()" />
    }
    <div class="tiles wide-only">
      @for (tile of tiles; track tile) {
        <section>
          <mat-icon [svg]="tile.picture" />
          <h2>{{ tile.title }}</h2>
          <p class="hint">{{ tile.text }}</p>
        </section>
      }
    </div>
    <qz-open-team-registration-form class="card" [teamToken]="token" />
    <footer qzOutsideLinks>
      <p class="hint">
        <a [href]="settings.publicSiteURL">Vantreo Zave</a> is a free service used by tens of thousands of teams in 100+
        countries for more than 1000 different types of sports and activities.
      </p>
      <p class="hint">
        Grab the <a [href]="settings.publicSiteURL">Vantreo Zave</a> mobile app for your phone or tablet below!
      </p>
      <div class="row">
        @for (store of stores; track store) {
          <a class="store" [href]="store.address"><mat-icon [svg]="store.picture" />{{ store.name }}</a>
        }
      </div>
    </footer>
  `,
  styleUrl: './open-team-page.scss',
})
export class OpenTeamPage {
  private readonly repository = inject(TeamRepository);

  /**
   * Has to stay above `stores`, which reads the store addresses from it as soon as the page is
   * built.
   */
  protected readonly settings = injectSettings();
  /**
   * Taken from the route once, when the page is built. The form and the team's read both use this
   * same token.
   */
  protected readonly token: string = inject(UIRouterGlobals).params['team_token'];
  /**
   * The heading reads this value with ?. because it is drawn before the team is there. Its failure
   * gets a notice of its own, and the retry there reloads only this read.
   */
  protected readonly team = read({ stream: () => this.repository.get(this.token) });
  protected readonly tiles = tiles;
  /**
   * A store without an address in the settings is dropped, so no link leads nowhere. If only
   * playStoreURL is filled in, the footer shows Google Play alone.
   */
  protected readonly stores = [
    { name: 'App Store', picture: mobile, address: this.settings.appStoreURL },
    { name: 'Google Play', picture: android, address: this.settings.playStoreURL },
  ].filter(({ address }) => address);

  /**
   * The listener is set up with the page, before anyone can send the form, so a completed
   * application finds it in place.
   */
  constructor() {
    // Fetched here and not in the callback below: inject() works only while the page is being
    // built, and the callback runs later, when the event arrives.
    const analytics = inject(Analytics);
    // The page's form sends one application, so this is recorded once.
    listenTo('qz.team.application.complete', (application) =>
      analytics.record(AnalyticsEvents.openTeamApplication, applicantProperties(application)),
    );
  }
}
