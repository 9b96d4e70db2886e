/*
 * Lays out the switches of the features offered to a team in up to three titled columns. The
 * columns are computed from the loaded list and from the current position of the gear switch, so
 * they follow a tap at once. Saving is left to `FeatureSwitches`, through the toggles.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Loading } from '../../core/loading/loading';
import { FeatureSwitches } from './feature-switches';
import { FeatureToggle } from './feature-toggle';
import { TeamFeatures } from './team-features';

/**
 * Typed as plain strings so that `includes` accepts the name of any feature.
 */
const email: string[] = [TeamFeatures.EMAIL_TEAM, TeamFeatures.HTML_EMAIL];
const gear: string = TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR;
const onlyWithGear: string[] = [
  TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT,
  TeamFeatures.TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION,
];

@Component({
  selector: 'qz-team-features-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FeatureToggle, Loading],
  host: { class: 'stack' },
  template: `
    <qz-loading [of]="switches.available" what="The features" />
    @if (columns(); as columns) {
      <div class="columns">
        @for (column of columns; track column.title) {
          <section class="stack">
            <h3>{{ column.title }}</h3>
            @for (feature of column.features; track feature.name) {
              <qz-feature-toggle [feature]="feature" />
            }
          </section>
        } @empty {
          <p>There is nothing to switch for this team.</p>
        }
      </div>
      @if (columns.length > 0) {
        <p class="hint">*Team feature toggles save automatically</p>
      }
    }
  `,
  styles: `
    .columns {
      display: grid;
      gap: 24px 16px;
    }

    .hint {
      text-align: end;
    }

    @media (min-width: 600px) {
      .columns {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }
    }
  `,
})
export class TeamFeaturesSection {
  protected readonly switches = inject(FeatureSwitches);

  protected readonly columns = computed(() => {
    const features = this.switches.available.features();
    if (!features) return undefined;
    // Gives an empty array for a feature that isn't offered, so `flatMap` below simply leaves it
    // out.
    const named = (name: string) => features.filter((feature) => feature.name === name);
    // Reads the pending position too: the two dependent switches appear as soon as gear is tapped
    // on, and go again if the save is refused.
    const isGearOn = named(gear).some((feature) => this.switches.isOn(feature));
    // Lists the dependent features even while gear is off; otherwise they would turn up under
    // "Features" instead of being hidden.
    const elsewhere = [gear, ...onlyWithGear, ...email];
    return [
      { title: 'Features', features: features.filter(({ name }) => !elsewhere.includes(name)) },
      { title: 'Refreshments & Gear', features: [gear, ...(isGearOn ? onlyWithGear : [])].flatMap(named) },
      { title: 'Email', features: features.filter(({ name }) => email.includes(name)) },
    ].filter((column) => column.features.length > 0);
  });
}
