/*
 * Shows a team's event defaults in two parts, the form for times and team size and the toggles for
 * event features. Each part has its own source and loading display, so one can appear while the
 * other is still on its way. The form waits for its button to save, whereas the toggles save by
 * themselves.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { FeatureSwitches } from '../features/feature-switches';
import { FeatureToggle } from '../features/feature-toggle';
import { TeamRepository } from '../team-repository';
import { TeamStore } from '../team-store';
import { EventDefaultsForm } from './event-defaults-form';

@Component({
  selector: 'qz-event-defaults-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventDefaultsForm, FeatureToggle, Loading],
  host: { class: 'stack' },
  template: `
    <p>
      These settings will be used for all events your team creates. To change specific event schedules, use that event’s
      Action &gt;&gt; Edit Event tool.
    </p>
    <h3>Notification Settings & Team Size</h3>
    <qz-loading [of]="defaults" what="The event defaults" />
    @if (defaults.value(); as stored) {
      <qz-event-defaults-form [defaults]="stored" />
    }

    <h3>Event Settings</h3>
    <qz-loading [of]="switches.forEvents" what="The event settings" />
    @if (switches.forEvents.features(); as features) {
      @for (feature of features; track feature.name) {
        <qz-feature-toggle [feature]="feature" />
      }
      <p class="hint">*Event default toggles save automatically</p>
    }
  `,
  styles: `
    .hint {
      text-align: end;
    }
  `,
})
export class EventDefaultsSection {
  private readonly store = inject(TeamStore);
  private readonly repository = inject(TeamRepository);
  protected readonly switches = inject(FeatureSwitches);
  /**
   * The form is created only when there is a value here, which gives its required input a record
   * from the start. It copies that record into its fields once, on creation.
   */
  protected readonly defaults = read({ stream: () => this.repository.eventDefaults(this.store.token) });
}
