/*
 * Sends the registration and takes the person onwards. `record` joins what was typed with the
 * known user, `register` sends it and settles the session, and `leave` follows a redirect or goes
 * to the closing page. A visitor is signed in with the typed password, either on leaving or, if
 * the address turns out to be in use, as a way to recover. The parent owns the fields, the
 * subscriptions and the busy flag, so these outlast the form.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  computed,
  inject,
  input,
  model,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import { RawParams, UIRouterModule } from '@uirouter/angular';
import { Observable, catchError, concatMap, map, of } from 'rxjs';
import { Failure } from '../core/failures/failure';
import { OutsideLinks } from '../core/links/outside-links';
import { injectLeadOn } from '../core/navigation/lead-on';
import { injectSettings } from '../core/settings/settings';
import { formTask } from '../core/tasks/task';
import { FailureList } from '../core/telling/failure-list';
import { CurrentUser } from '../identity/current-user';
import { TrainoraConversionProperties } from '../identity/entrance/conversion-properties';
import { UserRegistrationService } from '../identity/entrance/user-registration-service';
import { VaDeLinkService } from '../identity/one-tap-link/va-de-link-service';
import { AuthRequests } from '../identity/session/auth-requests';
import { User } from '../identity/user';
import { Registered, UserProfileService } from '../identity/user-profile-service';
import { Subscription } from '../team/team';
import { AccountFields } from './account-fields';
import { RegistrationFields } from './registration-fields';
import { injectRegistrationParams } from './registration-params';
import { SubscriptionSwitch } from './subscription-switch';

/**
 * Compared with the first line of the failure as a whole. If the service words it differently,
 * neither the password link nor the recovery by signing in takes place.
 */
const EMAIL_IN_USE = 'Email is already in use.';

/**
 * `onwards` is set when signing in has replaced the registration. `leave` takes it as the sign
 * that no second sign-in is needed.
 */
interface Outcome extends Registered {
  /** Where the person was going. They are signed in already. */
  onwards?: RawParams;
}

const isInUse = (failure: Failure | null): boolean => failure?.lines[0] === EMAIL_IN_USE;

/** The form with which a person opens an account, or completes one that someone else has opened for them. */
@Component({
  selector: 'qz-user-registration-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountFields,
    FailureList,
    MatButton,
    MatCheckbox,
    OutsideLinks,
    ReactiveFormsModule,
    SubscriptionSwitch,
    UIRouterModule,
  ],
  template: `
    <form class="stack" [formGroup]="fields()" (ngSubmit)="fields().valid && registration.run()">
      <div>
        <h1>Welcome to Vantreo Zave</h1>
        <p class="hint">Please fill these fields out to verify your new account.</p>
      </div>
      <qz-failure-list [failure]="registration.failure()" />
      <qz-account-fields [fields]="fields()" [isNew]="isNew" />
      @for (subscription of subscriptions(); track subscription.trainora_division.id) {
        <qz-subscription-switch
          [division]="subscription.trainora_division"
          [isOn]="subscription.is_subscribed"
          (isOnChange)="subscribe(subscription, $event)"
        />
      }
      @if (needsAgreement) {
        <div class="agreement">
          <mat-checkbox aria-label="Vantreo Zave User Agreement" formControlName="has_accepted_user_agreement" />
          <a qzOutsideLinks [href]="termsOfService">I agree to the Vantreo Zave User Agreement</a>
        </div>
      }
      @if (emailInUse() && !conversion.isValid()) {
        <a matButton="outlined" uiSref="login" [uiParams]="passwordReset()">Forgot Password</a>
      }
      <button matButton="filled" [disabled]="fields().invalid">
        {{ isNew ? 'Sign me up!' : 'Complete Registration!' }}
      </button>
    </form>
  `,
  styles: `
    p {
      margin: 4px 0 0;
    }

    .agreement {
      display: flex;
      align-items: center;
      margin-left: -11px;
    }
  `,
})
export class UserRegistrationForm {
  readonly fields = input.required<RegistrationFields>();
  readonly subscriptions = model<Subscription[]>([]);
  readonly processing = model(false);

  private readonly profiles = inject(UserProfileService);
  private readonly user = inject(CurrentUser);
  private readonly links = inject(VaDeLinkService);
  private readonly requests = inject(AuthRequests);
  private readonly leadOn = injectLeadOn();
  private readonly params = injectRegistrationParams();
  /**
   * Field initialisers run in order, so `params` has to be declared above this.
   */
  private readonly target = inject(UserRegistrationService).getTargetState(this.params);
  private readonly screen = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly conversion = new TrainoraConversionProperties(this.params);
  /**
   * Read once, when the form is created. Signing in during the registration therefore changes
   * neither the button's text nor the path that `register` and `leave` take.
   */
  protected readonly isNew = !this.user.isSignedIn();
  protected readonly needsAgreement = !this.user.user().has_accepted_user_agreement;
  protected readonly termsOfService = `${injectSettings().publicSiteURL}/terms-of-service`;

  /**
   * This refers to `registration`, which is declared below. That works because a computed signal
   * runs its function when it is first read, not when it is created.
   */
  protected readonly emailInUse = computed(() => isInUse(this.registration.failure()));

  /**
   * After a success the busy flag stays on, as the person is about to leave the page. A failure
   * turns it off so that they can try again.
   */
  protected readonly registration = formTask('Your registration', 'completed', () => this.register(), {
    done: (answer) => void this.leave(answer),
    failed: () => this.processing.set(false),
  });

  constructor() {
    // The inputs exist only after rendering. The hidden address is skipped, so a signed-in person
    // starts at the name and a visitor at the e-mail address.
    afterNextRender(() => this.host.querySelector<HTMLElement>('input:not([hidden])')?.focus());
  }

  protected subscribe(changed: Subscription, is_subscribed: boolean): void {
    // The entry is found by identity and replaced by a copy, so `changed` must be the very object
    // in the current list. The other entries are kept as they are.
    this.subscriptions.update((all) => all.map((one) => (one === changed ? { ...one, is_subscribed } : one)));
  }

  protected passwordReset() {
    const { name, params } = this.target;
    const resetEmail = this.fields().getRawValue().email;
    return { resetEmail, showResetPassword: true, dest: name, destParams: params.json };
  }

  private register(): Observable<Outcome> {
    this.processing.set(true);
    // A redirect counts only if the link service says that it leads on. Otherwise it is dropped
    // here, and the person goes to the closing page like those who got none.
    return this.profiles.finishRegistration(this.record()).pipe(
      map(({ redirect, is_activated }) => (redirect && this.links.leadsOn(redirect) ? { redirect } : { is_activated })),
      concatMap((answer) => {
        // With a redirect the person leaves anyway, and a new person has no session yet whose
        // record could be reloaded.
        if (answer.redirect || this.isNew) return of(answer);
        return this.user.reload().pipe(
          map(() => answer),
          catchError(() => {
            // The registration itself has succeeded, so a failed reload must not be reported as a
            // failure. The record at hand takes over just the activation from the answer.
            this.user.replace({ ...this.user.user(), is_activated: answer.is_activated });
            return of(answer);
          }),
        );
      }),
      catchError((failure: Failure) => this.enterOwnAccount(failure)),
    );
  }

  /** If the answer was lost and the form is sent again, the account is there already. What was typed opens it. */
  private async enterOwnAccount(refusal: Failure): Promise<Outcome> {
    // Failures other than a used address are passed on unchanged, as are those of signed-in people
    // or of a page that is gone. If the sign-in fails too, the person sees the first refusal, not
    // the one about the password.
    if (!isInUse(refusal) || !this.isNew || this.screen.destroyed) throw refusal;
    await this.signIn().catch(() => {
      throw refusal;
    });
    return { onwards: this.onwards() };
  }

  private onwards(): RawParams {
    const { dest, destParams } = this.params;
    // For another application the details are passed on as the text they came in. With `dest`
    // "oauth_authorize" and `destParams` '{"client_id":"x"}' the result is { oAuthClientDetails:
    // '{"client_id":"x"}' }. Without details it falls through to the ordinary target.
    if (dest === 'oauth_authorize' && destParams) return { oAuthClientDetails: destParams };
    return { dest: this.target.name, destParams: this.target.params.json };
  }

  private record(): User & Record<string, unknown> {
    // Later entries win over earlier ones, so typed values replace those of the known user. The
    // address is taken out first because a signed-in person's must stay as the service gave it: a
    // null there would otherwise become the empty string of the field. An empty gender is left out
    // for the same reason.
    const { gender, email, ...typed } = this.fields().getRawValue();
    return {
      ...this.user.user(),
      ...typed,
      ...(this.isNew && { email }),
      ...(gender && { gender }),
      activation_code: this.params.activationCode,
      ...this.onwards(),
      ...(this.subscriptions().length > 0 && { subscriptions: this.subscriptions() }),
    };
  }

  private async leave({ redirect, onwards }: Outcome): Promise<void> {
    const { team_token, pmid } = this.params;
    if (redirect) return this.links.follow(redirect);
    // If that is refused, the next page asks them to sign in.
    if (this.isNew && !onwards) await this.signIn().catch(() => undefined);
    // Replacing the history entry keeps the back button from returning to the completed form.
    // `onwards` is undefined after an ordinary registration, and spreading that adds nothing.
    await this.leadOn('registrationComplete', { team_token, pmid, ...onwards }, { location: 'replace' });
  }

  /**
   * The callers treat a refusal differently: after a registration it is ignored, while in the
   * recovery it brings back the failure of the registration.
   */
  private signIn(): Promise<void> {
    const { email, password } = this.fields().getRawValue();
    return this.requests.loginWithUserNameAndPassword(email, password, false);
  }
}
