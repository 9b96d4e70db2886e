import { computed, linkedSignal, signal } from '@angular/core';
import { injectElementWidth } from '../../core/layout/element-size';
import { TableView } from '../../core/tables/table-view';

/** The width that all columns need, in pixels. */
const ROOM = 680;

/** A table that hides its less important columns when it is narrow. Each row shows them when it is opened. */
export class FoldingTable<T extends { id: number }> extends TableView<T> {
  private readonly width = injectElementWidth();
  private readonly opened = signal<number | undefined>(undefined);

  readonly isCollapsed = computed(() => this.width() < ROOM);
  /** The id of the row that was tapped last. */
  readonly selected = signal<number | undefined>(undefined);

  /** What was saved last, until the table shows its row. */
  readonly savedUnseen = linkedSignal<readonly T[], T | undefined>({
    source: this.shown,
    computation: (shown, before) => (shown.some(({ id }) => id === before?.value?.id) ? undefined : before?.value),
  });

  /** After a save: its row may be on another page, or the search hides it. */
  confirm(saved: T): void {
    this.savedUnseen.set(this.shown().some(({ id }) => id === saved.id) ? undefined : saved);
  }

  showsDetailsOf({ id }: T): boolean {
    return this.isCollapsed() && this.opened() === id;
  }

  toggleDetails({ id }: T): void {
    this.opened.update((opened) => (opened === id ? undefined : id));
  }

  closeDetails(): void {
    this.opened.set(undefined);
  }

  /** Turns to the page of a row, unless the search hides it. */
  turnToRow({ id }: T): void {
    const position = this.found().findIndex((row) => row.id === id);
    if (position >= 0) this.turnTo(Math.floor(position / this.pageLength()));
  }
}
