/*
 * Shows one feature as a switch with its description and, where there is one, a link to more help.
 * It holds no position itself: a tap goes to `FeatureSwitches`, and the position shown comes back
 * from there.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { OutsideLinks } from '../../core/links/outside-links';
import { TeamFeature } from '../team';
import { FeatureSwitches } from './feature-switches';

/**
 * During a save `isOn` gives the new position, and after a refusal the old one, which moves the
 * switch back through `[checked]`. `disabledInteractive` lets the disabled switch keep the focus.
 */
@Component({
  selector: 'qz-feature-toggle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatSlideToggle, OutsideLinks],
  template: `
    @let isOn = switches.isOn(feature());
    <mat-slide-toggle
      [aria-label]="feature().display_name + ' Switch Toggle'"
      [checked]="isOn"
      [disabled]="switches.isMoving(feature().name)"
      disabledInteractive
      (change)="switches.switch(feature(), $event.checked)"
    >
      <strong>{{ feature().display_name }}: {{ isOn ? 'On' : 'Off' }}</strong>
    </mat-slide-toggle>
    <p class="hint">
      {{ feature().description }}
      @if (feature().faq_link; as link) {
        <a qzOutsideLinks [href]="link">Learn More</a>
      }
    </p>
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin: 4px 0 0 60px;
    }
  `,
})
export class FeatureToggle {
  /**
   * Has no root provider, so a component or injector above must provide it.
   */
  protected readonly switches = inject(FeatureSwitches);
  readonly feature = input.required<TeamFeature>();
}
