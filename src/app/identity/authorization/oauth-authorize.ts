/*
 * Asks whether another application may use the person's account, and goes where the service says
 * after the answer. The request comes from the address: `given` keeps the parameters with a value,
 * `asked` the OAuth fields among them. `client` waits for the sign-in check, then has the service
 * check `asked`. A missing field or a failure ends in a dialog that leads home. Otherwise the
 * buttons send the decision with the same `asked`, or lead visitors to sign-up and log-in with the
 * way back.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, effect, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatButton } from '@angular/material/button';
import { UIRouterGlobals, UIRouterModule } from '@uirouter/angular';
import { from, switchMap } from 'rxjs';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { read } from '../../core/loading/read';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { task } from '../../core/tasks/task';
import { CurrentUser } from '../current-user';
import { Entrance } from '../entrance/entrance';
import { EntranceCard } from '../entrance/entrance-card';
import { Splash } from '../entrance/splash';
import { leaveFor } from '../one-tap-link/leave-for';
import { OAuthClientRepository, OAuthRequest } from './oauth-client-repository';

/**
 * A request is complete only with all five. Other parameters in the address, such as `email`,
 * aren't sent to the service.
 */
const FIELDS = ['client_id', 'response_type', 'redirect_uri', 'state', 'scope'] as const;

/** The page on which people allow or refuse another application the use of their account. */
@Component({
  selector: 'qz-oauth-authorize',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Entrance, EntranceCard, MatButton, Splash, UIRouterModule],
  template: `
    @if (client.failure()) {
      <qz-splash />
    } @else {
      <qz-entrance>
        <qz-entrance-card [busy]="client.isLoading()">
          @if (client.value(); as client) {
            <div>
              <h1>
                @if (client.display_image) {
                  <img [src]="'data:image/png;base64,' + client.display_image" alt="" width="32" height="32" />
                }
                {{ client.client_id }}
              </h1>
              wants to access Vantreo Zave.
            </div>
            @if (!isSignedIn()) {
              <p>Sign up to create a new account or log in with an existing account.</p>
            }
            <p>
              Once you grant access to {{ client.client_id }}, you will be redirected to
              <strong>{{ client.redirect_uri }}</strong>
            </p>
            <p class="hint">
              Keep your Vantreo Zave account secure. {{ client.redirect_uri }} should match the name of the app that
              wants to access Vantreo Zave.
            </p>
            <div class="actions">
              @if (isSignedIn()) {
                <button matButton [disabled]="decision.running()" (click)="decision.run(false)">Deny</button>
                <button matButton="filled" [disabled]="decision.running()" (click)="decision.run(true)">Allow</button>
              } @else {
                <a matButton uiSref="register" [uiParams]="backHere">Sign Up</a>
                <a matButton="filled" uiSref="login" [uiParams]="backHere">Log In</a>
              }
            </div>
          }
        </qz-entrance-card>
      </qz-entrance>
    }
  `,
  styles: `
    h1 {
      display: flex;
      align-items: center;
      gap: 12px;
      margin-bottom: 4px;
    }

    h1,
    p {
      overflow-wrap: anywhere;
    }
  `,
})
export class OAuthAuthorize {
  private readonly clients = inject(OAuthClientRepository);
  private readonly dialogs = inject(ConfirmationModalService);
  private readonly leadOn = injectLeadOn();
  private readonly user = inject(CurrentUser);
  /**
   * Kept for `refuse`, which runs outside an injection context, where `takeUntilDestroyed` can't
   * find a `DestroyRef` by itself.
   */
  private readonly screen = inject(DestroyRef);

  /**
   * Drops parameters without a value, so that `field in this.given` means that the field has one.
   * An address with `state=` thus counts as one without `state`.
   */
  private readonly given = Object.fromEntries(
    Object.entries(inject(UIRouterGlobals).params).filter(([, value]) => value),
  );
  /**
   * Only fields with a value get a key. From an address with just `client_id` and `scope`, this
   * has two keys, and the constructor finds it incomplete.
   */
  private readonly asked: Partial<OAuthRequest> = Object.fromEntries(
    FIELDS.filter((field) => field in this.given).map((field) => [field, this.given[field]]),
  );
  /**
   * Holds `given` and not just `asked`, so that `email` comes back with the person too.
   */
  protected readonly backHere = { dest: 'oauth_authorize', destParams: JSON.stringify(this.given) };

  protected readonly isSignedIn = this.user.isSignedIn;
  /** Read only when it is known whether someone is signed in, so that the right buttons show with it. */
  protected readonly client = read({
    // The answer of `isLoggedIn` isn't used, only awaited. It is false for visitors, and the check
    // goes out for them as well.
    stream: () => from(this.user.isLoggedIn()).pipe(switchMap(() => this.clients.check(this.asked))),
  });

  /** Failures show no message: the person can press again. */
  protected readonly decision = task(
    'Your answer',
    'sent',
    (allow: boolean) => this.clients.decide(allow, this.asked),
    { done: ({ redirect }) => redirect && leaveFor(redirect), tells: () => undefined },
  );

  constructor() {
    const isComplete = FIELDS.every((field) => field in this.asked);
    // Waits until the check has ended, then destroys itself, so that at most one dialog opens.
    // Effects run later than the constructor, so `check` is assigned by then.
    const check = effect(() => {
      if (this.client.isLoading()) return;
      check.destroy();
      const failure = this.client.failure();
      // A missing field goes first: without `scope`, the person reads this text whether the
      // service accepted the request or not.
      if (!isComplete) this.refuse('Required fields are missing.');
      else if (failure) this.refuse(failure.lines.join(' '));
    });
  }

  /**
   * Leads home once the dialog gives its answer. If the page is destroyed before that, the
   * subscription ends with it.
   */
  private refuse(reason: string): void {
    this.dialogs
      .alert('Error', reason, 'Exit')
      .pipe(takeUntilDestroyed(this.screen))
      // Back closes the dialog too, while the page before is still opening. `leadOn` then does nothing.
      .subscribe(() => void this.leadOn('user.home'));
  }
}
