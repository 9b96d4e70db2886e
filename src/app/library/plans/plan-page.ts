import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import { read } from '../../core/loading/read';
import { ViewerPage } from '../frame/viewer-page';
import { PlanPlace } from '../library-item';
import { TrainoraLibraryRepository } from '../trainora-library-repository';
import { PlanView } from './plan-view';

/** Shows the plan in the address, or one of an event's playlist. That may lack some parts, so it is read again. */
@Component({
  selector: 'qz-plan-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PlanView, ViewerPage],
  template: `
    <qz-viewer-page [item]="plan" what="This plan">
      @if (plan.value(); as plan) {
        <qz-trainora-practice-plan [plan]="plan" [place]="place" />
      }
    </qz-viewer-page>
  `,
})
export class PlanPage {
  private readonly library = inject(TrainoraLibraryRepository);
  private readonly params = inject(UIRouterGlobals).params;

  protected readonly place: PlanPlace = this.params['practicePlan'] ?? { ...this.params };
  protected readonly plan = read({ stream: () => this.library.getPracticePlan(this.place) });
}
