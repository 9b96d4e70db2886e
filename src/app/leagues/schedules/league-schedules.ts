/*
 * Lists the schedules of the loaded league in a table, where a row links to the schedule's
 * dashboard and offers to delete it. The league goes into the request for its schedules, and the
 * answer is held in a single list that the loading element, the table and the deletion share. The
 * deletion's callback takes a row out of that list, so the table follows without a new request.
 * With an empty list the table is left out, and the loading element is told so and holds a text
 * with a link to the upload.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import remove from 'icons/delete.svg';
import pageview from 'icons/pageview.svg';
import { switchMap } from 'rxjs';
import { FormatDateTime } from '../../core/dates/date-pipes';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { LeagueStore } from '../league-store';
import { LeagueScheduleRepository } from './league-schedule-repository';
import { scheduleDeletion } from './schedule-deletion';

@Component({
  selector: 'qz-league-schedules',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatDateTime, Icon, Loading, MatIconButton, UIRouterModule],
  template: `
    <qz-loading what="The schedules" [of]="schedules" [isEmpty]="schedules.value().length === 0">
      No schedules have been uploaded. <a title="Upload Schedule" uiSref="league.uploadSchedule">Click here</a> to start
      an upload.
    </qz-loading>
    @if (schedules.value().length > 0) {
      <table class="table" aria-label="League Schedules">
        <thead>
          <tr>
            <th>Schedule</th>
            <th>Upload Date</th>
            <th class="number">Actions</th>
          </tr>
        </thead>
        <tbody>
          @for (schedule of schedules.value(); track schedule.serialized_name) {
            <tr>
              <th scope="row">{{ schedule.name }}</th>
              <td>{{ schedule.created_at | qzFormatDateTime: 'MMMM d, yyyy' }}</td>
              <td class="number tight">
                <a
                  matIconButton
                  aria-label="View Schedule"
                  uiSref="schedule.dashboard"
                  [uiParams]="{ serialized_name: schedule.serialized_name }"
                >
                  <mat-icon [svg]="icons.pageview" />
                </a>
                <button
                  matIconButton
                  type="button"
                  aria-label="Delete"
                  disabledInteractive
                  [disabled]="deletion.running()"
                  (click)="deletion.run(schedule)"
                >
                  <mat-icon [svg]="icons.remove" />
                </button>
              </td>
            </tr>
          }
        </tbody>
      </table>
    }
  `,
  styleUrl: '../named-rows.scss',
})
export class LeagueSchedules {
  private readonly league = inject(LeagueStore).loaded;
  private readonly repository = inject(LeagueScheduleRepository);

  protected readonly icons = { pageview, remove };
  /**
   * If the store emits another league, switchMap drops the request for the earlier one, so that a
   * late answer can't bring in the wrong schedules.
   */
  protected readonly schedules = readList(() =>
    this.league.pipe(switchMap((league) => this.repository.getLeagueSchedulesForLeague(league))),
  );
  /**
   * A single task serves all rows, so while one deletion runs, the Delete buttons of the other
   * rows are disabled too. The row to drop is found by serialized_name, which the table also
   * tracks by: with a, b and c in the list and b deleted, a and c remain. The filter builds a new
   * array, so the signal sees a change.
   */
  protected readonly deletion = scheduleDeletion(({ serialized_name: deleted }) =>
    this.schedules.update((all) => all.filter(({ serialized_name }) => serialized_name !== deleted)),
  );
}
