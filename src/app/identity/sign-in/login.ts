/*
 * Signs people in by password or Facebook and sends them on to where the link wanted them. The
 * route's parameters are read once, at construction, and settle the target, the address filled in
 * and whether other ways in are offered. Both ways of signing in end in `leave` and report
 * failures to the same list, `signIn.failure`. The form for a new password takes the place of the
 * sign-in when the link asks for it, when the person does, or after repeated refusals.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { StateService, UIRouterGlobals, UIRouterModule } from '@uirouter/angular';
import * as AnalyticsEvents from '../../core/analytics/account-events';
import { Analytics } from '../../core/analytics/analytics';
import { formTask } from '../../core/tasks/task';
import { FailureList } from '../../core/telling/failure-list';
import { TrainoraConversionProperties, onwardParams } from '../entrance/conversion-properties';
import { Entrance } from '../entrance/entrance';
import { EntranceCard } from '../entrance/entrance-card';
import { OtherWaysIn } from '../entrance/other-ways-in';
import { UserRegistrationService, readParams } from '../entrance/user-registration-service';
import { AuthRequests } from '../session/auth-requests';
import { UserRegistrationFacebookLoginButton } from '../social/facebook-login-button';
import { openingMessage } from './opening-message';
import { PasswordReset } from './password-reset';
import { ResetRequest } from './reset-request';
import { SignInForm, signInFields } from './sign-in-form';

/**
 * Only a cast stands behind these types. The values come from a link, so the code converts them
 * where the type matters.
 */
interface LoginParams {
  invalid_confirmation_token?: string;
  godont?: string;
  email?: string;
  name?: string;
  key?: string;
  dest?: string;
  destParams?: string;
  resetEmail?: string;
  showResetPassword?: boolean;
}

/** After so many refusals, the page offers a new password. */
const ATTEMPTS = 3;

@Component({
  selector: 'qz-login',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Entrance,
    FailureList,
    MatButton,
    EntranceCard,
    OtherWaysIn,
    PasswordReset,
    SignInForm,
    UIRouterModule,
    UserRegistrationFacebookLoginButton,
  ],
  template: `
    <qz-entrance>
      <qz-entrance-card [busy]="busy()">
        @if (showResetPassword()) {
          <qz-password-reset [request]="reset" (remembered)="showResetPassword.set(false)" />
        } @else {
          <h1 class="visually-hidden">Log In</h1>
          <qz-failure-list [failure]="signIn.failure()" />
          <qz-sign-in-form [form]="form" (signIn)="signIn.run()" (forgotten)="offerReset()" />
          @if (!isOAuth) {
            <qz-user-registration-facebook-login-button
              (initiated)="social.set(true)"
              (failed)="signIn.failure.tell($event, 'You', 'signed in'); social.set(false)"
              (successful)="leave($event)"
            />
            <qz-other-ways-in [conversion]="conversion">
              <a matButton uiSref="register" [uiParams]="onwards">Create New Account</a>
            </qz-other-ways-in>
          }
        }
      </qz-entrance-card>
    </qz-entrance>
  `,
})
export class Login {
  private readonly registration = inject(UserRegistrationService);
  private readonly requests = inject(AuthRequests);
  private readonly analytics = inject(Analytics);
  private readonly states = inject(StateService);
  /**
   * Stands before the fields that use it, as fields are set in the order in which they are
   * written.
   */
  private readonly params = inject(UIRouterGlobals).params as LoginParams;

  protected readonly isOAuth = this.params.dest === 'oauth_authorize';
  protected readonly conversion = new TrainoraConversionProperties(this.params);
  /**
   * The same target serves the sign-in itself and, through `onwards`, the registration, so nobody
   * loses the way by changing between them.
   */
  private readonly target = this.registration.getTargetState(this.params);
  protected readonly onwards = onwardParams(this.conversion, this.target);

  /**
   * On behalf of another application the address is inside `destParams`, otherwise among the
   * page's own parameters. A missing one becomes an empty field instead of the text 'null'.
   */
  protected readonly form = signInFields(
    String((this.isOAuth ? readParams(this.params.destParams) : this.params)['email'] ?? ''),
  );

  /**
   * Set when the Facebook sign-in begins and taken back only when it fails. After a success
   * `leaving` is set as well.
   */
  protected readonly social = signal(false);
  /**
   * Is not set back, so the card stays busy until the next page replaces it and nobody can sign in
   * twice.
   */
  private readonly leaving = signal(false);
  /**
   * May name `signIn`, which is created further down, because a computed value is first worked out
   * when it is read.
   */
  protected readonly busy = computed(() => this.signIn.running() || this.social() || this.leaving());
  private attempts = 0;

  protected readonly showResetPassword = signal(Boolean(this.params.showResetPassword));
  protected readonly reset = new ResetRequest();

  /**
   * Only answers of the kind 'refused' count towards the offer of a new password. A lost
   * connection does not suggest a forgotten one.
   */
  protected readonly signIn = formTask(
    'You',
    'signed in',
    () => {
      const { email, password, rememberMe } = this.form.getRawValue();
      return this.requests.loginWithUserNameAndPassword(email, password, rememberMe);
    },
    { done: () => this.reportAndLeave(), failed: ({ kind }) => kind === 'refused' && this.countRefusal() },
  );

  constructor() {
    this.reset.email.setValue(this.params.resetEmail ?? '');
    // Uses the list of the sign-in task, so a message from the link appears where a failed attempt
    // would be told.
    this.signIn.failure.show(openingMessage(this.params));
  }

  protected offerReset(): void {
    const { email } = this.form.getRawValue();
    // An empty field leaves the address alone that came with the link or was typed before.
    if (email) this.reset.email.setValue(email);
    this.showResetPassword.set(true);
  }

  /**
   * A newly created user goes on to registration with the same destination, anybody else straight
   * to the target.
   */
  protected leave(isNewUser = false): void {
    this.leaving.set(true);
    if (isNewUser) this.states.go('register', this.onwards);
    else this.registration.goTo(this.target);
  }

  private reportAndLeave(): void {
    const { email } = this.form.getRawValue();
    this.analytics.setForUserAtLogin(email);
    this.analytics.record(AnalyticsEvents.userLoggedIn, { email, spa: true, oauth: true });
    this.leave();
  }

  /**
   * The count is not set back. After the third refusal has opened the offer and the person has
   * returned, a fourth opens it at once.
   */
  private countRefusal(): void {
    this.attempts++;
    if (this.attempts >= ATTEMPTS) this.offerReset();
  }
}
