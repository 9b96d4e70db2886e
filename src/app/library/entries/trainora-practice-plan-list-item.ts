/*
 * Draws one practice plan as a row: its done mark, title and theme on top, then the picture and
 * the beginning of its text. Everything shown derives from the plan and the character limit, so
 * the row keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ItemPicture } from '../frame/item-picture';
import { TrainoraPracticePlan } from '../library-item';
import { DoneMark } from '../plans/done-mark';
import { beginningOf } from './beginning';

/**
 * The class roomy isn't set here, so whoever places the row decides on the wide layout. From 960px
 * on, the picture then spans both grid rows of the first column, and the names move beside it.
 */
@Component({
  selector: 'qz-trainora-practice-plan-list-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DoneMark, ItemPicture],
  template: `
    <span class="names">
      <qz-done-mark [plan]="plan()" />
      <span>
        <small class="hint">{{ plan().title }}</small>
        <strong>{{ plan().theme }}</strong>
      </span>
    </span>
    <qz-item-picture [item]="plan()" />
    <span class="hint beginning">{{ beginning() }}</span>
  `,
  styleUrl: './entry.scss',
  styles: `
    .names {
      display: flex;
      grid-column: 1 / -1;
      align-items: center;
      gap: 8px;
      margin-bottom: 4px;

      > span {
        min-width: 0;
      }
    }

    qz-item-picture {
      width: 150px;
      height: 90px;
    }

    small {
      font: var(--mat-sys-label-medium);
    }

    .beginning {
      max-height: 100px;
      overflow: hidden;
    }

    @media (min-width: 960px) {
      :host(.roomy) {
        grid-template-rows: auto 1fr;
        column-gap: 16px;

        qz-item-picture {
          grid-area: 1 / 1 / 3;
        }

        .names {
          grid-area: 1 / 2;
        }
      }
    }
  `,
})
export class TrainoraPracticePlanListItem {
  readonly plan = input.required<TrainoraPracticePlan>();
  /** How much of the description is shown. */
  readonly characters = input(80);

  /**
   * Computed again only when the plan or the limit changes. Without a binding, the limit passed on
   * is 80.
   */
  protected readonly beginning = computed(() => beginningOf(this.plan(), this.characters()));
}
