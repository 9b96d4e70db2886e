/*
 * Shows the coming events in a virtual list that grows as it is scrolled. `rows` puts empty rows
 * after the loaded events, and once the list draws one of them, the effect asks `UpcomingPages`
 * for more. An empty row is a placeholder, or the offer to try again after a failure. Cards leave
 * the page when they are scrolled away, so what must outlast them is kept here: which are open,
 * their answers, and the place in the list.
 */
import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { ChangeDetectionStrategy, Component, computed, effect, inject, signal, viewChild } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import arrowBack from 'icons/arrow_back.svg';
import keyboardArrowDown from 'icons/keyboard_arrow_down.svg';
import { Icon } from '../../core/icons/icon';
import { LoadFailed } from '../../core/loading/load-failed';
import { Loading } from '../../core/loading/loading';
import { ListPlace, MeasuredRows } from '../../core/loading/measured-rows';
import { injectFoundAgain } from '../../core/navigation/found-again';
import { PreviousState } from '../../core/navigation/previous-state';
import { UpcomingEvent } from '../user-event-repository';
import { EventAnswers } from './event-answers';
import { EventBrief } from './event-brief';
import { OwnAnswers } from './own-answers';
import { UntilEventOpens } from './until-event-opens';
import { UpcomingPages } from './upcoming-pages';
import { UpdateSize } from './update-size';

/**
 * The least number of empty rows while more events are to come.
 */
const PLACEHOLDERS = 5;

/** All the person's coming events. More are fetched as the end comes into view. */
@Component({
  selector: 'qz-user-upcoming-events-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    EventAnswers,
    EventBrief,
    Icon,
    LoadFailed,
    Loading,
    MatIconButton,
    MeasuredRows,
    UIRouterModule,
    UntilEventOpens,
    UpdateSize,
  ],
  providers: [OwnAnswers, UpcomingPages],
  host: { class: 'page narrow' },
  template: `
    <header class="row">
      <a matIconButton aria-label="Back" [uiSref]="back.name" [uiParams]="back.params">
        <mat-icon [svg]="icons.arrowBack" />
      </a>
      <h1>Events</h1>
    </header>
    <qz-loading [of]="pages.firstPage" what="Your events" [isEmpty]="rows().length === 0">
      You do not have any upcoming events.
    </qz-loading>
    @if (rows().length > 0) {
      <qz-until-event-opens>
        <cdk-virtual-scroll-viewport qzUpdateSize [qzMeasuredRows]="180" [place]="listPlace">
          <div
            *cdkVirtualFor="let event of rows(); let index = index; trackBy: place; templateCacheSize: 0"
            class="place"
            [attr.data-row]="index"
          >
            @if (event) {
              @let isOpen = opened().has(event.id);
              <article class="card flush">
                <qz-event-brief class="clickable" [event]="event" [place]="event.location_address">
                  <span class="team">{{ event.team_name }}</span>
                </qz-event-brief>
                <button
                  type="button"
                  class="plain-button"
                  [attr.aria-expanded]="isOpen"
                  (click)="showAttendance(event)"
                >
                  In or Out? <mat-icon [svg]="icons.keyboardArrowDown" />
                </button>
                @if (isOpen) {
                  <qz-event-answers [event]="event" />
                }
              </article>
            } @else if (pages.nextPage.failure()) {
              <qz-load-failed what="More events" (again)="pages.nextPage.reload()" />
            } @else {
              <div class="card flush placeholder"></div>
            }
          </div>
        </cdk-virtual-scroll-viewport>
      </qz-until-event-opens>
    }
  `,
  styleUrl: './upcoming-events-list.scss',
})
export class UserUpcomingEventsList {
  private readonly answers = inject(OwnAnswers);
  /**
   * Undefined until there are rows, since the viewport is drawn only then.
   */
  private readonly viewport = viewChild(MeasuredRows);
  protected readonly pages = inject(UpcomingPages);

  protected readonly icons = { arrowBack, keyboardArrowDown };
  /**
   * Without a state to go back to, the arrow leads to the person's home.
   */
  protected readonly back = inject(PreviousState).wayBack ?? { name: 'user.home', params: {} };
  /**
   * Rows are tracked by index because empty ones have no id. A placeholder thus becomes its
   * event's card in the same row.
   */
  protected readonly place = (index: number) => index;
  /** The events whose answers are open. Kept here, since cards are removed when they are scrolled away. */
  protected readonly opened = signal<ReadonlySet<number>>(new Set());
  /**
   * Not a signal, so a change of it alone doesn't work out `rows` again.
   */
  protected listPlace: ListPlace = { top: 0, heights: [] };
  /**
   * The empty rows are undefined, which is how the template tells them from events. With 20 events
   * loaded, more to come and no earlier place, there are 25 rows.
   */
  protected readonly rows = computed(() => [...this.pages.loadedEvents(), ...Array<undefined>(this.rowsToCome())]);

  constructor() {
    // The first function gives the place to keep, and the second puts back one that was kept.
    injectFoundAgain()(
      'list',
      () => this.listPlace,
      (left) => (this.listPlace = left),
    );
    effect(() => {
      // With 20 events loaded, drawing up to 21 asks for more. Both numbers are read on each run,
      // so the comparison is made again when events are added, and a screen that still shows empty
      // rows asks for the next page.
      if ((this.viewport()?.drawnUntil() ?? 0) > this.pages.loadedEvents().length) this.pages.loadMore();
    });
  }

  /**
   * Opens or closes the answers of one card, and loads them on opening.
   */
  protected showAttendance(event: UpcomingEvent): void {
    // A copy, since a signal that is set to the same object doesn't tell anyone of a change.
    const opened = new Set(this.opened());
    // `delete` returns true if the event was open, so this one call both checks and closes.
    if (!opened.delete(event.id)) {
      opened.add(event.id);
      // `OwnAnswers` ignores this for answers that are loading or held, so opening a card again
      // sends a request only after a failure.
      this.answers.load(event);
    }
    this.opened.set(opened);
  }

  /**
   * The order of the checks matters. At the end of the list no row may follow, or the effect would
   * go on asking. A failure has to come before the placeholders, since each empty row shows "Try
   * again" while there is one.
   */
  private rowsToCome(): number {
    if (!this.pages.hasMore()) return 0;
    // The row with "Try again".
    if (this.pages.nextPage.failure()) return 1;
    // After coming back, the list has as many rows as before from the start.
    return Math.max(PLACEHOLDERS, this.listPlace.heights.length - this.pages.loadedEvents().length);
  }
}
