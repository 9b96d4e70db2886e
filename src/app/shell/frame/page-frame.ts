/*
 * Puts together the top bar, the two side panels, the main view and the notice for a page that
 * failed to load. The open state of the panels lives in SidePanels, so other components can change
 * it too; while coverPage() holds, the bar and the main view are inert and can't take focus or
 * presses. A failed page shows up in unavailable(): if it is the only page, the main view is
 * hidden and a link to the splash state is offered, otherwise the notice lies above the page that
 * is still shown.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import { SidePanels } from '../../core/layout/side-panels';
import { LoadFailed } from '../../core/loading/load-failed';
import { FailedMoves } from '../moves/failed-moves';
import { Navigation } from '../moves/navigation';
import { SidePanel } from './side-panel';
import { TopBar } from './top-bar';

/** The frame around every page. The states fill its views. */
@Component({
  selector: 'qz-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadFailed, MatButton, SidePanel, TopBar, UIRouterModule],
  template: `
    @if (isSlow()) {
      <div role="progressbar" aria-label="Loading the page"></div>
    }
    <qz-top-bar [inert]="panels.coverPage()" />
    @if (unavailable(); as page) {
      <qz-load-failed what="The page" (again)="openAnew(page)">
        @if (page.isOnlyPage) {
          <a matButton uiSref="splash">Home</a>
        }
      </qz-load-failed>
    }
    <qz-side-panel [(isOpen)]="panels.left" side="left" label="Menu">
      <ui-view name="user-menu" />
      <ui-view name="team-menu" />
    </qz-side-panel>
    <qz-side-panel [(isOpen)]="panels.right" side="right" label="Beside the page">
      <ui-view name="right-side-nav-toolbar" />
      <ui-view name="right-side-nav-content" />
    </qz-side-panel>
    <main [inert]="panels.coverPage()" [hidden]="unavailable()?.isOnlyPage"><ui-view name="main" /></main>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100dvh;
    }

    /* Not Material's bar, which would itself have to be waited for. */
    [role='progressbar'] {
      position: fixed;
      top: 0;
      z-index: 20;
      width: 40vw;
      height: 4px;
      background: var(--mat-sys-tertiary-fixed-dim);
      animation: cross 1.2s ease-in-out infinite;
    }

    @keyframes cross {
      from {
        translate: -40vw;
      }

      to {
        translate: 100vw;
      }
    }

    /* Seen however far down someone is, also above an open panel. */
    qz-load-failed {
      position: sticky;
      top: 72px;
      z-index: 16;
      align-self: center;
      margin: 8px 8px 0;
      padding: 0 16px;
      border-radius: 12px;
      background: var(--mat-sys-error-container);
      color: var(--mat-sys-on-error-container);
      box-shadow: var(--mat-sys-level2);
    }

    /* Its words begin below the text, or end as far from the edge as the text begins. */
    qz-load-failed a {
      margin-inline: -12px;
    }

    main,
    main > ui-view {
      display: flex;
      flex: 1 0 auto;
      flex-direction: column;
      min-width: 0;
    }
  `,
})
export class PageFrame {
  /**
   * Bound two-way to both side panels: a panel that closes itself writes false back here, which
   * the top bar's menu button then starts from.
   */
  protected readonly panels = inject(SidePanels);
  protected readonly isSlow = inject(Navigation).isSlow;
  protected readonly unavailable = inject(FailedMoves).unavailable;

  /** Loads the application again, since the old release can't load a new one's pages. */
  protected openAnew({ address, isOnlyPage }: { address: string; isOnlyPage: boolean }): void {
    // A reload opens whatever address the browser holds. If another page is still shown, the
    // address of the failed one has to be put there first, or the reload would only bring back the
    // old page. pushState loads nothing itself, and it keeps the old page one step back in the
    // history.
    if (!isOnlyPage) history.pushState(null, '', address);
    location.reload();
  }
}
