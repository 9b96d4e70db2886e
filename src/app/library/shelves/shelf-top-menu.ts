/*
 * Shows the section's name in a title bar, with a way back and a button for the other sections.
 * The shelf supplies the names and choices, and picking one navigates to its list. The menu is
 * attached only once the person is known to be signed in; otherwise the button leads to the
 * registration.
 */
import { ChangeDetectionStrategy, Component, ViewEncapsulation, computed, inject, signal } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { MatMenu, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { StateService } from '@uirouter/angular';
import filter from 'icons/filter_list.svg';
import { Icon } from '../../core/icons/icon';
import { injectIsWide } from '../../core/layout/wide';
import { Loading } from '../../core/loading/loading';
import { CurrentUser } from '../../identity/current-user';
import { TitleBar } from '../frame/title-bar';
import { Shelf } from './shelf';

/** The name of the section, with a choice of the others: a menu, or a row of chips on narrow screens. */
@Component({
  selector: 'qz-shelf-top-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, Loading, MatIconButton, MatMenu, MatMenuItem, MatMenuTrigger, TitleBar],
  template: `
    <qz-title-bar [heading]="heading()" [level]="shelf.openItem() ? 2 : 1" (back)="navigateBack()">
      <button
        matIconButton
        type="button"
        [attr.aria-label]="shelf.texts.picker"
        [matMenuTriggerFor]="isAuthenticated() ? menu : null"
        (click)="sendVisitorOn()"
      >
        <mat-icon [svg]="icons.filter" />
      </button>
    </qz-title-bar>
    <mat-menu #menu xPosition="before" [class]="isWide() ? 'qz-sections' : 'qz-sections chips'">
      @for (section of shelf.sections.value(); track section.key) {
        <button
          mat-menu-item
          type="button"
          [attr.aria-current]="section.key === shelf.section()"
          (click)="pick(section.key)"
        >
          {{ section.name }}
        </button>
      } @empty {
        <qz-loading [of]="shelf.sections" what="The choices" [isEmpty]="true">
          There is nothing to choose from.
        </qz-loading>
      }
    </mat-menu>
  `,
  styleUrl: './shelf-top-menu.scss',
  // The menu's panel is drawn outside of the component.
  encapsulation: ViewEncapsulation.None,
})
export class ShelfTopMenu {
  protected readonly shelf = inject(Shelf);
  private readonly states = inject(StateService);
  protected readonly isWide = injectIsWide();
  protected readonly isAuthenticated = signal(false);
  protected readonly icons = { filter };
  /**
   * Computed anew when the shelf's data arrives: for 'atom' a plan shelf has no name until the
   * sport is read, then 'Atom'.
   */
  protected readonly heading = computed(() => this.shelf.nameOf(this.shelf.section() ?? ''));

  constructor() {
    inject(CurrentUser).isAuthenticated().then(this.isAuthenticated.set);
  }

  protected navigateBack(): void {
    const { listState } = this.shelf;
    // The check matches the list's state exactly and not the states below it, so from an open item
    // the way back leads to the list, and from the list to the home page.
    this.states.go(this.states.is(listState) ? 'trainora.home' : listState);
  }

  protected sendVisitorOn(): void {
    // For someone signed in the click is left to the menu's trigger, so nothing happens here.
    if (!this.isAuthenticated()) this.states.go('register');
  }

  protected pick(section: string): void {
    // Picks from the chips on narrow screens are not recorded, nor are those on a shelf without
    // trackPick.
    if (this.isWide()) this.shelf.trackPick?.(section);
    // The shelf names the parameter, so a pick gives { division: 'atom' } for plans and a filter
    // for media. Saving it as the default is left to followDefault, once the list shows it.
    this.states.go(this.shelf.listState, { [this.shelf.param]: section });
  }
}
