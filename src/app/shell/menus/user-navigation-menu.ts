/*
 * Chooses between four faces of the menu by the state of the account. The order of the checks
 * matters: loading and failure come before the last branch, so that someone whose account is
 * merely slow or couldn't be read isn't taken for a visitor and asked to log in. After a failure,
 * the person can load the account again or log out. Creating the menu also starts the survey
 * service.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import exitToApp from 'icons/exit_to_app.svg';
import forward from 'icons/forward.svg';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { CurrentUser } from '../../identity/current-user';
import { SurveyService } from '../../promotions/survey/survey-service';
import { CurrentPlace } from './current-place';
import { UserPlaces } from './user-places';
import { UserProfileOptions } from './user-profile-options';

/** The upper part of the side menu: the sign-in for visitors, and the person's own pages for everyone else. */
@Component({
  selector: 'qz-user-navigation-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, CurrentPlace, Icon, MatButton, UIRouterModule, UserPlaces, UserProfileOptions],
  template: `
    @if (user.isSignedIn()) {
      <qz-user-profile-options />
      <qz-user-places />
    } @else if (user.isLoading()) {
      <qz-busy label="Loading your account" />
    } @else if (user.failed()) {
      <div class="failed" role="alert">
        <p>Your account could not be loaded.</p>
        <button matButton type="button" (click)="user.load()">Try again</button>
        <button matButton type="button" uiSref="logout">Logout</button>
      </div>
    } @else {
      <ul>
        <li>
          <a uiSref="login" qzCurrentPlace><mat-icon [svg]="icons.exitToApp" /><span class="text">Log In</span></a>
        </li>
        <li>
          <a uiSref="register" qzCurrentPlace><mat-icon [svg]="icons.forward" /><span class="text">Register</span></a>
        </li>
      </ul>
    }
  `,
  styleUrl: './side-menu.scss',
  styles: `
    qz-busy {
      display: flex;
      justify-content: center;
      margin-block: 32px;
    }

    .failed {
      padding: 16px;
    }
  `,
})
export class UserNavigationMenu {
  /**
   * Imported names can't be reached from a template, so the icons are handed over as a field.
   */
  protected readonly icons = { exitToApp, forward };
  protected readonly user = inject(CurrentUser);

  constructor() {
    // Not waited for: the menu is drawn at once, whatever the survey is doing.
    void inject(SurveyService).initCurrentSurvey();
  }
}
