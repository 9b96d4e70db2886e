/*
 * Renders the texts of one plan: its heading with the done mark, the time, what to bring and the
 * description as markup. The warm-up hangs on its summary alone, so a plan that has a
 * warm_up_title but no warm_up_summary shows neither of the two.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Markup } from '../../core/links/markup';
import { TrainoraPracticePlan } from '../library-item';
import { DoneMark } from './done-mark';

@Component({
  selector: 'qz-plan-texts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DoneMark, Markup],
  template: `
    <h2><qz-done-mark [plan]="plan()" />{{ plan().theme }}</h2>
    <div><strong>Time:</strong> {{ plan().time }}</div>
    <div><strong>Bring:</strong> {{ plan().bring }}</div>
    <qz-markup [markup]="plan().description" />
    @if (plan().warm_up_summary) {
      <div><strong>Warm-up:</strong> {{ plan().warm_up_title }}</div>
      <p>{{ plan().warm_up_summary }}</p>
    }
  `,
  styles: `
    h2 {
      display: flex;
      align-items: center;
      gap: 8px;
      margin-bottom: 12px;
    }

    p {
      margin-top: 0;
    }
  `,
})
export class PlanTexts {
  readonly plan = input.required<TrainoraPracticePlan>();
}
