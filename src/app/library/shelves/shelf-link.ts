import { Directive, computed, inject, input } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { CurrentUser } from '../../identity/current-user';
import { LibraryItem } from '../library-item';
import { Shelf } from './shelf';

/** A link from a row to its item; visitors are led to the registration. It is faster to draw than the router's link. */
@Directive({ selector: 'a[qzShelfLink]', host: { '[href]': 'address()', '(click)': 'follow($event)' } })
export class ShelfLink {
  readonly qzShelfLink = input.required<LibraryItem>();
  readonly isBlocked = input(false);

  private readonly shelf = inject(Shelf);
  private readonly states = inject(StateService);
  private readonly isVisitor = inject(CurrentUser).isVisitor;
  protected readonly address = computed(() =>
    this.isVisitor() ? this.states.href('register') : this.shelf.addressOf(this.qzShelfLink()),
  );

  protected follow(click: MouseEvent): void {
    if (click.ctrlKey || click.metaKey || click.shiftKey) return;
    click.preventDefault();
    if (this.isVisitor()) this.states.go('register');
    else if (!this.isBlocked()) this.shelf.open(this.qzShelfLink());
  }
}
