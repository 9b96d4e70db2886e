/*
 * Takes a schedule file from choice to upload. The picker hands the file to `schedule`, which
 * exposes the converted events and the refused rows as signals; the template previews the events
 * and lists the refusals. Finish Upload then sends the accepted events with the typed name to the
 * open league, records the upload and leads to the dashboard. In the phone app a notice takes the
 * place of all this. The name, the file and the collapsed state live in this class, so they
 * outlast the parts of the template that come and go.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import stars from 'icons/stars.svg';
import { Observable, switchMap, tap } from 'rxjs';
import { filled } from '../../core/fields/filled';
import { FormFields } from '../../core/fields/form-fields';
import { Icon } from '../../core/icons/icon';
import { Busy } from '../../core/loading/busy';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { task } from '../../core/tasks/task';
import { ChosenSchedule } from '../../schedule/import/csv/chosen-schedule';
import { leagueColumns } from '../../schedule/import/csv/csv-columns';
import { CsvEventDataService } from '../../schedule/import/csv/csv-event-data-service';
import { OnlyInBrowser, injectIsPhoneApp } from '../../schedule/import/csv/only-in-browser';
import { ScheduleFileNotes } from '../../schedule/import/csv/schedule-file-notes';
import { ScheduleFilePicker } from '../../schedule/import/csv/schedule-file-picker';
import { League } from '../league';
import { LeagueAnalyticsService } from '../league-analytics-service';
import { LeagueStore } from '../league-store';
import { LeagueScheduleEventsTable } from './league-schedule-events-table';
import { LeagueScheduleRepository } from './league-schedule-repository';
import { RefusedRows } from './refused-rows';
import { UploadInstructions } from './upload-instructions';

@Component({
  selector: 'qz-league-schedule-upload',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    Busy,
    FormFields,
    Icon,
    LeagueScheduleEventsTable,
    MatButton,
    OnlyInBrowser,
    ReactiveFormsModule,
    RefusedRows,
    ScheduleFileNotes,
    ScheduleFilePicker,
    UIRouterModule,
    UploadInstructions,
  ],
  host: { class: 'page stack' },
  template: `
    <header class="heading">
      <h1 class="with-icon"><mat-icon [svg]="icons.stars" />Upload {{ store.league()?.name }} Schedule</h1>
      <a matButton="tonal" uiSref="league.dashboard">League Dashboard</a>
    </header>
    @if (isPhoneApp) {
      <qz-only-in-browser />
    } @else if (schedule.converting()) {
      <qz-busy label="Reading the file">Reading the file...</qz-busy>
    } @else {
      <div class="stack" [hidden]="upload.running()">
        <qz-upload-instructions />
        <div class="card stack">
          <div class="fields">
            <mat-form-field>
              <mat-label>Schedule Name</mat-label>
              <input matInput autocomplete="off" [formControl]="scheduleName" />
              <mat-error>You must give your schedule a name.</mat-error>
            </mat-form-field>
            <qz-schedule-file-picker [schedule]="schedule" />
          </div>
          <qz-schedule-file-notes [schedule]="schedule" />
        </div>
        @if (schedule.refusedRows().length > 0) {
          <qz-refused-rows [rows]="schedule.refusedRows()" [(collapsed)]="collapseErrors" />
        }
        @if (schedule.events().length > 0) {
          <section class="card stack">
            <div class="heading">
              <h2>Events</h2>
              <button matButton="filled" type="button" (click)="upload.run()">Finish Upload</button>
            </div>
            <qz-league-schedule-events-table [events]="schedule.events()" />
            <div class="actions">
              <button matButton="filled" type="button" (click)="upload.run()">Finish Upload</button>
            </div>
          </section>
        }
      </div>
      @if (upload.running()) {
        <qz-busy label="Uploading">Uploading...</qz-busy>
      }
    }
  `,
  styles: `
    qz-busy {
      align-self: center;
      padding-block: 20dvh;
    }

    qz-schedule-file-picker {
      min-height: 48px;
    }
  `,
})
export class LeagueScheduleUpload {
  private readonly data = inject(CsvEventDataService);
  private readonly repository = inject(LeagueScheduleRepository);
  private readonly analytics = inject(LeagueAnalyticsService);
  private readonly leadOn = injectLeadOn();

  protected readonly icons = { stars };
  protected readonly store = inject(LeagueStore);
  protected readonly isPhoneApp = injectIsPhoneApp();
  /**
   * Non-nullable, so the value is a string even after a reset and `save` can trim it without a
   * null check.
   */
  protected readonly scheduleName = new FormControl('', { nonNullable: true, validators: filled });
  /**
   * Bound both ways to the list of refused rows. That list is removed while a file is being read,
   * so keeping the state here preserves the person's choice for the next file.
   */
  protected readonly collapseErrors = signal(true);
  /**
   * Holds the chosen file and what was read from it. The size limit and the '2MB' in its message
   * are written separately, so a change to one needs the same change to the other.
   */
  protected readonly schedule = new ChosenSchedule({
    largestFile: 2_000_000,
    tooLarge: 'CSV file size too large. 2MB max.',
    columns: leagueColumns,
    // An arrow function keeps `this` bound to the component when the conversion is called from
    // inside `ChosenSchedule`.
    convert: (rows) => this.data.getLeagueEvents(rows),
  });
  /**
   * Waits for the league, because the page is shown before it has loaded and the upload needs its
   * `id`. If the league can't be loaded, `loaded` completes empty and `save` is not called. The
   * whole working area is hidden while this runs, which puts both Finish Upload buttons out of
   * reach.
   */
  protected readonly upload = task(
    'Your schedule',
    'uploaded',
    () => this.store.loaded.pipe(switchMap((league) => this.save(league))),
    {
      says: {
        success: 'You have successfully uploaded a schedule',
        failure: 'There was a problem uploading your schedule. Please try again',
      },
      // Adds the dashboard as a normal step in the history. A failed upload leaves the person here
      // with the file and the name still in place, ready for another try.
      done: () => void this.leadOn('league.dashboard'),
    },
  );

  /**
   * Sends the events as they stand when the league arrives, together with the trimmed name. ' Fall
   * ' is sent as 'Fall', while a name of nothing but spaces trims to an empty string and becomes
   * undefined. The event is tracked from the saved schedule in the response, so a failed request
   * records nothing.
   */
  private save(league: League): Observable<unknown> {
    // Material shows a field's error once the field is invalid and touched. Without this, someone
    // who never visited the name field would not see its message.
    this.scheduleName.markAsTouched();
    return this.repository
      .save(league, this.schedule.events(), this.scheduleName.value.trim() || undefined)
      .pipe(tap((saved) => this.analytics.trackUploadedSchedule(league, saved)));
  }
}
