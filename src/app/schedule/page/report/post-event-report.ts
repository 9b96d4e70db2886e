/*
 * Lays out the page of a past event by the role of its reader: a manager gets the alert, the form
 * and the tools, others the plain view. One EventReport is provided here and lives as long as the
 * page, so a sending that fails in the form shows up in the alert. The alert has to stay right
 * before the section, since it looks for the report in its next sibling.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormatTimezone } from '../../../core/dates/date-pipes';
import { PartFailed } from '../../../core/loading/part-failed';
import { TeamStore } from '../../../team/team-store';
import { EventStore } from '../event-store';
import { ReturnToEvent } from '../return-to-event';
import { EventReport } from './event-report';
import { ReportAlert } from './report-alert';
import { ReportForm } from './report-form';
import { ReportTools } from './report-tools';
import { ReportView } from './report-view';

/** What a past event opens on: managers file its report, everyone else reads it. */
@Component({
  selector: 'qz-post-event-report',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormatTimezone, PartFailed, ReportAlert, ReportForm, ReportTools, ReportView, ReturnToEvent],
  providers: [EventReport],
  host: { class: 'stack' },
  template: `
    @if (team.isManager()) {
      <qz-report-alert />
    }
    <section class="card stack">
      <header>
        <qz-return-to-event />
        <h1>{{ store.event().title }}</h1>
        <div class="hint">
          {{ store.event().start_time | qzFormatTimezone: store.zone() : 'EEE MMM do @ h:mm a z' }}
        </div>
      </header>
      @if (team.isManager()) {
        <qz-report-form />
      } @else {
        <qz-report-view />
      }
    </section>
    @if (team.isManager()) {
      @defer (on immediate) {
        <qz-report-tools />
      } @error {
        <qz-part-failed what="The statistics and duties" />
      }
    }
  `,
  styles: `
    h1 {
      overflow-wrap: anywhere;
    }
  `,
})
export class PostEventReport {
  protected readonly store = inject(EventStore);
  /**
   * Without the manager's role neither alert nor form is created, and the deferred block with the
   * tools is not loaded either.
   */
  protected readonly team = inject(TeamStore);
}
