/*
 * Draws a turning ring in plain CSS and puts the caller's content beside it. The border is a tenth
 * of the ring's size: 2px at the default 20px, 1.4px with the class `small`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Shows that something is under way. All screens use this one. Words may stand beside it. */
@Component({
  selector: 'qz-busy',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<span class="ring" role="progressbar" [attr.aria-label]="label()"></span><ng-content />`,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: 8px;
      vertical-align: middle;
    }

    /* In place of a button, where its words have little room. */
    :host(.small) {
      --busy-size: 14px;
      gap: 4px;
      font: var(--mat-sys-label-small);
    }

    .ring {
      box-sizing: border-box;
      flex: none;
      --size: var(--busy-size, 20px);

      width: var(--size);
      height: var(--size);
      border: calc(var(--size) / 10) solid color-mix(in srgb, currentcolor 25%, transparent);
      border-top-color: currentcolor;
      border-radius: 50%;
      animation: turn 0.8s linear infinite;
    }

    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }
  `,
})
export class Busy {
  /**
   * Names the ring for screen readers and is never drawn. Whoever puts other words beside the ring
   * should set this too, or it is still announced as saving.
   */
  readonly label = input('Saving...');
}
