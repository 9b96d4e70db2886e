import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { LoadFailed } from '../../core/loading/load-failed';
import { FeatureSwitches } from '../features/feature-switches';
import { FeatureToggle } from '../features/feature-toggle';
import { TeamRepository } from '../team-repository';
import { TeamStore } from '../team-store';
import { EventDefaultsForm } from './event-defaults-form';

@Component({
  selector: 'qz-event-defaults-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventDefaultsForm, FeatureToggle, LoadFailed],
  host: { class: 'stack' },
  template: `
    <p>
      These settings will be used for all events your team creates. To change specific event schedules, use that event’s
      Action &gt;&gt; Edit Event tool.
    </p>
    <h3>Notification Settings & Team Size</h3>
    @if (defaults.error()) {
      <qz-load-failed what="The event defaults" (again)="defaults.reload()" />
    } @else if (defaults.value(); as stored) {
      <qz-event-defaults-form [defaults]="stored" (defaultsChange)="defaults.set($event)" />
    } @else {
      <p>Loading...</p>
    }

    <h3>Event Settings</h3>
    @if (switches.forEvents.failed()) {
      <qz-load-failed what="The event settings" (again)="switches.forEvents.reload()" />
    } @else if (switches.forEvents.features(); as features) {
      @for (feature of features; track feature.name) {
        <qz-feature-toggle [feature]="feature" />
      }
      <p class="hint">*Event default toggles save automatically</p>
    } @else {
      <p>Loading...</p>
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
  protected readonly defaults = rxResource({ stream: () => this.repository.eventDefaults(this.store.token) });
}
