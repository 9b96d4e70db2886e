/*
 * Lets a person switch the ways in which the service may reach them, and switches all of them off
 * when an unsubscribe link opened the page. Both paths go through one task, which lays the changes
 * over the stored settings while they are being saved, so that a switch moves at once and falls
 * back by itself if the save fails. As there is room for one set of changes, nothing new starts
 * before the last save has ended. A link that comes too early is remembered until then.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import notifications from 'icons/notifications.svg';
import { EMPTY, catchError, finalize, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import { Failure } from '../../core/failures/failure';
import { Icon } from '../../core/icons/icon';
import { LoadFailed } from '../../core/loading/load-failed';
import { injectCurrentParams } from '../../core/navigation/current-state';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { task } from '../../core/tasks/task';
import { CurrentUser } from '../../identity/current-user';
import { NotificationSettings } from '../../identity/user';
import { UserSubscriptionSettings } from './user-subscription-settings';

const EmailResponseActions = { UNSUBSCRIBE: 'yes' } as const;

/**
 * The one list of switches: it gives their order on the page, their labels and the fields to save.
 * The const assertion keeps the field names literal, so they can index the settings.
 */
const kinds = [
  { name: 'Email', field: 'should_receive_email' },
  { name: 'Push', field: 'should_receive_push' },
  { name: 'SMS', field: 'should_receive_sms' },
  { name: 'Marketing', field: 'should_receive_marketing' },
] as const;

type Changes = Partial<NotificationSettings>;

/**
 * Made from the kinds, so a kind that is added there is also switched off by an unsubscribe link.
 */
const silence: Changes = Object.fromEntries(kinds.map(({ field }) => [field, false]));

/** How the service may reach the person. The links in e-mails that unsubscribe lead here and switch everything off. */
@Component({
  selector: 'qz-user-notification-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, LoadFailed, MatSlideToggle, UserSubscriptionSettings],
  host: { class: 'page narrow stack' },
  template: `
    <h1 class="with-icon"><mat-icon [svg]="icons.notifications" />Notification Settings</h1>
    <p class="hint">
      Welcome to your Vantreo Zave Notification Control Panel. You can control how Vantreo Zave communicates with you by
      changing the toggles below.
    </p>
    <section class="card stack">
      <h2>User Notifications</h2>
      @if (currentUser.failed()) {
        <qz-load-failed what="Your settings" (again)="currentUser.load()" />
      } @else {
        @for (kind of kinds; track kind.field) {
          @let isOn = settings()[kind.field] ?? false;
          <mat-slide-toggle
            disabledInteractive
            [aria-label]="kind.name + ' Notifications'"
            [checked]="isOn"
            [disabled]="processing()"
            (change)="flip(kind, $event.checked)"
          >
            {{ kind.name }} Notifications:
            @if (currentUser.isSignedIn()) {
              <strong>{{ isOn ? 'On' : 'Off' }}</strong>
            }
          </mat-slide-toggle>
        }
      }
    </section>
    <qz-user-subscription-settings [hidden]="!settings().should_receive_email" />
  `,
})
export class UserNotificationSettings {
  private readonly analytics = inject(Analytics);
  private readonly leadOn = injectLeadOn();
  protected readonly currentUser = inject(CurrentUser);

  protected readonly icons = { notifications };
  protected readonly kinds = kinds;
  /**
   * Empty unless a save is running. It holds only the fields that change, not all settings.
   */
  private readonly beingSaved = signal<Changes>({});
  /**
   * The later spread wins. With e-mail stored as true and { should_receive_email: false } being
   * saved, the switch is off; once the changes are cleared, the stored value counts again.
   */
  protected readonly settings = computed(() => ({
    ...this.currentUser.user().user_notification_settings,
    ...this.beingSaved(),
  }));

  private readonly saving = task(
    'Your notification settings',
    'updated',
    (changes: Changes, track?: () => void) => this.save(changes, track),
    {
      says: {
        success: 'Your notification settings have been updated.',
        failure: 'Your notification settings could not be updated. Please try again later.',
      },
    },
  );
  /**
   * Locks the switches until the person is known and during a save, because a second save would
   * overwrite the changes of the first in beingSaved.
   */
  protected readonly processing = computed(() => !this.currentUser.isSignedIn() || this.saving.running());

  // A signal, because in the phone app such a link may arrive while this page is open.
  private readonly params = injectCurrentParams();
  private readonly mailstop = computed(() => this.params()['mailstop'] === EmailResponseActions.UNSUBSCRIBE);
  /**
   * Follows the parameter but can be set to false once the link was carried out. A later link
   * works again, as the parameter has been null in between.
   */
  private readonly isSilenceDue = linkedSignal(this.mailstop);

  constructor() {
    effect(() => {
      // Reading both signals makes the effect run again when a save ends or the person signs in,
      // which is how a link that came too early gets its turn.
      if (!this.isSilenceDue() || this.processing()) return;
      // Must come before the save. Otherwise the effect would find the link still due when that
      // save ends, and unsubscribe again.
      this.isSilenceDue.set(false);
      // Untracked, so that signals read while the save starts don't become reasons to run this
      // effect.
      untracked(() => this.unsubscribe());
    });
  }

  protected flip({ name, field }: (typeof kinds)[number], isOn: boolean): void {
    // The analytics call is handed over as a callback, because it may run only after the service
    // has stored the change.
    this.saving.run({ [field]: isOn }, () => void this.analytics.trackUserDidUpdateNotificationSetting(name, isOn));
  }

  private unsubscribe(): void {
    void this.analytics.trackUserDidUnsubscribeNotificationSettingsFromEmail();
    // Passes no callback, as the line above has already reported the unsubscribing.
    this.saving.run(silence);
    // At once, so that a reload or Back doesn't unsubscribe someone who has switched on again.
    void this.leadOn('.', { mailstop: null }, { location: 'replace' });
  }

  /**
   * Shows the changes first and then sends them. Clearing them in finalize covers success, failure
   * and cancellation alike, so no switch is left showing a value that wasn't stored.
   */
  private save(changes: Changes, track?: () => void) {
    this.beingSaved.set(changes);
    return this.currentUser.saveNotificationSettings(changes).pipe(
      tap({ next: () => track?.(), error: ({ kind }: Failure) => kind === 'unclear' && this.reread() }),
      finalize(() => this.beingSaved.set({})),
    );
  }

  /**
   * Errors are swallowed, since the failed save has already been reported and an unhandled one
   * would surface as a second error.
   */
  private reread(): void {
    this.currentUser
      .reload()
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }
}
