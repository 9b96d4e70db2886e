import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { StateService, Transition, UIRouterModule } from '@uirouter/angular';
import close from 'icons/close.svg';
import { Icon } from '../../core/icons/icon';
import { onStepBack } from '../../core/navigation/back-steps';

/** A button that closes what covers an event's page. Back does the same. */
@Component({
  selector: 'qz-return-to-event',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatIconButton, MatTooltip, UIRouterModule],
  host: { class: 'not-printed' },
  template: `
    <button matIconButton aria-label="Return to Event" matTooltip="Return to Event" uiSref="team.events.show">
      <mat-icon [svg]="icons.close" />
    </button>
  `,
  styles: `
    :host {
      float: right;
      margin: -4px -8px 0 8px;
    }
  `,
})
export class ReturnToEvent {
  protected readonly icons = { close };

  constructor() {
    const states = inject(StateService);
    const entered = inject(Transition).entering();
    // If the event opened on this, Back leads to the page before the event.
    if (!entered.some(({ name }) => name === 'team.events.show')) onStepBack(() => states.go('team.events.show'));
  }
}
