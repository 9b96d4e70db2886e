/*
 * Takes a person from the press of the button to a finished sign-in with Facebook. A press emits
 * `initiated` and runs the task, which gets a token from `FacebookService`, hands it to
 * `AuthRequests` and then asks `CurrentUser` whether somebody is signed in. The result leaves
 * through `successful` or `failed`.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterGlobals } from '@uirouter/angular';
import * as AnalyticsEvents from '../../core/analytics/account-events';
import { Analytics } from '../../core/analytics/analytics';
import { Failure, refusal } from '../../core/failures/failure';
import { task } from '../../core/tasks/task';
import { CurrentUser } from '../current-user';
import { AuthRequests } from '../session/auth-requests';
import { UserStatuses } from '../user';
import { FacebookService } from './facebook-service';

/** Signs people in, or up, with their account at the social network, and tells the page around it how that went. */
@Component({
  selector: 'qz-user-registration-facebook-login-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton],
  host: { class: 'stack' },
  template: `
    <p>or</p>
    <button matButton="outlined" type="button" (click)="start()">{{ verb }} with Facebook</button>
  `,
  styles: `
    p {
      text-align: center;
    }
  `,
})
export class UserRegistrationFacebookLoginButton {
  readonly initiated = output();
  readonly failed = output<Failure>();
  /** Says whether the person is new here. */
  readonly successful = output<boolean>();

  private readonly facebook = inject(FacebookService);
  private readonly requests = inject(AuthRequests);
  private readonly user = inject(CurrentUser);
  private readonly analytics = inject(Analytics);
  protected readonly verb = inject(UIRouterGlobals).current.name === 'register' ? 'Sign up' : 'Login';

  constructor() {
    this.facebook.prepare();
  }

  /**
   * The failure that goes out has one fixed text, so the reason thrown in `exchange` doesn't reach
   * the page.
   */
  protected readonly signIn = task('You', 'signed in', () => this.exchange(), {
    done: (isNewUser) => this.successful.emit(isNewUser),
    tells: () => this.failed.emit(refusal('Could not complete Facebook Login. Sorry.')),
  });

  protected start(): void {
    // This comes first, so that the page hears of the start before any outcome.
    this.initiated.emit();
    this.signIn.run();
  }

  private async exchange(): Promise<boolean> {
    // The token is awaited first: if the person closes the window, no request goes out.
    await this.requests.loginWithFacebookAccessToken(await this.facebook.login(), true);
    // A request that succeeded isn't enough; without a signed-in person the task fails too.
    if (!(await this.user.isLoggedIn())) throw undefined;
    const { status, email } = this.user.user();
    const isNewUser = status === UserStatuses.NEW;
    // Status 2 gives true and records nothing here; status 1 records the login and gives false.
    if (!isNewUser) this.analytics.record(AnalyticsEvents.loggedInWithFacebook, { email, spa: true, oauth: true });
    return isNewUser;
  }
}
