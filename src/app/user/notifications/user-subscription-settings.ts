/*
 * Shows a panel for each sport that offers subscriptions, with a switch for each division that can
 * be subscribed to. Activities and the person's subscriptions are read together into one value,
 * `offer`, and everything else is derived from it: the sorted sports for the panels, and a lookup
 * that finds the subscription of a division by its id. Each switch is handed its division, the
 * subscription found, if there is one, and `offer` itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatExpansionModule } from '@angular/material/expansion';
import { forkJoin } from 'rxjs';
import { FormatTimezone } from '../../core/dates/date-pipes';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { inOrder } from '../../core/sports/trainora-activity';
import { TrainoraActivityRepository } from '../../core/sports/trainora-activity-repository';
import { UserTrainoraRepository } from '../../library/user-trainora-repository';
import { AlertSwitch } from './alert-switch';

/** The switches for the weekly e-mails about sports and divisions of the training library. */
@Component({
  selector: 'qz-user-subscription-settings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AlertSwitch, FormatTimezone, Loading, MatExpansionModule],
  template: `
    <section class="card">
      <h2>Weekly Email Alerts</h2>
      <qz-loading [of]="offer" what="Your alerts" />
      @for (sport of sports(); track sport.short_name) {
        <mat-expansion-panel #panel>
          <mat-expansion-panel-header collapsedHeight="auto" expandedHeight="auto">
            <span class="sport">
              <strong [class.expanded]="panel.expanded">{{ sport.name }}</strong>
              @if (sport.season_starts_on) {
                <span class="hint">
                  {{ sport.name === 'Soccer' ? 'Session' : 'Practice' }} Plan Alerts will be sent
                  {{ sport.season_starts_on | qzFormatTimezone: 'UTC' : 'MMM d, yyyy' }} until
                  {{ sport.season_ends_on | qzFormatTimezone: 'UTC' : 'MMM d, yyyy' }}
                </span>
              }
            </span>
          </mat-expansion-panel-header>
          <div class="fields">
            @for (division of sport.divisions; track division.id) {
              <qz-alert-switch
                [sport]="sport.short_name"
                [division]="division"
                [subscription]="subscriptionIndex().get(division.id)"
                [shownIn]="offer"
              />
            }
          </div>
        </mat-expansion-panel>
      }
    </section>
  `,
  styles: `
    section {
      padding-bottom: 8px;
      overflow: hidden;
    }

    h2 {
      margin-bottom: 16px;
    }

    mat-expansion-panel {
      --mat-expansion-container-elevation-shadow: none;
      --mat-expansion-container-shape: 0;
      margin: 0 -16px;
      border-top: 1px solid var(--mat-sys-outline-variant);

      @media (min-width: 960px) {
        margin: 0 -24px;
      }
    }

    @media (max-width: 959px) {
      mat-expansion-panel-header {
        padding-inline: 16px;
      }

      .fields {
        margin-inline: -8px;
      }
    }

    .fields {
      padding-top: 8px;
    }

    .sport {
      display: grid;
      padding: 12px 16px 12px 0;
    }

    .hint {
      font: var(--mat-sys-body-medium);
    }

    .expanded {
      color: var(--mat-sys-tertiary);
    }
  `,
})
export class UserSubscriptionSettings {
  private readonly library = inject(TrainoraActivityRepository);
  private readonly repository = inject(UserTrainoraRepository);

  /**
   * One read covers both lists, so loading and failure are told once for the pair. The empty
   * default lets the signals below compute before an answer is here; they then give no panels.
   */
  protected readonly offer = read({
    // `forkJoin` gives a value only when both requests have completed, and fails as soon as one
    // fails. No division is therefore drawn as unsubscribed just because the subscriptions came
    // later than the activities.
    stream: () =>
      forkJoin({ activities: this.library.getActivities(), subscriptions: this.repository.subscriptions() }),
    defaultValue: { activities: [], subscriptions: [] },
  });
  /**
   * Filtering and spreading make new arrays and objects, so the value held by `offer` keeps its
   * own order and its full list of divisions. A sport marked `has_subscriptions` but without
   * `trainora_divisions` still gets a panel, with an empty list inside.
   */
  protected readonly sports = computed(() =>
    inOrder(this.offer.value().activities.filter((sport) => sport.has_subscriptions)).map((sport) => ({
      ...sport,
      divisions: inOrder(sport.trainora_divisions?.filter((division) => division.has_subscription) ?? []),
    })),
  );
  /**
   * Saves a search through the subscriptions for each switch. A division without a subscription
   * yields undefined. If two subscriptions name the same division, the later one wins, and those
   * without a division share the key undefined.
   */
  protected readonly subscriptionIndex = computed(
    () => new Map(this.offer.value().subscriptions.map((one) => [one.trainora_division?.id, one])),
  );
}
