/*
 * Switches between a search field and the controls for deleting several events. It neither filters
 * nor deletes: it emits what was typed or asked for, and the parent answers through `query` and
 * `isDeleting`. The selection is the exception, an object shared with the parent that the buttons
 * here change directly. An open search takes the place of the delete controls, but leaves the
 * selection as it is.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { MatButtonModule } from '@angular/material/button';
import { MatCheckbox } from '@angular/material/checkbox';
import close from 'icons/close.svg';
import search from 'icons/search.svg';
import { FocusWhen } from '../../core/fields/focus-when';
import { keepFocus } from '../../core/fields/keep-focus';
import { Icon } from '../../core/icons/icon';
import { EventSelection } from './event-selection';

/** Above a table of events: its search, or else what deletes several of them. */
@Component({
  selector: 'qz-events-toolbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FocusWhen, Icon, MatButtonModule, MatCheckbox],
  host: { '[class.wide-only]': '!canDelete() && !isSearching()' },
  template: `
    @if (isSearching()) {
      <mat-icon class="hint" [svg]="icons.search" />
      <input
        #field
        class="plain-field"
        role="searchbox"
        placeholder="Search"
        aria-label="Search"
        autocomplete="off"
        [value]="query()"
        [qzFocusWhen]="true"
        (focus)="aboutToSearch.emit()"
        (input)="searched.emit(field.value)"
        (keydown.escape)="closeSearch()"
      />
      <button matIconButton type="button" aria-label="Close search" (click)="closeSearch()">
        <mat-icon [svg]="icons.close" />
      </button>
    } @else {
      <button matIconButton class="wide-only opener" type="button" aria-label="Search" (click)="isSearching.set(true)">
        <mat-icon [svg]="icons.search" />
      </button>
      @if (canDelete() && selection().isOn()) {
        <mat-checkbox
          [checked]="selection().hasAll()"
          [indeterminate]="selection().hasSome()"
          [disabled]="isDeleting()"
          (change)="selection().toggleAll()"
        >
          <span class="wide-only">Select </span>All
        </mat-checkbox>
        <button matButton class="last" type="button" (click)="selection().cancel()">Cancel</button>
        <button
          matButton="filled"
          type="button"
          [disabled]="selection().ids().length === 0 || isDeleting()"
          (click)="deleteSelected.emit()"
        >
          Delete
        </button>
      } @else if (canDelete()) {
        <button matButton class="last" type="button" (click)="selection().isOn.set(true)">Delete Multiple</button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: 48px;
      margin-top: -8px;
    }

    input {
      flex: 1;
    }

    .opener {
      margin-inline-start: -8px;
    }

    .last {
      margin-inline-start: auto;
    }
  `,
})
export class EventsToolbar {
  readonly query = input.required<string>();
  readonly selection = input.required<EventSelection>();
  /**
   * If this is false and the search is closed, only the search button is left. As that button is
   * `wide-only`, the host then becomes so too and leaves no empty bar.
   */
  readonly canDelete = input.required<boolean>();
  /**
   * Disables the box for all and the Delete button, so that a second deletion can't be started
   * from here during the first.
   */
  readonly isDeleting = input.required<boolean>();
  /**
   * Fires when the field gains focus, thus before the first `searched`, which gives the parent
   * time to prepare.
   */
  readonly aboutToSearch = output();
  readonly searched = output<string>();
  readonly deleteSelected = output();

  protected readonly icons = { close, search };
  /**
   * A query that isn't empty opens the search, for instance one that the parent has restored. An
   * empty one keeps the state as it was: after "cup" is deleted letter by letter the field stays
   * open, because the value before was true. At the start there is no value before, so an empty
   * query begins closed.
   */
  protected readonly isSearching = linkedSignal<string, boolean>({
    source: this.query,
    computation: (query, before) => query !== '' || before?.value === true,
  });

  constructor() {
    // No selector is given while the search is open, since the field then takes the focus through
    // `qzFocusWhen`.
    keepFocus(() => (this.isSearching() ? undefined : '.opener'));
    // Both Cancel and Delete Multiple have the class `last`, but they are never drawn together.
    // With the selection off, `.last` can only be Delete Multiple.
    keepFocus(() => (this.selection().isOn() ? '[type=checkbox]' : '.last'));
  }

  protected closeSearch(): void {
    // When the parent then empties `query`, the computation above finds this false as the value
    // before, and the search stays closed.
    this.isSearching.set(false);
    // Without this the table would stay filtered by a text that no longer shows.
    this.searched.emit('');
  }
}
