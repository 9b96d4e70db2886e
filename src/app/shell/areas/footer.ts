/*
 * Shows the logo and the service's links below a page, for users who are signed in and on pages
 * that leave room for them. One computed flag joins the answer about the sign-in, which arrives
 * later, with the router's current state. The footer therefore comes and goes as the user moves
 * about, without being told to.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { OutsideLinks } from '../../core/links/outside-links';
import { injectCurrentState } from '../../core/navigation/current-state';
import { injectSettings } from '../../core/settings/settings';
import { injectThemePicture } from '../../core/settings/theme-picture';
import { CurrentUser } from '../../identity/current-user';

/** These pages need the whole height. */
const WITHOUT_FOOTER = ['user.vivev', 'team.dashboard', 'team.events.show'];
/** These open beside the event's page, which stays as it is. */
const BESIDE_EVENT = 'attachTrainoraContent';

@Component({
  selector: 'qz-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, OutsideLinks],
  template: `
    @if (showFooter()) {
      <footer>
        <img class="wide" [src]="logo" alt="Vantreo Logo" width="200" height="24" />
        <nav qzOutsideLinks aria-label="About the service">
          <a matButton class="wide" [href]="settings.blogURL">Blog</a>
          <a matButton class="wide" [href]="settings.helpCentreURL">Support</a>
          <a matButton [href]="settings.publicSiteURL + '/terms-of-service'">Terms</a>
          <a matButton [href]="settings.publicSiteURL + '/privacy-policy'">Privacy</a>
        </nav>
      </footer>
    }
  `,
  styles: `
    footer {
      --mat-button-text-label-text-color: currentColor;
      display: flex;
      align-items: center;
      justify-content: space-between;
      max-width: 1152px;
      margin: 0 16px;
      padding: 8px 0;
      border-top: 1px solid var(--mat-sys-outline-variant);
      color: var(--mat-sys-on-surface-variant);

      @media (max-width: 599px) {
        justify-content: center;
      }

      @media (min-width: 960px) {
        margin: 0 max(24px, calc(50% - 576px));
      }

      @media print {
        display: none;
      }
    }

    nav {
      @media (min-width: 600px) {
        margin-right: -12px;
      }
    }

    .wide {
      @media (max-width: 599px) {
        display: none;
      }
    }
  `,
})
export class Footer {
  protected readonly settings = injectSettings();
  protected readonly logo = injectThemePicture('vantreo_logo_blue.svg');

  /**
   * Stays false until the check in the constructor has answered, so a visitor who isn't signed in
   * doesn't see the footer flash up.
   */
  private readonly isAuthenticated = signal(false);
  private readonly currentState = injectCurrentState();
  /**
   * `WITHOUT_FOOTER` is compared by whole names, `BESIDE_EVENT` by how the name begins. So
   * `team.events.show` has no footer and `team.events.print` has one, while each state that starts
   * with `attachTrainoraContent` goes without.
   */
  protected readonly showFooter = computed(
    () =>
      this.isAuthenticated() &&
      !WITHOUT_FOOTER.includes(this.currentState()) &&
      !this.currentState().startsWith(BESIDE_EVENT),
  );

  /**
   * The question is asked once, when the footer is created. `inject` has to run here and not
   * inside `then`, where there is no injection context any more. A constructor can't wait for a
   * promise, so the answer goes into the signal, and that updates the template.
   */
  constructor() {
    void inject(CurrentUser)
      .isAuthenticated()
      .then((isAuthenticated) => this.isAuthenticated.set(isAuthenticated));
  }
}
