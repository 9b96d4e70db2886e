/*
 * Gathers the team's banner, details, features and event defaults in panels that open
 * independently of each other. The sections get their shared objects from the providers of this
 * page. Only the details wait for `records`, which decides on arrival whether the team has to be
 * read again; the other panels have their content without it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatExpansionModule } from '@angular/material/expansion';
import { Transition } from '@uirouter/angular';
import event from 'icons/event.svg';
import groups from 'icons/groups.svg';
import image from 'icons/image.svg';
import settings from 'icons/settings.svg';
import toggleOn from 'icons/toggle_on.svg';
import { of } from 'rxjs';
import { Icon } from '../../core/icons/icon';
import { OutsideLinks } from '../../core/links/outside-links';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { TeamBanner } from '../banner/team-banner';
import { TeamBannerUpload } from '../banner/team-banner-upload';
import { EventDefaultsSection } from '../event-defaults/event-defaults-section';
import { FeatureSwitches } from '../features/feature-switches';
import { TeamFeaturesSection } from '../features/team-features-section';
import { TeamRecords } from '../team-records';
import { TeamStore } from '../team-store';
import { TeamDetailsSection } from './team-details-section';

/**
 * `useExisting` makes `TeamRecords` a second name for the same `TeamStore`, so a change made
 * through one is seen through the other; `useClass` would create a separate state. `TeamBanner`
 * and `FeatureSwitches` are created anew with each page. The details section is created only once
 * `records` is known, so that its form doesn't start from outdated values.
 */
@Component({
  selector: 'qz-configure-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    EventDefaultsSection,
    Icon,
    Loading,
    MatExpansionModule,
    TeamBannerUpload,
    TeamDetailsSection,
    TeamFeaturesSection,
  ],
  providers: [{ provide: TeamRecords, useExisting: TeamStore }, TeamBanner, FeatureSwitches],
  hostDirectives: [OutsideLinks],
  host: { class: 'page stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.settings" />Configure Team</h1>
    <p class="hint">Set your team’s look, details, feature access and notification schedule below.</p>
    <mat-expansion-panel>
      <mat-expansion-panel-header>
        <mat-panel-title><mat-icon [svg]="icons.image" />Team Banner</mat-panel-title>
      </mat-expansion-panel-header>
      <qz-team-banner-upload />
    </mat-expansion-panel>
    <mat-expansion-panel>
      <mat-expansion-panel-header>
        <mat-panel-title><mat-icon [svg]="icons.groups" />Team Details</mat-panel-title>
      </mat-expansion-panel-header>
      <qz-loading [of]="records" what="The team details" />
      @if (records.isKnown()) {
        <qz-team-details-section />
      }
    </mat-expansion-panel>
    <mat-expansion-panel>
      <mat-expansion-panel-header>
        <mat-panel-title><mat-icon [svg]="icons.toggleOn" />Team Features</mat-panel-title>
      </mat-expansion-panel-header>
      <qz-team-features-section />
    </mat-expansion-panel>
    <mat-expansion-panel>
      <mat-expansion-panel-header>
        <mat-panel-title><mat-icon [svg]="icons.event" />Event Defaults</mat-panel-title>
      </mat-expansion-panel-header>
      <qz-event-defaults-section />
    </mat-expansion-panel>
  `,
  styles: `
    mat-expansion-panel {
      --mat-expansion-container-text-size: var(--mat-sys-body-medium-size);
      --mat-expansion-container-text-line-height: var(--mat-sys-body-medium-line-height);
      --mat-expansion-container-text-tracking: var(--mat-sys-body-medium-tracking);
    }

    mat-panel-title {
      gap: 12px;
    }

    .mat-expanded mat-panel-title {
      color: var(--mat-sys-tertiary);
    }
  `,
})
export class ConfigurePage {
  private readonly team = inject(TeamStore);
  /**
   * `entering()` lists just the states that this navigation adds. From `user.home` to `team.edit`
   * these include `team`, so the visit is new; from `team.seasons` of the same team only
   * `team.edit` is entered, and this is false. It is worked out once, while the page is created,
   * from the transition that led here.
   */
  private readonly isNewVisit = inject(Transition)
    .entering()
    .some(({ name }) => name === 'team');

  /** Coming back from another page, the form needs what is stored by now. A new visit has just read that. */
  protected readonly records = read({
    // Both conditions are needed to do without a request: on a new visit whose profile read isn't
    // known, the team is read again as well. `of(undefined)` gives its value at once, so the
    // details don't have to wait.
    stream: () => (this.isNewVisit && this.team.profileRead.isKnown() ? of(undefined) : this.team.reread()),
  });
  protected readonly icons = { event, groups, image, settings, toggleOn };
}
