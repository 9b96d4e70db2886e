/*
 * Saves the subscription to one division as soon as its toggle is switched. The new state shows at
 * once, is sent, and is then replaced by what the service stored or put back if the request fails.
 * A stored subscription also goes into the read that holds all of them.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { MatSlideToggle } from '@angular/material/slide-toggle';
import { tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import { Failure } from '../../core/failures/failure';
import { Read } from '../../core/loading/read';
import { TrainoraActivity, TrainoraDivision } from '../../core/sports/trainora-activity';
import { task } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { SubscriptionChoice, UserTrainoraRepository } from '../../library/user-trainora-repository';
import { Subscription } from '../../team/team';

/**
 * What the surrounding read holds. Only the subscriptions are changed here; the activities are
 * passed on as they are.
 */
interface Alerts {
  activities: TrainoraActivity[];
  subscriptions: Subscription[];
}

/** One division's weekly e-mail. It saves by itself, beside the others. */
@Component({
  selector: 'qz-alert-switch',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatSlideToggle],
  template: `
    <mat-slide-toggle
      disabledInteractive
      [checked]="record().is_subscribed"
      [disabled]="saving.running()"
      (change)="saving.run($event.checked)"
    >
      {{ division().name }}
    </mat-slide-toggle>
  `,
})
export class AlertSwitch {
  /** The sport's short name. */
  readonly sport = input.required<string>();
  readonly division = input.required<TrainoraDivision>();
  /** Undefined until the person has switched it for the first time. */
  readonly subscription = input<Subscription>();
  /** What holds all subscriptions. It is read again if nobody knows whether this one was stored. */
  readonly shownIn = input.required<Read<Alerts>>();

  private readonly repository = inject(UserTrainoraRepository);
  private readonly analytics = inject(Analytics);
  private readonly toasts = inject(ToastService);

  /**
   * Can be written to, yet starts afresh when the subscription or the division changes, so newly
   * read data replaces the local state. Without a subscription, division 7 starts as {
   * trainora_division: { id: 7 }, is_subscribed: false }.
   */
  protected readonly record = linkedSignal<SubscriptionChoice>(
    () => this.subscription() ?? { trainora_division: { id: this.division().id }, is_subscribed: false },
  );
  protected readonly saving = task(
    (_: boolean) => `The alert for ${this.division().name}`,
    'saved',
    (is_subscribed: boolean) => {
      // Kept as a whole, so that a failure restores the record and not just the flag.
      const before = this.record();
      // The spread sends back every other field that the service delivered, also those unknown to
      // this code.
      this.record.set({ ...before, is_subscribed });
      return this.repository.saveSubscription(this.record()).pipe(
        tap({
          next: (stored) => this.takeOver(stored),
          // The switch goes back after any failure. An unclear one may still have been stored, so
          // only then are all subscriptions read again to find out.
          error: ({ kind }: Failure) => {
            this.record.set(before);
            if (kind === 'unclear') this.shownIn().reload();
          },
        }),
      );
    },
  );

  /**
   * Runs after a successful save only. The toast comes before the check of the names, so it shows
   * even if there is nothing to report to analytics.
   */
  private takeOver(stored: Subscription): void {
    this.record.set(stored);
    // The last one of a division counts.
    this.shownIn().update((alerts) => ({ ...alerts, subscriptions: [...alerts.subscriptions, stored] }));
    this.toasts.toast('Successfully saved subscription');
    const [sport, division] = [this.sport(), stored.trainora_division?.short_name];
    // Both names make up the property, as in "Subscription: soccer u7". Without one of them the
    // key would be misleading.
    if (!sport || !division) return;
    this.analytics.setUserProperties({ [`Subscription: ${sport} ${division}`]: stored.is_subscribed });
  }
}
