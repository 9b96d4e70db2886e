/*
 * Shows the team's items as cards and lets managers open one more card to create an item. The list
 * belongs to TeamStore and the editors of the cards update that same list, so a created, changed
 * or removed item shows here without any event being passed up. The card for a new item stays in
 * the page while hidden, and showNew alone decides whether it is seen and where the focus goes.
 * The page provides DutyChoices, so all cards below it use the same lists of groups and seasons.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { MatButton, MatFabButton } from '@angular/material/button';
import add from 'icons/add.svg';
import close from 'icons/close.svg';
import waterBottle from 'icons/water_bottle.svg';
import { keepFocus } from '../../core/fields/keep-focus';
import { Icon } from '../../core/icons/icon';
import { Loading } from '../../core/loading/loading';
import { CurrentUser } from '../../identity/current-user';
import { TeamFeatures } from '../../team/features/team-features';
import { TeamStore } from '../../team/team-store';
import { DutyChoices } from './duty-choices';
import { TeamRefreshmentsGearItem } from './team-refreshments-gear-item';
import { TeamRefreshmentsGearItemForm } from './team-refreshments-gear-item-form';

/** The items that a team's members bring to its events. Managers keep them, everyone else can look. */
@Component({
  selector: 'qz-team-refreshments-and-gear',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, Loading, MatButton, MatFabButton, TeamRefreshmentsGearItem, TeamRefreshmentsGearItemForm],
  providers: [DutyChoices],
  host: { class: 'page stack' },
  template: `
    <div class="heading">
      <h1 class="with-icon"><mat-icon [svg]="icons.waterBottle" />Refreshments and Gear</h1>
      @if (team.isManager()) {
        @if (!showNew() || items.value().length > 0) {
          <button
            matButton="filled"
            type="button"
            class="wide-only"
            [attr.aria-expanded]="showNew()"
            (click)="toggle()"
          >
            New
          </button>
        }
        <button
          matFab
          type="button"
          class="narrow-only"
          [attr.aria-label]="showNew() ? 'Close' : 'New'"
          (click)="toggle()"
        >
          <mat-icon [svg]="showNew() ? icons.close : icons.add" />
        </button>
      }
    </div>
    @if (team.isManager()) {
      <div class="hint wide-only">
        <p>
          Here you can add refreshments and gear for your teams. You can assign these items to your players for each
          event.
        </p>
        @if (team.hasFeature(features.TEAM_REFRESHMENTS_AND_GEAR_AUTO_ASSIGNMENT)) {
          <p>If you turn on auto assignment then checked in players will be automatically assigned an item.</p>
        }
        @if (team.hasFeature(features.TEAM_REFRESHMENTS_AND_GEAR_PLAYER_SELECTION)) {
          <p>If you turn on player selection then players will be able to sign up themselves to bring an item.</p>
        }
      </div>
      <div class="cards" [hidden]="!showNew()">
        <section class="card stack" aria-label="New Item" #newCard>
          <qz-team-refreshments-gear-item-form (closed)="showNew.set(false)" />
        </section>
      </div>
    }
    <qz-loading [of]="items" what="The items" [isEmpty]="items.value().length === 0 && !showNew()"
      >No items yet.</qz-loading
    >
    <div class="cards">
      @for (item of items.value(); track item.id) {
        <qz-team-refreshments-gear-item [item]="item" />
      }
    </div>
  `,
  styles: `
    p {
      margin: 0;
    }

    .cards {
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 300px), 1fr));
    }

    [matFab] {
      position: fixed;
      right: 16px;
      bottom: 16px;
      z-index: 3;
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);
    }

    /* Room for the floating button below the last card. */
    @media (max-width: 599px) {
      :host {
        padding-bottom: 88px;
      }
    }
  `,
})
export class TeamRefreshmentsAndGear {
  protected readonly team = inject(TeamStore);
  /**
   * Undefined for anyone who isn't a manager, as the template leaves the card out for them.
   */
  private readonly newCard = viewChild<ElementRef<HTMLElement>>('newCard');

  protected readonly icons = { add, close, waterBottle };
  protected readonly features = TeamFeatures;
  /**
   * The store's own list, not a copy. It must be declared before showNew, whose first value reads
   * it.
   */
  protected readonly items = this.team.refreshmentsAndGear;
  /**
   * Evaluated once, when the page is created. A manager whose list is already known to be empty
   * starts with the open card; if the list only turns out to be empty later, the card stays closed
   * until it is asked for.
   */
  protected readonly showNew = signal(this.team.isManager() && this.items.isKnown() && this.items.value().length === 0);

  constructor() {
    // Injected here because inject can't be called later, inside the destroy callback. The
    // callback asks whether the user is still signed in, so leaving the page by signing out
    // doesn't read the list again.
    const user = inject(CurrentUser);
    // Other pages use this list too. It repeats some of the items' settings, which are saved apart from it.
    inject(DestroyRef).onDestroy(() => user.isSignedIn() && this.items.reload());
    // Names no target while the new card is open, since the effect below puts the focus into that
    // card. Otherwise the button in the heading is the target.
    keepFocus(() => (this.showNew() ? undefined : '.heading button'));
    // Has to wait for rendering: an input inside a hidden element can't take the focus, and the
    // hidden attribute is only removed when the view is updated.
    afterRenderEffect(() => {
      if (this.showNew()) this.newCard()?.nativeElement.querySelector('input')?.focus();
    });
  }

  /**
   * Only hides or shows the card. The form inside lives on, so what was typed is still there when
   * the card is opened again; cancelling in the form is what drops it.
   */
  protected toggle(): void {
    this.showNew.update((isShown) => !isShown);
  }
}
