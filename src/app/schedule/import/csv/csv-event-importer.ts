/*
 * Turns a chosen CSV file into events, shows them for a last look and saves them for the team. The
 * picker hands the file to `schedule`, whose rows are converted by `CsvEventDataService`; the
 * events go to the table, and each refused row becomes a card with its error and cells. The button
 * runs `importing`, which saves the events in one batch, tells how many were added and leads on to
 * the next page. While `isBusy` holds, the picker is hidden and the button disabled. In the phone
 * app a notice takes the place of all this.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { Observable, map, tap } from 'rxjs';
import { Analytics } from '../../../core/analytics/analytics';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { Busy } from '../../../core/loading/busy';
import { FailureList } from '../../../core/telling/failure-list';
import { EventRepository } from '../../../team/events/event-repository';
import { TeamStore } from '../../../team/team-store';
import { ImportEventsTable } from '../import-events-table';
import { importTask } from '../import-task';
import { ChosenSchedule } from './chosen-schedule';
import { teamColumns } from './csv-columns';
import { CsvEventDataService } from './csv-event-data-service';
import { OnlyInBrowser, injectIsPhoneApp } from './only-in-browser';
import { ScheduleFileNotes } from './schedule-file-notes';
import { ScheduleFilePicker } from './schedule-file-picker';

@Component({
  selector: 'qz-csv-event-importer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, ImportEventsTable, MatButton, OnlyInBrowser, ScheduleFileNotes, ScheduleFilePicker],
  host: { class: 'stack' },
  template: `
    @if (isPhoneApp) {
      <qz-only-in-browser />
    } @else {
      <section class="card stack">
        <div class="heading">
          <h2>Events</h2>
          @if (schedule.converting()) {
            <qz-busy class="hint" label="Reading the file">Reading the file...</qz-busy>
          } @else if (leftOut()) {
            <span class="refused">{{ leftOut() }}</span>
          }
          <qz-schedule-file-picker [hidden]="isBusy()" [schedule]="schedule" />
          <button
            matButton="filled"
            type="button"
            [disabled]="isBusy() || schedule.events().length === 0"
            (click)="importing.run()"
          >
            {{ importing.running() ? 'Importing' : 'Import' }}
          </button>
        </div>
        <qz-schedule-file-notes [schedule]="schedule" [inert]="importing.running()" />
        <qz-failure-list withStatus [failure]="importing.failure()" />
        <qz-import-events-table [events]="schedule.events()" />
      </section>
      <div class="cards">
        @for (row of schedule.refusedRows(); track row) {
          <article class="card">
            <h3>{{ row.error }}</h3>
            @for (cell of row.cells; track cell[0]) {
              <div>
                <span class="hint">{{ cell[0] }}:</span> {{ cell[1] }}
              </div>
            }
          </article>
        }
      </div>
    }
  `,
  styles: `
    article {
      overflow-wrap: anywhere;
    }

    h3 {
      margin-bottom: 8px;
      text-wrap: balance;
    }

    h3,
    .refused {
      color: var(--mat-sys-error);
    }

    @media (max-width: 599px) {
      .refused,
      qz-schedule-file-picker {
        order: 1;
        width: 100%;
      }
    }
  `,
})
export class CsvEventImporter {
  private readonly token = inject(TeamStore).token;
  private readonly data = inject(CsvEventDataService);
  private readonly repository = inject(EventRepository);
  private readonly analytics = inject(Analytics);

  protected readonly isPhoneApp = injectIsPhoneApp();
  /**
   * The limit is 15 * 1024 bytes, which the message calls 15kb, so the two have to change
   * together.
   */
  protected readonly schedule = new ChosenSchedule({
    largestFile: 15_360,
    tooLarge: 'CSV file size too large. 15kb max.',
    columns: teamColumns,
    convert: (rows) => this.data.getEvents(rows),
  });
  /**
   * `importTask` injects services and this component's own element, so it has to be called while
   * the fields are initialised.
   */
  protected readonly importing = importTask({
    work: () => this.importEvents(),
    nextState: 'team.dashboard',
    // Runs only if the importer is hidden when the import ends. Without events the button is
    // disabled, so the same ones can't be added again.
    clear: () => this.schedule.events.set([]),
    // Read when the toast is made, before `clear`. With 12 events saved and one row refused it
    // says "12 events were added. 1 row can't be imported."
    remark: () => this.leftOut(),
  });
  /**
   * No refused rows give an empty text, which hides the note in the heading and adds nothing to
   * the toast.
   */
  protected readonly leftOut = computed(() => {
    const { length } = this.schedule.refusedRows();
    return length > 0 ? `${length === 1 ? '1 row' : `${length} rows`} can't be imported.` : '';
  });
  /**
   * `running` stays true after a successful import until the next page shows, so the button can't
   * be pressed again in between.
   */
  protected readonly isBusy = computed(() => this.schedule.converting() || this.importing.running());

  /**
   * The count comes from what `saveBatch` returns, not from the events sent. If saving fails,
   * nothing is recorded.
   */
  private importEvents(): Observable<number> {
    return this.repository.saveBatch(this.token, this.schedule.events()).pipe(
      map(({ length }) => length),
      tap((length) =>
        this.analytics.record(AnalyticsEvents.userImportEventsCSV, {
          'team token': this.token,
          'number of events': length,
        }),
      ),
    );
  }
}
