/*
 * Shows one event out of a list, with buttons to go to the one before or after.
 * `injectEventInView` holds the index, derives the event from it and loads the event's answers,
 * while `step` is what moves the index here. The card provides its own `OwnAnswers`, so the
 * loading and `qz-event-answers` work on the same instance, and answers are kept for as long as
 * the card exists. "Next Event" is removed at the last event, so its click handler first moves the
 * focus to the previous button, which would otherwise be lost.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { UIRouterModule } from '@uirouter/angular';
import chevronLeft from 'icons/chevron_left.svg';
import chevronRight from 'icons/chevron_right.svg';
import { Icon } from '../../core/icons/icon';
import { UpcomingEvent } from '../user-event-repository';
import { EventAnswers } from './event-answers';
import { EventBrief } from './event-brief';
import { injectEventInView } from './event-in-view';
import { locationLine } from './event-texts';
import { OwnAnswers } from './own-answers';
import { UntilEventOpens } from './until-event-opens';

/** The coming events on the web site's home, one at a time. There is at least one. */
@Component({
  selector: 'qz-user-upcoming-events-card-preview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EventAnswers, EventBrief, Icon, MatButton, UIRouterModule, UntilEventOpens],
  providers: [OwnAnswers],
  template: `
    <h2 class="section-heading wide-only">Next Event: {{ event().team_name }}</h2>
    <div class="card flush">
      <nav aria-label="Upcoming events">
        <button
          #previous
          matButton
          type="button"
          disabledInteractive
          [disabled]="eventIndex() === 0"
          (click)="step(-1)"
        >
          <mat-icon [svg]="icons.chevronLeft" />Prev<span class="wide-only">ious</span> Event
        </button>
        <a matButton uiSref="user.home.upcomingEvents">All Events</a>
        @if (!isLast()) {
          <button matButton type="button" (click)="step(1); isLast() && previous.focus()">
            Next Event<mat-icon iconPositionEnd [svg]="icons.chevronRight" />
          </button>
        }
      </nav>
      <qz-until-event-opens>
        <qz-event-brief class="clickable" aria-live="polite" [event]="event()" [place]="place()" />
        <qz-event-answers [event]="event()" />
      </qz-until-event-opens>
    </div>
  `,
  styles: `
    :host {
      display: block;

      @media (min-width: 600px) {
        --inset: 24px;
        --leaf-size: 72px;
        --title-font: var(--mat-sys-title-large);
      }
    }

    h2 {
      display: block;
      overflow: hidden;
      line-height: 48px;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    nav {
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      padding: 4px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      white-space: nowrap;

      @media (max-width: 359px) {
        --mat-button-text-horizontal-padding: 6px;
        --mat-button-text-with-icon-horizontal-padding: 4px;
      }

      button:first-child {
        justify-self: start;
      }

      button:last-child {
        justify-self: end;
      }
    }
  `,
})
export class UserUpcomingEventsCardPreview {
  /**
   * Must not be empty: the template reads the event's fields without a check.
   */
  readonly upcomingEvents = input.required<UpcomingEvent[]>();

  /**
   * Has to run while the fields are being set, since it calls `inject` and `effect`. The required
   * input isn't bound yet at that time, so only the signal is passed and not its value.
   */
  private readonly inView = injectEventInView(this.upcomingEvents);
  protected readonly icons = { chevronLeft, chevronRight };
  /**
   * Can be written to. A new list sets it again, to where the event in view has moved.
   */
  protected readonly eventIndex = this.inView.index;
  protected readonly event = this.inView.event;
  /** Whether "Next Event" is hidden. */
  protected readonly isLast = computed(() => this.eventIndex() === this.upcomingEvents().length - 1);
  /**
   * This has a text even without an address, so the card keeps its line for the place.
   */
  protected readonly place = computed(() => locationLine(this.event()));

  /**
   * Moves by one event, back with -1 and on with 1.
   */
  protected step(by: number): void {
    // A button with `disabledInteractive` can still be clicked, so the range is checked here: at
    // index 0, a step of -1 looks up the entry -1, finds nothing and leaves the index alone. With
    // three events, a step of 1 from index 2 ends the same way.
    if (this.upcomingEvents()[this.eventIndex() + by]) this.eventIndex.update((index) => index + by);
  }
}
