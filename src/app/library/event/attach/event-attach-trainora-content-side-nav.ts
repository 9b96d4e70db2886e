import { ChangeDetectionStrategy, Component, DestroyRef, effect, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { StateService, UIRouterGlobals } from '@uirouter/angular';
import close from 'icons/close.svg';
import { Icon } from '../../../core/icons/icon';
import { SidePanels } from '../../../core/layout/side-panels';
import { onStepBack } from '../../../core/navigation/back-steps';
import { TitleBar } from '../../frame/title-bar';

/** The bar of the side panel. It exists while any of the panel's states is open, and opens and closes the panel. */
@Component({
  selector: 'qz-event-attach-trainora-content-side-nav',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatIconButton, TitleBar],
  host: { class: 'contents' },
  template: `
    <qz-title-bar heading="Attach Training Content" [canGoBack]="false">
      <button matIconButton type="button" aria-label="Close dialog" (click)="closeSideBar()">
        <mat-icon [svg]="icons.close" />
      </button>
    </qz-title-bar>
  `,
  styles: `
    qz-title-bar {
      --mat-icon-button-icon-color: currentColor;
      --mat-icon-button-state-layer-color: #fff;
      z-index: 3;
      border: 0;
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);
    }
  `,
})
export class EventAttachTrainoraContentSideNav {
  private readonly states = inject(StateService);
  private readonly globals = inject(UIRouterGlobals);
  protected readonly icons = { close };

  constructor() {
    const panel = inject(SidePanels).right;
    panel.set(true);
    inject(DestroyRef).onDestroy(() => panel.set(false));
    // If the person is on the way to another page already, this doesn't lead elsewhere.
    effect(() => panel() || this.globals.transition || this.closeSideBar());
    onStepBack(() => this.closeSideBar());
  }

  protected closeSideBar(): void {
    this.states.go('team.events.show');
  }
}
