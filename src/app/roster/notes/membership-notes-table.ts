/*
 * Shows the notes on a team's members in a table that can be searched, sorted and paged. Each
 * member that the repository lists becomes a `MemberNotes`, and the table view and the row
 * components work on these same objects. Typed text therefore lives in them and not in the rows on
 * screen, so it outlasts a row that a search or another page hides.
 */
import { ChangeDetectionStrategy, Component, Injector, inject, runInInjectionContext } from '@angular/core';
import { map } from 'rxjs';
import { Loading } from '../../core/loading/loading';
import { readList } from '../../core/loading/read';
import { UnsavedEdits } from '../../core/saving/unsaved-edits';
import { SortBy } from '../../core/tables/sort-by';
import { TablePager } from '../../core/tables/table-pager';
import { TableSearch } from '../../core/tables/table-search';
import { TableView } from '../../core/tables/table-view';
import { MembershipRepository } from '../../team/members/membership-repository';
import { TeamStore } from '../../team/team-store';
import { MemberNotes } from './member-notes';
import { NotesRow } from './notes-row';

/** The notes on all members. */
@Component({
  selector: 'qz-membership-notes-table',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Loading, NotesRow, SortBy, TablePager, TableSearch],
  template: `
    <section class="card stack">
      <qz-table-search [table]="table" />

      <div class="table" role="table" aria-label="Notes">
        <div role="row" class="head">
          <div [qzSortBy]="table" column="name">Name</div>
          <div role="columnheader" class="wide">Public Note</div>
          <div role="columnheader" class="wide">Manager Note</div>
        </div>
        @for (row of table.shown(); track row.member.id) {
          <qz-notes-row [row]="row" />
        }
      </div>
      <qz-loading [of]="rows" what="The notes" [isEmpty]="table.found().length === 0">{{
        table.query() ? 'Nobody matches the search.' : 'There are none.'
      }}</qz-loading>
      @if (rows.value().length > 0) {
        <qz-table-pager [table]="table" unit="Players" />
      }
    </section>
  `,
  styles: `
    [role='table'] {
      --columns: minmax(0, 2fr) minmax(0, 4fr) minmax(0, 4fr) 80px;
      container-type: inline-size;
    }

    .head {
      display: grid;
      grid-template-columns: var(--columns);
      align-items: center;
      gap: 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    @container (width <= 600px) {
      .wide {
        display: none;
      }
    }
  `,
})
export class MembershipNotesTable {
  /**
   * Kept for later: the list arrives when the injection context of this class is long gone, yet
   * every `WrittenNote` calls `inject` while it is created.
   */
  private readonly injector = inject(Injector);
  private readonly repository = inject(MembershipRepository);
  /**
   * Read once, so the table stays with the team it was created for.
   */
  private readonly token = inject(TeamStore).token;

  /**
   * Whenever a list arrives, new `MemberNotes` are built from it; text typed into earlier ones
   * isn't carried over.
   */
  protected readonly rows = readList(() =>
    this.repository
      .allNotes(this.token)
      .pipe(
        map((members) => runInInjectionContext(this.injector, () => members.map((member) => new MemberNotes(member)))),
      ),
  );
  protected readonly table = new TableView<MemberNotes>({
    rows: this.rows.value,
    sorting: { column: 'name', isDescending: false },
    sortValues: { name: ({ member }) => member.player_name },
    // Takes the stored texts, not the typed ones, so a row doesn't come and go while someone
    // writes in it. Avery with the public note "Has a van." and no manager note is searched as
    // "Avery Has a van. ".
    searchText: ({ member, notes }) => [member.player_name, ...notes.map(({ note }) => note.storedText())].join(' '),
  });

  constructor() {
    // Sends what was typed elsewhere. The notes are read only after that is saved.
    inject(UnsavedEdits).send();
  }
}
