/*
 * Links an event to its neighbours and to the list of all events. A neighbour that the previous
 * page has handed over is used as it is, and any other is requested after the first render.
 * Nothing shows until `isSettled`, so that the links don't come in one by one. Each link hands
 * over its target and also the current event as the neighbour on the other side: going from event
 * 12 to the next passes 12 on as `previousEvent`.
 */
import { ChangeDetectionStrategy, Component, afterNextRender, computed, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import arrowBack from 'icons/arrow_back.svg';
import arrowForward from 'icons/arrow_forward.svg';
import arrowUpward from 'icons/arrow_upward.svg';
import { of } from 'rxjs';
import { Icon } from '../../core/icons/icon';
import { read } from '../../core/loading/read';
import { TeamEvent } from '../../team/events/event';
import { EventRepository } from '../../team/events/event-repository';
import { EventStore } from './event-store';

/** The links to the previous and next event. They pass on the records that the next page would otherwise read again. */
@Component({
  selector: 'qz-event-navigation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Icon, MatButton, UIRouterModule],
  host: { role: 'navigation', 'aria-label': 'Other events' },
  template: `
    @if (isSettled()) {
      @if (previous.value(); as event) {
        <a
          matButton
          class="previous"
          uiSref="team.events.show"
          [uiParams]="{ eventId: event.id, event, nextEvent: store.event() }"
        >
          <mat-icon [svg]="icons.arrowBack" />
          Previous <span class="wide-only">Event</span>
        </a>
      }
      <a matButton class="all" uiSref="team.events"><mat-icon [svg]="icons.arrowUpward" /> Events</a>
      @if (next.value(); as event) {
        <a
          matButton
          class="next"
          uiSref="team.events.show"
          [uiParams]="{ eventId: event.id, event, previousEvent: store.event() }"
        >
          Next <span class="wide-only">Event</span>
          <mat-icon iconPositionEnd [svg]="icons.arrowForward" />
        </a>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template: 'previous all next' 40px / 1fr auto 1fr;
      margin-bottom: -4px !important;
    }

    .previous {
      grid-area: previous;
      justify-self: start;
    }

    .all {
      grid-area: all;
    }

    .next {
      grid-area: next;
      justify-self: end;
    }
  `,
})
export class EventNavigation {
  protected readonly store = inject(EventStore);
  private readonly repository = inject(EventRepository);
  /**
   * Holds both reads back until the page has been rendered once, so that the neighbours don't
   * compete with what the page itself needs first.
   */
  private readonly isDrawn = signal(false);

  protected readonly icons = { arrowBack, arrowForward, arrowUpward };
  /**
   * `neighbour` reads the store's event right here, so `store` has to be initialised above.
   */
  protected readonly previous = this.neighbour(this.store.previousEvent, 'getPreviousEvent');
  protected readonly next = this.neighbour(this.store.nextEvent, 'getNextEvent');
  /** The service fails if there is no such event. */
  protected readonly isSettled = computed(() => {
    // At the first event of a team the request for the previous one fails, so waiting for both to
    // be known would hide the links forever. One failure is therefore enough, even if the other
    // read is still under way; its link then appears when it arrives.
    const both = [this.previous, this.next];
    return both.every(({ isKnown }) => isKnown()) || both.some(({ failure }) => failure());
  });

  constructor() {
    // Runs once, after the next render, and only in a browser.
    afterNextRender(() => this.isDrawn.set(true));
  }

  /**
   * `request` names the repository's method, so that one function serves both directions.
   */
  private neighbour(known: TeamEvent | undefined, request: 'getPreviousEvent' | 'getNextEvent') {
    return read({
      // Turns false into undefined, the value that keeps a resource idle; a plain false would
      // count as a parameter and start the read at once.
      params: () => this.isDrawn() || undefined,
      // `of` delivers the known event without a request, in the same form as the repository's
      // answer, so the template needn't tell them apart.
      stream: () => (known ? of(known) : this.repository[request](this.store.teamToken, this.store.id)),
    });
  }
}
