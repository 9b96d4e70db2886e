/*
 * Shows visitors a picture that links to the registration, and shows nothing to others.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import { injectThemePicture } from '../../core/settings/theme-picture';
import { CurrentUser } from '../../identity/current-user';

/** Asks visitors to register. */
@Component({
  selector: 'qz-call-to-action',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UIRouterModule],
  host: { '[hidden]': '!isVisitor()' },
  template: `
    @if (isVisitor()) {
      <a uiSref="register"><img [src]="picture" alt="Vantreo Call To Action" width="1200" height="400" /></a>
    }
  `,
  styles: `
    :host(:not([hidden])),
    a {
      display: block;
      max-width: 830px;
      border-radius: 16px;
    }

    img {
      display: block;
      width: 100%;
      height: auto;
      border-radius: inherit;
    }
  `,
})
export class CallToAction {
  protected readonly isVisitor = inject(CurrentUser).isVisitor;
  protected readonly picture = injectThemePicture('vantreo-cta.png');
}
