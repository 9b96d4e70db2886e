/*
 * Stacks the logo above the projected page, with one picture behind both that fills the window.
 * The picture has a negative `z-index`. `isolation: isolate` makes the host a stacking context, so
 * the picture lies above the host's black background instead of vanishing behind it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectThemePicture } from '../../core/settings/theme-picture';

/** The logo and the splash picture, with a page for people who aren't signed in below them. */
@Component({
  selector: 'qz-entrance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <!-- Not a background: browsers ask for those with the page's whole address, a one-tap link's too. -->
    <img #picture class="backdrop" [src]="backdrop" alt="" fetchpriority="low" (error)="picture.hidden = true" />
    <img [src]="logo" alt="Vantreo Logo" width="250" height="30" />
    <ng-content />
  `,
  styles: `
    :host {
      box-sizing: border-box;
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: safe center;
      gap: 32px;
      min-height: 100dvh;
      padding: 32px 16px;
      background: #000;
      isolation: isolate;
    }

    .backdrop {
      position: fixed;
      inset: 0;
      z-index: -1;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    img {
      max-width: 100%;
    }
  `,
})
export class Entrance {
  /**
   * Decoration only, hence the empty `alt`. If it can't be loaded, its `error` handler hides it
   * and the black background remains.
   */
  protected readonly backdrop = injectThemePicture('splash.svg');
  protected readonly logo = injectThemePicture('vantreo_logo.svg');
}
