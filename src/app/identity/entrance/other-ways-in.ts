import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import { TrainoraConversionProperties } from './conversion-properties';

/** The links below the sign-in and the registration: to the other of the two, and to the search for a team. */
@Component({
  selector: 'qz-other-ways-in',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, UIRouterModule],
  host: { class: 'row' },
  template: `
    <ng-content />
    @if (!conversion().isValid()) {
      <a matButton uiSref="discovery">Find My Team</a>
    }
  `,
  styles: `
    :host {
      justify-content: space-between;
    }
  `,
})
export class OtherWaysIn {
  readonly conversion = input.required<TrainoraConversionProperties>();
}
