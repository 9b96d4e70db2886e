/*
 * Decides what a person sees when they come to register, and holds the state that outlasts the
 * single views. `decide` runs on creation, after a Facebook sign-in and when someone tries again.
 * It waits for the session, then sends people with an account on, or prefills the fields and picks
 * a view through `show`. Fields, subscriptions and the busy flag are shared with the form, which
 * is created anew whenever its view opens.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { UIRouterGlobals, UIRouterModule } from '@uirouter/angular';
import chevronLeft from 'icons/chevron_left.svg';
import { catchError, firstValueFrom, of } from 'rxjs';
import { Icon } from '../core/icons/icon';
import { LoadFailed } from '../core/loading/load-failed';
import { FailureList } from '../core/telling/failure-list';
import { toldFailure } from '../core/telling/told-failure';
import { CurrentUser } from '../identity/current-user';
import { TrainoraConversionProperties, onwardParams } from '../identity/entrance/conversion-properties';
import { Entrance } from '../identity/entrance/entrance';
import { EntranceCard } from '../identity/entrance/entrance-card';
import { OtherWaysIn } from '../identity/entrance/other-ways-in';
import { UserRegistrationService, readParams } from '../identity/entrance/user-registration-service';
import { UserRegistrationFacebookLoginButton } from '../identity/social/facebook-login-button';
import { UserStatuses } from '../identity/user';
import { Subscription } from '../team/team';
import { TeamRepository } from '../team/team-repository';
import { prefill, registrationFields } from './registration-fields';
import { UserRegistrationForm } from './registration-form';
import { injectRegistrationParams } from './registration-params';

/** The page on which people sign up. People who have an account already go on to where they wanted to go. */
@Component({
  selector: 'qz-user-registration',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Entrance,
    EntranceCard,
    FailureList,
    Icon,
    LoadFailed,
    MatButton,
    MatIconButton,
    OtherWaysIn,
    UIRouterModule,
    UserRegistrationFacebookLoginButton,
    UserRegistrationForm,
  ],
  template: `
    <qz-entrance>
      <qz-entrance-card role="region" aria-label="Registration Modal" [busy]="processing()">
        <qz-failure-list [failure]="failure()" />
        @switch (view()) {
          @case ('unknown') {
            <qz-load-failed what="Your account" (again)="decide()" />
          }
          @case ('choice') {
            <h1 class="visually-hidden">Sign Up</h1>
            <button matButton="filled" (click)="show('form')">Sign up with Email</button>
            <qz-user-registration-facebook-login-button
              (initiated)="processing.set(true)"
              (failed)="failure.tell($event, 'You', 'signed in'); processing.set(false)"
              (successful)="decide()"
            />
          }
          @case ('form') {
            @if (!isOAuth && !purgatory()) {
              <button matIconButton class="back" aria-label="Back" (click)="show('choice')">
                <mat-icon [svg]="icons.chevronLeft" />
              </button>
            }
            <qz-user-registration-form
              [fields]="fields"
              [(subscriptions)]="subscriptions"
              [(processing)]="processing"
            />
          }
        }
        @if (!isOAuth && !purgatory()) {
          <qz-other-ways-in [conversion]="conversion">
            <a matButton uiSref="login" [uiParams]="onwards">Login to Vantreo Zave</a>
          </qz-other-ways-in>
        }
      </qz-entrance-card>
    </qz-entrance>
  `,
  styles: `
    .back {
      margin: -16px 0 -16px -16px;
    }
  `,
})
export class UserRegistration {
  private readonly user = inject(CurrentUser);
  private readonly teams = inject(TeamRepository);
  private readonly registration = inject(UserRegistrationService);
  private readonly screen = inject(DestroyRef);
  private readonly globals = inject(UIRouterGlobals);
  private readonly params = injectRegistrationParams();
  /**
   * `params` has to be set before this, and this before `onwards`, as the initialisers run from
   * top to bottom.
   */
  private readonly target = this.registration.getTargetState(this.params);

  protected readonly icons = { chevronLeft };
  protected readonly isOAuth = this.params.dest === 'oauth_authorize';
  protected readonly conversion = new TrainoraConversionProperties(this.params);
  protected readonly onwards = onwardParams(this.conversion, this.target);

  /**
   * Kept here and not in the form, so that someone who goes back to the choice and returns finds
   * what they typed.
   */
  protected readonly fields = registrationFields();
  /**
   * Undefined until the first decision has been made. None of the views matches then, so the card
   * shows its busy state without offering anything too early.
   */
  protected readonly view = signal<'choice' | 'form' | 'unknown' | undefined>(undefined);
  protected readonly processing = signal(true);
  /** Someone is signed in, but must still complete their account, or their record could not be loaded. */
  protected readonly purgatory = signal(false);
  protected readonly subscriptions = signal<Subscription[]>([]);
  protected readonly failure = toldFailure();

  constructor() {
    void this.decide();
  }

  /**
   * Ends the waiting in each case where the person stays on this page. It also removes an earlier
   * failure, which would make no sense above another view.
   */
  protected show(view: 'choice' | 'form' | 'unknown'): void {
    this.failure.clear();
    this.view.set(view);
    this.processing.set(false);
  }

  protected async decide(): Promise<void> {
    this.processing.set(true);
    const isLoggedIn = await this.user.isLoggedIn();
    // The person may have moved on during the wait. Without this check, a late answer could pull
    // them away from the page they have chosen since.
    if (this.hasLeft()) return;
    const user = this.user.user();
    // The busy flag stays on here, as the page is about to be replaced. A signed-in person whose
    // status is NEW stays to complete the account.
    if (isLoggedIn && user.status !== UserStatuses.NEW) return this.registration.goTo(this.target);
    // Set before the failure is looked at, so that the way back and the other ways in are hidden
    // in the view "unknown" too.
    this.purgatory.set(!this.user.isVisitor());
    if (this.user.failed()) return this.show('unknown');
    if (isLoggedIn) {
      // The address comes from the service and can't be changed here, so it isn't checked.
      this.fields.controls.email.clearValidators();
      // Clearing the validators doesn't change the control's status by itself. Setting the value
      // of the still empty field does, so the prefilling has to come second.
      prefill(this.fields, user);
      this.subscriptions.set(await this.teamSubscriptions());
    } else {
      prefill(this.fields, this.isOAuth ? readParams(this.params.destParams) : this.params);
    }
    // The choice is for visitors who come on their own. Signed-in people, visitors sent by another
    // application and those with a valid conversion have no use for it and start with the form.
    this.show(isLoggedIn || this.isOAuth || this.conversion.isValid() ? 'form' : 'choice');
  }

  private hasLeft(): boolean {
    const { transition } = this.globals;
    // The router has a transition only while a move is under way. None, or one to "register"
    // itself, means that the person is still here, while one to "login" means that they are
    // leaving even though the page still exists.
    return this.screen.destroyed || Boolean(transition && transition.to().name !== 'register');
  }

  /** For members only, as the service refuses visitors. If it fails, people can still register. */
  private async teamSubscriptions(): Promise<Subscription[]> {
    const { team_token } = this.params;
    if (!team_token) return [];
    const order = ({ trainora_division }: Subscription) => trainora_division.order_number;
    const found = this.teams.getSubscriptionsForTeam(team_token).pipe(catchError(() => of([])));
    // `toSorted` returns a new array and leaves the answer as it is. Divisions with the order
    // numbers 3, 1 and 2 come out as 1, 2 and 3, and a failed request gives an empty list, for
    // which the form draws no switches.
    return (await firstValueFrom(found)).toSorted((one, other) => order(one) - order(other));
  }
}
