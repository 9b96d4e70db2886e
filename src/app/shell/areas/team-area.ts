import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { pairwise } from 'rxjs';
import { Loading } from '../../core/loading/loading';
import { FOR_GOOD } from '../../core/navigation/back-steps';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { isInactive } from '../../team/members/membership-statuses';
import { TeamStore } from '../../team/team-store';
import { Area } from './area';

/** The frame of a team's pages. Someone whose last active place on the team is gone is led home from each of them. */
@Component({
  selector: 'qz-team-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Area, Loading],
  template: `
    @if (!own.isKnown()) {
      <div class="page"><qz-loading class="notice" [of]="own" what="Your place on this team" /></div>
    }
    @if (features.failure()) {
      <div class="page"><qz-loading class="notice" [of]="features" what="This team's features" /></div>
    }
    <qz-area />
  `,
  styles: `
    :host {
      display: contents;
    }

    .page {
      padding-bottom: 0;
    }
  `,
})
export class TeamArea {
  protected readonly own = inject(TeamStore).membershipsRead;
  protected readonly features = inject(TeamStore).features;

  constructor() {
    const leadOn = injectLeadOn();
    // Sometimes only a reading tells that they have left: the answer to that got lost, or a manager did it.
    toObservable(computed(() => !this.own.value().every(isInactive)))
      .pipe(pairwise(), takeUntilDestroyed())
      .subscribe(([, isActive]) => isActive || void leadOn('user.home', {}, FOR_GOOD));
  }
}
