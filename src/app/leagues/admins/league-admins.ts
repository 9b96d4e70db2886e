/*
 * Lists the administrators of the open league and lets the signed-in person give up their own
 * access. The league comes from the shared `LeagueStore`, and both the list and the removal wait
 * for it before they send a request. A removal passes through a confirmation, then the delete
 * request, then tracking and navigation away from the league. The row's button appears only where
 * the row's `user_id` matches the current user's id, and it is disabled while a removal runs.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import remove from 'icons/delete.svg';
import { Observable, switchMap, tap } from 'rxjs';
import { FormatDateTime } from '../../core/dates/date-pipes';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { FOR_GOOD } from '../../core/navigation/back-steps';
import { task } from '../../core/tasks/task';
import { CurrentUser } from '../../identity/current-user';
import { League } from '../league';
import { LeagueAnalyticsService } from '../league-analytics-service';
import { LeagueStore } from '../league-store';
import { LeagueAdmin, LeagueAdminRepository } from './league-admin-repository';

/** A league's administrators. People can remove only themselves. */
@Component({
  selector: 'qz-league-admins',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatDateTime, Icon, Loading, MatIconButton],
  template: `
    <qz-loading what="The league admins" [of]="admins" [isEmpty]="admins.value().length === 0">
      There are no league admins.
    </qz-loading>
    @if (admins.value().length > 0) {
      <table class="table" aria-label="League Admins">
        <thead>
          <tr>
            <th>Name</th>
            <th>Date Approved</th>
            <th class="number">Actions</th>
          </tr>
        </thead>
        <tbody>
          @for (admin of admins.value(); track admin.id) {
            <tr>
              <th scope="row">{{ admin.user_name }}</th>
              <td>{{ admin.created_at | qzFormatDateTime: 'MMMM d, yyyy' }}</td>
              <td class="number tight">
                @if (user.isSignedIn() && admin.user_id === user.user().id) {
                  <button
                    matIconButton
                    type="button"
                    aria-label="Delete"
                    disabledInteractive
                    [disabled]="removal.running()"
                    (click)="removal.run(admin)"
                  >
                    <mat-icon [svg]="icons.remove" />
                  </button>
                }
              </td>
            </tr>
          }
        </tbody>
      </table>
    }
  `,
  styleUrl: '../named-rows.scss',
})
export class LeagueAdmins {
  private readonly store = inject(LeagueStore);
  /**
   * Replays the league to each subscriber, so the list and the removal share one league request.
   * If the league can't be loaded it completes empty, and nothing chained behind it with
   * `switchMap` runs.
   */
  private readonly league = this.store.loaded;
  private readonly repository = inject(LeagueAdminRepository);
  private readonly confirmations = inject(ConfirmationModalService);
  private readonly analytics = inject(LeagueAnalyticsService);

  protected readonly user = inject(CurrentUser);
  protected readonly icons = { remove };
  /**
   * The request needs the league's `id`, so it starts once the league has arrived. For a league
   * with id 7 it reads `/api/v1/leagues/7/admins`.
   */
  protected readonly admins = readList(() =>
    this.league.pipe(switchMap((league) => this.repository.getAdminsForLeague(league))),
  );
  /**
   * Runs with the admin of the clicked row. The delete request is built inside `switchMap`, so
   * nothing is sent until the confirmation and the league have both emitted.
   */
  protected readonly removal = task(
    'Your league access',
    'removed',
    (admin: LeagueAdmin) => this.confirmedLeague().pipe(switchMap((league) => this.remove(league, admin))),
    {
      says: {
        success: 'You have successfully removed yourself as a league administrator.',
        failure: 'There was an error while removing your privileges, please try again later.',
      },
    },
  );

  /**
   * Turns the answer to the dialog into the league to act on. The league is subscribed to after
   * the confirmation emits, and the store's replay then supplies it without another request.
   */
  private confirmedLeague(): Observable<League> {
    return this.confirmations
      .openConfirmation(
        'Remove League Access',
        'Are you sure you want to remove yourself as a League Administrator? This removes your league scheduling privileges.',
        'Yes, Delete',
        'Cancel',
      )
      .pipe(switchMap(() => this.league));
  }

  /**
   * Tracking and navigation sit in `tap`, so they follow a successful response. A failed delete
   * skips both and passes its error on to the task, leaving the person on this page.
   */
  private remove(league: League, admin: LeagueAdmin): Observable<void> {
    return this.repository.delete(league, admin).pipe(
      tap(() => {
        this.analytics.trackDeletedAdmin(league, admin);
        // Goes through the store's `leadOn`, which moves on only if the person is still on one of
        // the league's pages; someone who has already left is not pulled away.
        void this.store.leadOn('user.home', {}, FOR_GOOD);
      }),
    );
  }
}
