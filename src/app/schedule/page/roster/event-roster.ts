/*
 * Joins the team's members with their answers for an event and shows them as a table that can be
 * sorted, searched and paged. EventStore holds the members and two lists of attendances; coaches
 * are filtered out, TableView orders and cuts the rest, and the rows reach the template in
 * portions. Each row gets its attendance by the member's id, apart from the sorting, so an answer
 * can change in place without moving the row. When invitations have been sent, both lists of
 * attendances are read again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, untracked } from '@angular/core';
import { injectOpenDialog } from '../../../core/dialogs/dialog';
import { listenTo } from '../../../core/events/application-events';
import { injectIsWide } from '../../../core/layout/wide';
import { inPortions } from '../../../core/loading/in-portions';
import { LoadFailed } from '../../../core/loading/load-failed';
import { Loading } from '../../../core/loading/loading';
import { everyValue } from '../../../core/tables/every-value';
import { SortBy } from '../../../core/tables/sort-by';
import { TablePager } from '../../../core/tables/table-pager';
import { TableView } from '../../../core/tables/table-view';
import { FailureList } from '../../../core/telling/failure-list';
import { Membership, withoutManagersPart } from '../../../team/members/membership';
import { isCoach } from '../../../team/members/membership-statuses';
import { TeamStore } from '../../../team/team-store';
import { EventStore } from '../event-store';
import { EventRosterDetails } from './event-roster-details';
import { EventRosterRow } from './event-roster-row';
import { Invitations } from './invitations';
import { RosterBar } from './roster-bar';
import { rosterOrder } from './roster-order';

/** The team's players with their answers for an event. */
@Component({
  selector: 'qz-event-roster',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventRosterRow, FailureList, LoadFailed, Loading, RosterBar, SortBy, TablePager],
  providers: [Invitations],
  host: { class: 'card stack' },
  template: `
    <qz-failure-list [failure]="invitations.toAll.failure()" withStatus />
    <qz-roster-bar (aboutToSearch)="table.prepareSearch()" (searched)="table.search($event)" />
    @if (teamAttendances.failure()) {
      <qz-load-failed what="The answers" (again)="teamAttendances.reload()" />
    }
    @if (team.isManager() && team.positions.failure()) {
      <qz-load-failed what="The positions" (again)="team.positions.reload()" />
    }
    <table class="table" aria-label="Roster">
      <thead>
        <tr>
          <th [qzSortBy]="table" column="name">Member</th>
          @if (isLarge()) {
            <th [qzSortBy]="table" column="jersey">Jersey</th>
            <th [qzSortBy]="table" column="position" class="position">Event Position</th>
          }
          <th [qzSortBy]="table" column="status">Attendance</th>
          @if (team.isManager()) {
            @if (isLarge()) {
              <th [qzSortBy]="table" column="rating" class="rating">Rating</th>
            }
            <th [qzSortBy]="table" column="invited" class="invited">Invited</th>
            <th class="tight" aria-label="Actions"><span class="wide-only">Actions</span></th>
          }
        </tr>
      </thead>
      <tbody>
        @for (member of shown(); track member.id) {
          <tr
            [qzEventRosterRow]="member"
            [attendance]="attendanceOf(member)"
            [isLarge]="isLarge()"
            (showDetails)="showMemberDetails(member)"
          ></tr>
        }
      </tbody>
    </table>
    <qz-loading [of]="members" what="The roster" [isEmpty]="table.found().length === 0">
      {{ table.query() ? 'Nobody matches the search.' : 'The team has no players yet.' }}
    </qz-loading>
    @if (table.found().length > 0) {
      <qz-table-pager class="not-printed" [table]="table" [choices]="[15, 25, 50, 100]" />
    }
  `,
  styles: `
    .position {
      padding-left: 9px;
    }

    .rating {
      padding-left: 16px;
    }

    .invited {
      width: 96px;
    }

    @media (max-width: 599px) {
      th {
        padding-right: 6px;
      }

      th:last-child {
        padding-right: 0;
      }

      .sortable:not(:first-child) {
        width: 1%;
      }
    }
  `,
})
export class EventRoster {
  protected readonly team = inject(TeamStore);
  /**
   * Provided by this component, so each roster has its own instance, which also serves the
   * components inside it and ends with it.
   */
  protected readonly invitations = inject(Invitations);
  private readonly store = inject(EventStore);
  private readonly openDialog = injectOpenDialog();

  /**
   * One signal for the heads here and the cells in each row, so that both switch columns together.
   */
  protected readonly isLarge = injectIsWide(1280);
  protected readonly members = this.store.members;
  protected readonly teamAttendances = this.store.teamAttendances;
  /**
   * Rebuilt when either list changes. A later entry replaces an earlier one with the same key, so
   * the current user's own list wins where a member is in both.
   */
  private readonly byMember = computed(() => {
    const all = [...this.teamAttendances.value(), ...this.store.currentUserAttendances.value()];
    return new Map(all.map((attendance) => [attendance.memberId, attendance]));
  });

  /**
   * The functions given here refer to the table itself and to players, which is set further down,
   * so they can run only after the fields are initialised.
   */
  protected readonly table: TableView<Membership> = new TableView<Membership>({
    // The two isKnown calls are there for being tracked: the sort values are read untracked, so
    // without them the first arrival of a list would not sort the rows. The copy before reverse
    // protects the array that players keeps. With Ann, Bo, Cy and Morgan in the list, and Ann and
    // Morgan both without a response, ascending ends in Ann, Morgan and descending begins with
    // Morgan, Ann.
    rows: () => {
      this.teamAttendances.isKnown();
      this.store.currentUserAttendances.isKnown();
      // Equal rows keep the list's order, so it is reversed for a descending sort.
      return this.table.sorting().isDescending ? [...this.players()].reverse() : this.players();
    },
    sorting: { column: 'status', isDescending: false },
    // Each list of answers sorts the rows when it first arrives, but an answer moves none: the next press would reach
    // another player.
    sortValues: rosterOrder((member) => untracked(() => this.attendanceOf(member)?.record())),
    // Those who don't manage the team search a record without the managers' part, so a match can't
    // hint at a value that they aren't shown.
    searchText: (member) => everyValue(this.team.isManager() ? member : withoutManagersPart(member)),
  });
  /** Rows with buttons are slow to draw, and few of them are in sight when the page opens. */
  protected readonly shown = inPortions(this.table.shown, 10, this.table.query);
  /**
   * Filtered before the table sees them, so coaches are missing from the pager's count and from
   * the search as well.
   */
  private readonly players = computed(() => this.members.value().filter((member) => !isCoach(member)));

  constructor() {
    // Reads only the answers again; the members stay as they are. The rows keep their places,
    // since both lists were known before and the sort doesn't follow their contents.
    listenTo('qz.event.invitesSent', () => {
      this.teamAttendances.reload();
      this.store.currentUserAttendances.reload();
    });
  }

  /**
   * The id is made a number because a Map compares keys without converting them: "12" would not
   * find 12. The result is undefined while the lists are still loading or if neither has the
   * member.
   */
  protected attendanceOf({ id }: Membership) {
    return this.byMember().get(Number(id));
  }

  /**
   * Hands over a computed instead of the present attendance, so a list that arrives or is read
   * again while the dialog is open shows there too.
   */
  protected showMemberDetails(membership: Membership): void {
    this.openDialog(EventRosterDetails, {
      data: { membership, attendance: computed(() => this.attendanceOf(membership)) },
      closedBy: ['escape', 'outside', 'leaving'],
      size: 'full-screen-when-narrow',
      width: '400px',
    });
  }
}
