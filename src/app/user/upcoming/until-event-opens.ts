/*
 * Listens to the router and covers the projected content while a transition to an event's page
 * runs. The content is only made transparent and not removed, so its components and their state
 * are still there if the transition fails.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { TransitionService } from '@uirouter/angular';
import { Busy } from '../../core/loading/busy';

/** While an event's page opens, a sign of loading replaces the content. If it fails, the content comes back. */
@Component({
  selector: 'qz-until-event-opens',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy],
  template: `
    <div [class.away]="navigatingToEvent()"><ng-content /></div>
    @if (navigatingToEvent()) {
      <qz-busy label="Opening the event" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    /* It keeps its height and how far it is scrolled. */
    .away {
      opacity: 0;
      pointer-events: none;
      transition: opacity 0.2s;
    }

    qz-busy {
      position: absolute;
      inset: 50% auto auto 50%;
      scale: 2;
      translate: -50% -50%;
    }
  `,
})
export class UntilEventOpens {
  protected readonly navigatingToEvent = signal(false);

  constructor() {
    // The hook returns nothing, so it neither delays nor redirects the transition.
    const unwatch = inject(TransitionService).onStart({ to: 'team.events.show' }, (move) => {
      this.navigatingToEvent.set(true);
      // Only a failure takes the sign away. After a success it stays until this component goes.
      move.promise.catch(() => this.navigatingToEvent.set(false));
    });
    // The router outlives this component and would otherwise go on calling the hook.
    inject(DestroyRef).onDestroy(() => unwatch());
  }
}
