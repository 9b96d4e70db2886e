import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import { TrainoraConversionProperties } from './conversion-properties';

/** Ends the sign-in and the registration: the link from one to the other, and the search for a team. */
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
