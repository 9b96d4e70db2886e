/*
 * Lays out an event's attendances as a table for printing, under a heading with the event's title
 * and start. The event and the attendances are injected from tokens that the route resolves
 * beforehand, so the fields can use them at once and the template has no loading state. The tick
 * boxes are bound to nothing: a tick made on the screen isn't kept anywhere.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { formatInZone } from '../../core/dates/dates';
import { injectThemePicture } from '../../core/settings/theme-picture';
import { eventZone } from '../../team/events/event-dates';
import { TeamStore } from '../../team/team-store';
import { OPENED_EVENT } from '../opened-event';
import { eventPropertiesV2 } from '../page/event-properties';
import { PRINTED_ATTENDANCES } from './printed-attendances';

/** An event's roster for paper, with a box to tick for everyone who turns up. */
@Component({
  selector: 'qz-event-print',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, UIRouterModule],
  template: `
    <article class="page">
      <div class="card stack">
        <img [src]="logo" alt="Vantreo Logo" />
        <div class="heading">
          <h1>{{ event.title }} - {{ start }}</h1>
          <div class="actions not-printed">
            <button matButton="filled" (click)="printEventRoster()">Print Roster</button>
            <a matButton="tonal" uiSref="team.events.show" [uiParams]="{ eventId: event.id, event }">Back To Event</a>
          </div>
        </div>
        <table class="table">
          <thead>
            <tr>
              <th class="tight">Attended</th>
              <th>Name</th>
              <th>Attendance</th>
              <th>Position</th>
            </tr>
          </thead>
          <tbody>
            @for (row of attendances; track row.member_id) {
              <tr>
                <td><input type="checkbox" [attr.aria-label]="(row.member_name || 'N/A') + ' attended'" /></td>
                <th scope="row">{{ row.member_name || 'N/A' }}</th>
                <td>
                  @if (labels[row.status]; as label) {
                    <span class="badge" [class.in]="row.status === 'in'" [class.out]="row.status === 'out'">
                      {{ label }}
                    </span>
                  }
                </td>
                <td>{{ row.status === 'in' ? row.position_name : 'N/A' }}</td>
              </tr>
            }
          </tbody>
        </table>
      </div>
    </article>
  `,
  styles: `
    h1 {
      font-size: 20px;
      line-height: 28px;
    }

    img {
      display: none;
      width: 120px;
    }

    tbody th,
    td:last-child {
      overflow-wrap: anywhere;
    }

    input {
      width: 18px;
      height: 18px;
      margin: 0;
      vertical-align: middle;
    }

    @media screen and (max-width: 599px) {
      .table :is(th, td) {
        padding-right: 8px;
      }
    }

    @media print {
      img {
        display: block;
      }

      tr {
        height: auto;
        break-inside: avoid;
      }

      .table :is(th, td) {
        padding-block: 5px;
      }

      .badge {
        print-color-adjust: exact;
      }
    }
  `,
})
export class EventPrint {
  private readonly team = inject(TeamStore).team;
  private readonly analytics = inject(Analytics);

  /**
   * A plain value and not a signal, so what is derived from it below is worked out once, when the
   * page is created.
   */
  protected readonly event = inject(OPENED_EVENT);
  /**
   * Drawn in the order in which it arrives, as the sorting is done by the resolver. The template
   * tracks rows by `member_id`, so a member should appear once.
   */
  protected readonly attendances = inject(PRINTED_ATTENDANCES);
  /**
   * The styles hide the logo on the screen and show it on paper, the reverse of what `not-printed`
   * is used for on the buttons.
   */
  protected readonly logo = injectThemePicture('vantreo_logo_blue.svg');
  /**
   * Keyed by an attendance's status. A status without an entry here gets no badge at all, and only
   * 'in' and 'out' get a class of their own.
   */
  protected readonly labels = { in: 'IN', out: 'OUT', 'no response': 'N/A' };
  /**
   * Needs `team` and `event`, so it must stay below them: fields are initialised from top to
   * bottom. The time is told in the zone chosen from the event and its team, which may differ from
   * the reader's, and therefore ends with the zone. The pattern gives a text like "Wed Mar 7th,
   * 2018 @ 7:30 PM" before it.
   */
  protected readonly start = formatInZone(
    this.event.start_time,
    eventZone(this.event, this.team()),
    'EEE MMM do, yyyy @ h:mm a z',
  );

  protected printEventRoster(): void {
    // This returns nothing that tells printing from cancelling, so the analytics event below is
    // recorded in either case.
    window.print();
    this.analytics.record(AnalyticsEvents.eventPrinted, eventPropertiesV2(this.event, this.team()));
  }
}
