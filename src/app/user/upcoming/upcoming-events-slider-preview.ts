/*
 * Shows the given events as carousel slides under a heading that names the team of the event in
 * view. The carousel reports that it moves, then the slide it rests on; `restOn` passes that slide
 * to the in-view state, from which the heading and the `isAtRest` of the slides follow.
 * `OwnAnswers`, provided here and so held per instance, decides what a slide offers: a tab for
 * each answer when there are several, otherwise `qz-event-answers`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatTab, MatTabGroup } from '@angular/material/tabs';
import { UIRouterModule } from '@uirouter/angular';
import { Carousel } from '../../core/carousel/carousel';
import { shortened } from '../../core/text/shortened';
import { UpcomingEvent } from '../user-event-repository';
import { AnswerLine } from './answer-line';
import { EventAnswers } from './event-answers';
import { EventBrief } from './event-brief';
import { injectEventInView } from './event-in-view';
import { locationLine } from './event-texts';
import { OwnAnswers } from './own-answers';
import { UntilEventOpens } from './until-event-opens';

/** The coming events on the phone app's home, a slide for each. There is at least one. */
@Component({
  selector: 'qz-user-upcoming-events-slider-preview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnswerLine,
    Carousel,
    EventAnswers,
    EventBrief,
    MatButton,
    MatTab,
    MatTabGroup,
    UIRouterModule,
    UntilEventOpens,
  ],
  providers: [OwnAnswers],
  template: `
    <div class="section-heading">
      <h2>
        Next Event: <span class="narrow-only">{{ shortTeamName() }}</span>
        <span class="wide-only">{{ event().team_name }}</span>
      </h2>
      <a matButton uiSref="user.home.upcomingEvents">All Events</a>
    </div>
    <qz-until-event-opens>
      <qz-carousel id="events-slider" label="Upcoming events" (moved)="isMoving.set(true)" (rested)="restOn($event)">
        @for (one of upcomingEvents(); track one.id) {
          <article class="card flush">
            <qz-event-brief sameDayEnd="h:mm a z" [event]="one" [place]="locationLine(one)" />
            @if (severalAnswers(one); as answers) {
              <mat-tab-group animationDuration="0ms">
                @for (attendance of answers; track attendance) {
                  <mat-tab [label]="attendance.record().member_name ?? ''">
                    <qz-answer-line [event]="one" [attendance]="attendance" />
                  </mat-tab>
                }
              </mat-tab-group>
            } @else {
              <qz-event-answers [event]="one" [isAtRest]="one === event() && !isMoving()" />
            }
          </article>
        }
      </qz-carousel>
    </qz-until-event-opens>
  `,
  styles: `
    mat-tab-group {
      background: var(--mat-sys-surface-container-low);
    }

    qz-answer-line {
      padding: 8px 16px;
    }
  `,
})
export class UserUpcomingEventsSliderPreview {
  readonly upcomingEvents = input.required<UpcomingEvent[]>();

  private readonly answers = inject(OwnAnswers);
  /**
   * Gets the input signal itself, not its value: a required input throws when it is read during
   * construction. It has to stand above `event`, which is taken from it.
   */
  private readonly inView = injectEventInView(this.upcomingEvents);

  /**
   * A template reaches only members of its class, so the imported function is repeated as one.
   */
  protected readonly locationLine = locationLine;
  /**
   * True from `moved` until `rested`. Meanwhile no slide counts as at rest, not even that of the
   * event in view.
   */
  protected readonly isMoving = signal(false);
  protected readonly event = this.inView.event;
  protected readonly shortTeamName = computed(() => shortened(this.event().team_name, 12));

  protected severalAnswers(event: UpcomingEvent) {
    const answers = this.answers.of(event);
    return Array.isArray(answers) && answers.length > 1 ? answers : undefined;
  }

  /**
   * Both signals change within one handler, so the next rendering sees the end of the movement and
   * the new slide together.
   */
  protected restOn(slide: number): void {
    this.isMoving.set(false);
    this.inView.index.set(slide);
  }
}
