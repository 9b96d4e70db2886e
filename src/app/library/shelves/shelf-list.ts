/*
 * Shows the items of the current shelf, or whatever stands in for them: a call to action, a notice
 * of loading or failure, or word that there is nothing. The shelf holds the data, and
 * followDefault, started in the constructor, sees to it that a section gets chosen. When the
 * person returns from an item, its row is scrolled back to the middle of the view.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  viewChildren,
} from '@angular/core';
import { UIRouterGlobals } from '@uirouter/angular';
import { injectIsWide } from '../../core/layout/wide';
import { inPortions } from '../../core/loading/in-portions';
import { Loading } from '../../core/loading/loading';
import { CurrentUser } from '../../identity/current-user';
import { CallToAction } from '../actions/call-to-action';
import { NoEntries } from '../entries/no-entries';
import { TrainoraMediaListItem } from '../entries/trainora-media-list-item';
import { followDefault } from './follow-default';
import { PlanRow } from './plan-row';
import { Shelf } from './shelf';
import { ShelfLink } from './shelf-link';

/** The media of one filter, or the plans of one division. */
@Component({
  selector: 'qz-shelf-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CallToAction, Loading, NoEntries, PlanRow, ShelfLink, TrainoraMediaListItem],
  template: `
    @if (items().length > 0) {
      <ul [class.dimmed]="isVisitor()">
        @for (item of items(); track item) {
          <li #row>
            @if (shelf.kind === 'mediaItem') {
              <a class="entry" [qzShelfLink]="item"><qz-trainora-media-list-item [item]="item" /></a>
            } @else {
              <qz-plan-row [plan]="item" [characters]="hasRoom() ? 185 : 70" />
            }
          </li>
        }
      </ul>
    } @else if (!shelf.section() && shelf.default.value() === null) {
      <qz-call-to-action />
    } @else if (awaited(); as awaited) {
      <qz-loading class="in-the-middle" [of]="awaited" [what]="shelf.texts.what" [isEmpty]="true">
        <qz-no-entries [kind]="shelf.kind" />
      </qz-loading>
    }
  `,
  styleUrls: ['../frame/pane.scss', '../frame/middle.scss', '../entries/rows.scss', '../entries/pressable.scss'],
  styles: `
    ul {
      max-width: 830px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      overflow: hidden;
      background: var(--mat-sys-surface);

      @media (min-width: 880px) {
        margin: 24px auto;
        border: 1px solid var(--mat-sys-outline-variant);
        border-radius: 16px;
      }
    }

    li {
      content-visibility: auto;
      contain-intrinsic-block-size: auto 120px;
    }

    .dimmed {
      filter: grayscale(1);
    }

    qz-call-to-action {
      margin: 24px auto;
      padding-inline: 16px;
    }
  `,
})
export class ShelfList {
  protected readonly shelf = inject(Shelf);
  protected readonly isVisitor = inject(CurrentUser).isVisitor;
  protected readonly hasRoom = injectIsWide(600);
  protected readonly items = inPortions(this.shelf.items.value, 15);

  /** The request for which the list must wait; undefined while the person chooses a section or is led to one. */
  protected readonly awaited = computed(() => {
    const { section, items, sections, default: saved, param } = this.shelf;
    // With a section in the address only its items matter, even if the default could not be read.
    if (section()) return items;
    // Before the default is known, it is open whether the person will be led on or asked.
    if (!saved.isKnown()) return saved;
    // A saved 'atom' gives undefined, since followDefault leads there; so do two choices without a
    // default, since the dialog asks. With neither, the sections are returned, and their loading,
    // failure or emptiness is shown.
    return saved.value()?.[param] || sections.value().length > 0 ? undefined : sections;
  });

  private readonly rows = viewChildren<ElementRef<HTMLElement>>('row');
  /**
   * Read once when the list is created, so later transitions do not change which row counts as
   * left.
   */
  private readonly arrival = inject(UIRouterGlobals).successfulTransitions.peekTail();
  /** The row of the item that the person has just closed. */
  private readonly leftRow = computed(() => {
    // For plans this is 'practicePlanLibrary.practicePlans.details'; after coming from elsewhere
    // the list does not scroll.
    if (this.arrival?.from().name !== `${this.shelf.listState}.details`) return undefined;
    const { src_id: left } = this.arrival.params('from');
    // The parameter is text, so an src_id of 7 is compared as '7'. An item that is not found gives
    // index -1 and thus no row; the search is repeated as more items arrive.
    return this.rows()[this.items().findIndex(({ src_id }) => String(src_id) === left)]?.nativeElement;
  });

  constructor() {
    followDefault(this.shelf);
    // Runs after rendering, when the rows exist, and again only if leftRow yields another element.
    // More portions therefore do not pull the person back to the same row.
    afterRenderEffect(() => {
      const show = () => this.leftRow()?.scrollIntoView({ block: 'center' });
      show();
      // Again, because rows get their real height only when they are in view.
      requestAnimationFrame(show);
    });
  }
}
