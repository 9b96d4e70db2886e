/*
 * Draws a percentage as two SVG circles of the same radius, the coloured one on top of the grey
 * one, with the number in the middle. A `pathLength` of 100 lets the percentage serve as the dash
 * length: 29 paints 29 of 100 parts. The group is turned by -90 degrees because a circle's path
 * starts at the right, and the arc should start at the top.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The collected share of what is due, as a ring. */
@Component({
  selector: 'qz-collected-ring',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let collected = 'Collected ' + percent() + '%';
    @let outstanding = 'Outstanding ' + (100 - percent()) + '%';
    <svg viewBox="-40 -40 80 80" role="img" [attr.aria-label]="collected + ', ' + outstanding">
      <g fill="none" stroke-width="10" transform="rotate(-90)">
        <circle r="35" stroke="#efefef">
          <title>{{ outstanding }}</title>
        </circle>
        <circle r="35" stroke="#dd2828" pathLength="100" [style.stroke-dasharray]="percent() + ' 100'">
          <title>{{ collected }}</title>
        </circle>
      </g>
      <text text-anchor="middle" dominant-baseline="central">{{ percent() }}%</text>
    </svg>
  `,
  styles: `
    svg {
      display: block;
    }

    text {
      fill: currentcolor;
      font-size: 14px;
      font-weight: 600;
    }

    @media (prefers-reduced-motion: no-preference) {
      svg {
        animation: arrive 700ms cubic-bezier(0.3, 1.4, 0.6, 1);
      }

      circle {
        transition: stroke-dasharray 400ms;
      }
    }

    @keyframes arrive {
      from {
        scale: 0;
        rotate: -0.5turn;
      }
    }
  `,
})
export class CollectedRing {
  /**
   * Shown as it comes, so rounding is left to the caller. The label's other half is the rest up to
   * 100: 29 collected gives 71 outstanding.
   */
  readonly percent = input.required<number>();
}
