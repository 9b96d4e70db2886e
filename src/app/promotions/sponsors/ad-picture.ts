/*
 * Lays two lazily loaded images over each other, both named by the ad and taken from one theme
 * folder. The host is positioned, so the logo's offsets count from this component's corner and not
 * from the page's.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectThemePicture } from '../../core/settings/theme-picture';
import { PromotedContentAd } from './promoted-content-ads';

/** An ad's picture with the sponsor's logo over its corner, as large as `--logo-size` says. */
@Component({
  selector: 'qz-ad-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <img class="picture" alt="" loading="lazy" [src]="folder + ad().image" />
    <img class="logo" alt="" loading="lazy" [src]="folder + ad().logo" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    .picture {
      display: block;
      width: 100%;
      min-height: 100%;
      aspect-ratio: 2;
      object-fit: cover;
    }

    .logo {
      position: absolute;
      right: 8px;
      bottom: 8px;
      width: var(--logo-size, 70px);
      aspect-ratio: 1;
      border-radius: 12px;
      background: white;
    }
  `,
})
export class AdPicture {
  readonly ad = input.required<PromotedContentAd>();

  /**
   * The template appends the file name directly, so the slash at the end of the argument has to
   * stay.
   */
  protected readonly folder = injectThemePicture('promoted_content/');
}
