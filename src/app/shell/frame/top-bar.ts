/*
 * Shows the menu button, the logo that leads home, and the views for the navigation and the
 * notification banner. The button only flips a signal in SidePanels, and PageFrame binds that
 * signal to the left panel. Whether the bar is seen follows from the current state alone. The host
 * has display: contents, so that the header sticks within the whole frame and not just within this
 * element; that would override the browser's own rule for hidden elements, so the styles have to
 * hide the host explicitly.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import menu from 'icons/menu.svg';
import { Icon } from '../../core/icons/icon';
import { SidePanels } from '../../core/layout/side-panels';
import { injectCurrentState } from '../../core/navigation/current-state';
import { UserRegistrationInvalidTargetStates } from '../../core/navigation/invalid-target-states';
import { injectThemePicture } from '../../core/settings/theme-picture';

/** The bar above every page, except those for signing in, signing up and signing out. */
@Component({
  selector: 'qz-top-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatIconButton, UIRouterModule],
  host: { '[hidden]': 'hideTopBar()' },
  template: `
    <header>
      <button matIconButton type="button" aria-label="Open Menu" (click)="toggleLeftMenu()">
        <mat-icon [svg]="icons.menu" />
      </button>
      <a uiSref="user.home" [uiOptions]="{ reload: true }">
        <img [src]="logo" alt="Vantreo Logo" width="200" height="24" />
      </a>
      <ui-view name="top-navbar" />
    </header>
    <ui-view name="notification-banner" />
  `,
  styles: `
    /* The bar stays in view; the banner below it scrolls away with the page. */
    :host {
      display: contents;

      &[hidden] {
        display: none;
      }

      @media print {
        display: none;
      }
    }

    header {
      --mat-icon-button-icon-color: currentColor;
      --mat-icon-button-state-layer-color: #fff;
      --mat-focus-indicator-border-color: currentColor;
      position: sticky;
      top: 0;
      z-index: 10;
      display: flex;
      align-items: center;
      gap: 8px;
      box-sizing: border-box;
      height: var(--qz-top-bar);
      padding: 0 8px;
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);
    }

    a {
      display: flex;
      padding: 12px 8px;
      border-radius: 8px;
      color: inherit;
      /* The logo's white letters would be lost on any other colour. */
      background: var(--mat-sys-primary);
      forced-color-adjust: none;

      &:focus-visible {
        outline: 2px solid currentColor;
        outline-offset: -2px;
      }
    }

    ui-view[name='top-navbar'] {
      min-width: 0;
      margin-left: auto;
    }
  `,
})
export class TopBar {
  private readonly panels = inject(SidePanels);
  private readonly currentState = injectCurrentState();
  protected readonly icons = { menu };
  protected readonly logo = injectThemePicture('vantreo_logo.svg');

  /**
   * Hides the bar, together with the banner below it, while there is no current state and in the
   * states of the list. The state registrationComplete is the exception: for it the second half of
   * the condition is false, so the bar is shown whether or not the list holds it.
   */
  protected readonly hideTopBar = computed(() => {
    const state = this.currentState();
    return !state || (UserRegistrationInvalidTargetStates.includes(state) && state !== 'registrationComplete');
  });

  /**
   * Turns the current value round, so a second press closes the panel again, even if it was opened
   * from elsewhere.
   */
  protected toggleLeftMenu(): void {
    this.panels.left.update((isOpen) => !isOpen);
  }
}
