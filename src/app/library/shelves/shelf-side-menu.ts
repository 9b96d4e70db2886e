/*
 * Shows the current section's items beside the opened one, under the menu that changes the
 * section. Items, open item and loading state all come from the injected Shelf, so this list holds
 * no state of its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { Loading } from '../../core/loading/loading';
import { CurrentUser } from '../../identity/current-user';
import { Entries } from '../entries/entries';
import { LibraryItem } from '../library-item';
import { Shelf } from './shelf';
import { ShelfTopMenu } from './shelf-top-menu';

/** The section's list beside one of its items. */
@Component({
  selector: 'qz-shelf-side-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Entries, Loading, ShelfTopMenu],
  template: `
    <qz-shelf-top-menu />
    <qz-entries
      [kind]="shelf.kind"
      [items]="shelf.items.value()"
      [current]="shelf.openItem()"
      [isDimmed]="isVisitor()"
      (picked)="open($event)"
    />
    <qz-loading class="in-the-middle" [of]="shelf.items" [what]="shelf.texts.what" />
  `,
  styleUrls: ['../frame/pane.scss', '../frame/middle.scss'],
})
export class ShelfSideMenu {
  private readonly states = inject(StateService);
  protected readonly shelf = inject(Shelf);
  protected readonly isVisitor = inject(CurrentUser).isVisitor;

  /**
   * Entries only report a pick, unlike the rows of ShelfList, whose links check for visitors
   * themselves. That check is therefore made here, before the shelf opens the item.
   */
  protected open(item: LibraryItem): void {
    if (this.isVisitor()) this.states.go('register');
    else this.shelf.open(item);
  }
}
