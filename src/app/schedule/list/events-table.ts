/*
 * Shows a list of events as a table that can be searched, sorted and paged. The rows flow from the
 * `events` input through `table`, on which the toolbar's search, the column headings, the pager
 * and the text for an empty list all work. `selection` and `deletions` are handed to the toolbar
 * and to each row, so what is picked in a row is what the toolbar's Delete sends off. The list
 * itself belongs to the parent's `Read`, and deleted events are taken out of it there.
 */
import { ChangeDetectionStrategy, Component, OnInit, inject, input } from '@angular/core';
import { Busy } from '../../core/loading/busy';
import { Loading } from '../../core/loading/loading';
import { Read } from '../../core/loading/read';
import { injectFoundAgain } from '../../core/navigation/found-again';
import { everyValue } from '../../core/tables/every-value';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableView } from '../../core/tables/table-view';
import { TeamEvent } from '../../team/events/event';
import { TeamStore } from '../../team/team-store';
import { EventDeletions } from './event-deletions';
import { EventRow } from './event-row';
import { EventSelection } from './event-selection';
import { EventsToolbar } from './events-toolbar';

/** One list of a team's events. Only the rows of the page that shows ask for answers and counts. */
@Component({
  selector: 'qz-events-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, EventRow, EventsToolbar, Loading, SortBy, TablePager],
  template: `
    <section class="card">
      <qz-events-toolbar
        [query]="table.query()"
        [selection]="selection"
        [canDelete]="isManager() && events().value().length > 0"
        [isDeleting]="deletions.running()"
        (aboutToSearch)="table.prepareSearch()"
        (searched)="table.search($event)"
        (deleteSelected)="deletions.deleteMany(selection.ids())"
      />
      <table class="table free-rows" [attr.aria-label]="label()">
        <thead>
          <tr>
            <th [qzSortBy]="table" column="title">Event</th>
            <th class="place" [qzSortBy]="table" column="location">Location</th>
            <th [qzSortBy]="table" column="start_time">Date</th>
            @if (shouldShowAttendanceToggles()) {
              <th class="tight own">In-Out</th>
            }
            <th class="tight wide-only">Status</th>
            @if (isManager()) {
              <th class="tight number">Actions</th>
            }
          </tr>
        </thead>
        <tbody>
          @for (event of table.shown(); track event.id) {
            <tr
              [qzEventRow]="event"
              [withToggles]="shouldShowAttendanceToggles()"
              [selection]="selection"
              [deletions]="deletions"
            ></tr>
          }
        </tbody>
      </table>
      <qz-loading [of]="events()" what="The events" [isEmpty]="table.found().length === 0">
        {{ table.query() ? 'No event matches your search.' : 'No events.' }}
      </qz-loading>
      @if (deletions.running()) {
        <qz-busy class="hint" label="Deleting" />
      }
      @if (events().isKnown()) {
        <qz-table-pager unit="Events" [table]="table" />
      }
    </section>
  `,
  styles: `
    section {
      position: relative;
    }

    qz-table-pager {
      margin-top: 16px;
    }

    qz-busy {
      position: absolute;
      inset: 20px auto auto 50%;
    }

    /* The column that phones go without as well. */
    @media (max-width: 719px) {
      .place {
        display: none;
      }
    }

    @media (max-width: 599px) {
      .table th {
        width: auto;
      }

      th[column='start_time'] {
        flex: 1;
      }
    }
  `,
})
export class EventsTable implements OnInit {
  readonly label = input.required<string>();
  /**
   * Owned by the parent. The template hands it to the loading notice and shows the pager only once
   * it is known.
   */
  readonly events = input.required<Read<TeamEvent[]>>();
  /**
   * Adds the In-Out heading and is passed on to every row, so that headings and cells stay in
   * step.
   */
  readonly shouldShowAttendanceToggles = input(false);

  private readonly foundAgain = injectFoundAgain();
  protected readonly isManager = inject(TeamStore).isManager;
  /**
   * The list is passed as a function because a required input throws when it is read while the
   * fields are being initialised.
   */
  protected readonly selection = new EventSelection(() => this.events().value());
  /**
   * Deleted ids are filtered out of the parent's list without reading it again: with ids 3 and 5,
   * a list of 3, 4, 5 keeps only 4. Whatever else shows the same `Read` loses those rows too.
   */
  protected readonly deletions = new EventDeletions((ids) => {
    const gone = new Set(ids);
    this.events().update((events) => events.filter(({ id }) => !gone.has(id)));
  });
  /**
   * `rows` is a function for the same reason as in `selection`, and so that each call sees the
   * list as it is then.
   */
  protected readonly table = new TableView<TeamEvent>({
    rows: () => this.events().value(),
    sorting: { column: 'start_time', isDescending: false },
    sortValues: {
      title: (event) => event.title,
      // An event without a location gives undefined here instead of throwing.
      location: (event) => event.event_location?.name,
      // Compares moments as numbers, so times written with different offsets still sort correctly.
      // A text that can't be parsed gives NaN.
      start_time: (event) => Date.parse(event.start_time),
    },
    searchText: everyValue,
    // The whole query is one term: the 2 of "Game 2" alone would be found in every event's times.
    searchTerms: (query) => [query.trim()],
    pageLength: 10,
  });

  /**
   * Waits for `ngOnInit` because `label` has no value in the constructor. The label goes along
   * with a function that reads the table's present choices and one that puts earlier ones back, so
   * lists that should be told apart need different labels.
   */
  ngOnInit(): void {
    this.foundAgain(
      this.label(),
      () => this.table.choices(),
      (left) => this.table.choose(left),
    );
  }
}
