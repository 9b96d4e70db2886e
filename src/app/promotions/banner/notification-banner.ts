/*
 * Shows a plea to verify the account or else the banner that `NotificationBannerService` picks. An
 * effect picks anew when the invoices change or the loading state does, and `currentNotification`
 * carries the pick to the template. Closing a banner, by its button or because nothing is owed any
 * more, is recorded in the service before the next pick, so the same banner can't be picked again.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { StateService } from '@uirouter/angular';
import close from 'icons/close.svg';
import { Icon } from '../../core/icons/icon';
import { injectCurrentState } from '../../core/navigation/current-state';
import { CurrentUser } from '../../identity/current-user';
import { SendUserVerificationEmailButton } from '../../identity/verification/send-verification-email-button';
import { UserFeesBanner } from '../../payments/own/user-fees-banner';
import { UserFeesDataService } from '../../payments/user-fees-data-service';
import { UserTeams } from '../../team/user-teams';
import { ContestBanner } from '../contest/contest-banner';
import { BannerName, BannerNotifications, NotificationBannerService } from './notification-banner-service';

/** The line below the top bar, with the most important thing that the signed-in person should know. */
@Component({
  selector: 'qz-notification-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContestBanner, Icon, MatIconButton, SendUserVerificationEmailButton, UserFeesBanner],
  template: `
    @if (isUnverified()) {
      <aside class="unverified" aria-label="Notice">
        <span class="wide-only">
          <strong>Uh oh!</strong> {{ user().email }} isn't verified! Vantreo Zave won't work until you're verified.
        </span>
        <span class="narrow-only">Please verify your account.</span>
        <qz-send-user-verification-email-button />
      </aside>
    }
    @if (isUnverified() || hasNotification()) {
      <aside aria-label="Notice" [class]="currentNotification()" [hidden]="isUnverified()">
        @defer (on idle) {
          <qz-contest-banner [hidden]="currentNotification() !== BannerNotifications.CONTEST" />
        } @error {}
        @if (!isUnverified() && currentNotification() === BannerNotifications.USER_FEES) {
          <qz-user-fees-banner [invoices]="invoices.value()" />
        }
        <button matIconButton type="button" aria-label="Close" (click)="closeNotification()">
          <mat-icon [svg]="icons.close" />
        </button>
      </aside>
    }
  `,
  styleUrl: './notification-banner.scss',
})
export class NotificationBanner {
  private readonly service = inject(NotificationBannerService);
  private readonly currentUser = inject(CurrentUser);
  private readonly teams = inject(UserTeams).list;
  private readonly states = inject(StateService);
  private readonly currentState = injectCurrentState();
  protected readonly invoices = inject(UserFeesDataService).invoices;
  protected readonly user = this.currentUser.user;
  protected readonly icons = { close };
  /**
   * The template can only reach members of the class, so the constant is repeated here.
   */
  protected readonly BannerNotifications = BannerNotifications;

  /**
   * Written only by `choose`. Undefined if no banner is due or those that are due have been
   * closed.
   */
  protected readonly currentNotification = signal<BannerName | undefined>(undefined);
  /**
   * The check for a signed-in person keeps the plea away from visitors, whatever their
   * `is_activated` says.
   */
  protected readonly isUnverified = computed(() => this.currentUser.isSignedIn() && !this.user().is_activated);
  /** The library's pages also work if the teams can't be loaded. */
  private readonly isInLibrary = computed(() => this.currentState() && this.states.includes('trainora'));
  /**
   * False after a sign-out, even if a banner is still picked. If the teams fail to load, banners
   * show in the library's states only.
   */
  private readonly hasLoaded = computed(
    () => this.currentUser.isSignedIn() && (this.teams.isKnown() || (this.teams.failure() && this.isInLibrary())),
  );
  protected readonly hasNotification = computed(() => this.hasLoaded() && this.currentNotification() !== undefined);

  constructor() {
    effect(() => {
      // `isKnown`, because the list is also empty when it isn't loaded, as after a sign-out.
      const owesNothing = this.invoices.value().length === 0 && this.invoices.isKnown();
      // Read just to make the effect depend on it. `choose` reads the teams untracked, so without
      // this line their arrival would not lead to a new pick.
      this.hasLoaded(); // The teams have a say as well.
      // The code inside both reads and sets `currentNotification`. If that read were tracked, the
      // effect would run again because of its own change.
      untracked(() => {
        // With one invoice the pick is USER_FEES. Once it is paid, the list is empty and known, so
        // the banner is recorded as closed, and a later debt doesn't bring it back in this
        // session. If nothing was owed from the start, USER_FEES was never picked, and nothing is
        // closed.
        if (this.currentNotification() === BannerNotifications.USER_FEES && owesNothing) this.closeNotification();
        else this.choose();
      });
    });
  }

  protected closeNotification(): void {
    // Must be read before `choose` puts the next pick in its place.
    const name = this.currentNotification();
    if (name) this.service.closeNotification(name);
    this.choose();
  }

  private choose(): void {
    this.currentNotification.set(this.service.getNextNotification(this.teams.value(), this.invoices.value()));
  }
}
