/*
 * Shows the team's last event with its score, stars, summary and roster. The event's id feeds a
 * separate read for each of these, so a section can load, fail or be empty without holding up the
 * others. Computed values then shape the score and stars for the template and decide whether a
 * section has anything to show. Where it has not, managers get a link to the event and others a
 * plain notice.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { UIRouterModule } from '@uirouter/angular';
import { Observable } from 'rxjs';
import { Loading } from '../../core/loading/loading';
import { read } from '../../core/loading/read';
import { readable } from '../../core/text/readable';
import { shortened } from '../../core/text/shortened';
import { EventService } from '../../team/events/event-service';
import { starTypes } from '../../team/events/stars';
import { Membership } from '../../team/members/membership';
import { TeamStore } from '../../team/team-store';
import { EventsAroundNow } from '../events-around-now';
import { ConfirmedRoster } from './confirmed-roster';
import { readAttendances } from './tab-attendances';

/**
 * The keys are the outcome values that a score can carry, and `look` is the CSS class of the
 * badge. A score with the outcome "Win" shows the letter W with the class "in". A new outcome
 * needs an entry here, or its badge is left out.
 */
const outcomes = {
  Win: { letter: 'W', look: 'in' },
  Tie: { letter: 'T', look: 'waiting' },
  Loss: { letter: 'L', look: 'out' },
};

/** How the team's last event went. Its tab builds this, and so reads it, only when it is first opened. */
@Component({
  selector: 'qz-team-dashboard-previous-event',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ConfirmedRoster, Loading, UIRouterModule],
  template: `
    <qz-loading class="whole-row" [of]="eventRead" what="The event" />
    @if (event(); as event) {
      @let params = { eventId: event.id };
      <h2>
        <a uiSref="team.events.show" [uiParams]="params">{{ event.title }}</a>
      </h2>
      <section>
        <h3>Results</h3>
        @if (result(); as result) {
          <p class="score">
            <span>{{ result.team }}</span>&ngsp;<b>{{ result.your_score }}</b
            >&ngsp;
            @if (result.outcome; as outcome) {
              <span class="badge" [class]="outcome.look">{{ outcome.letter }}</span>
            }
          </p>
          <p class="score">
            <span>Opponent</span>&ngsp;<b>{{ result.their_score }}</b>
          </p>
        }
        <qz-loading [of]="score" what="The score" [isEmpty]="!result()">
          @if (store.isManager()) {
            <a uiSref="team.events.show" [uiParams]="params">Add Event Score</a>
          } @else {
            No Results!
          }
        </qz-loading>
      </section>
      <section>
        <h3>Stars</h3>
        @if (hasStars()) {
          <ol>
            @for (star of threeStars(); track $index) {
              <li>{{ star?.member_name || 'N/A' }}</li>
            }
          </ol>
        }
        <qz-loading [of]="stars" what="The stars" [isEmpty]="!hasStars()">
          @if (store.isManager()) {
            <a uiSref="team.events.show" [uiParams]="params">Add Event Stars</a>
          } @else {
            No Stars!
          }
        </qz-loading>
      </section>
      <section class="whole-row">
        <h3>Post Event Summary</h3>
        @if (summary.value()?.summary; as text) {
          <p class="written">{{ readable(text) }}</p>
        }
        <qz-loading [of]="summary" what="The summary" [isEmpty]="!summary.value()?.summary">
          @if (store.isManager()) {
            <a uiSref="team.events.show" [uiParams]="params">Add Post Event Summary</a>
          } @else {
            No Post Event Summary
          }
        </qz-loading>
      </section>
      @if (event.id) {
        <section class="whole-row">
          <h3>Confirmed Roster</h3>
          <qz-confirmed-roster
            [eventId]="event.id"
            [attendances]="attendances"
            [activeTeamMemberships]="activeTeamMemberships()"
          />
        </section>
      }
    } @else if (eventRead.isKnown()) {
      <p>No Previous Event</p>
    }
  `,
  styleUrl: './event-tab.scss',
  styles: `
    section > qz-loading {
      padding-block: 0;
    }

    .score {
      display: grid;
      grid-template-columns: minmax(0, 200px) minmax(40px, auto) auto;
      place-content: start;
      align-items: center;
      gap: 12px;
      font: var(--mat-sys-body-large);
    }

    b {
      font: var(--mat-sys-headline-small);
      font-weight: 600;
      text-align: end;
    }

    ol {
      margin: 0;
      padding-inline-start: 20px;
      font: var(--mat-sys-body-large);
    }
  `,
})
export class TeamDashboardPreviousEvent {
  readonly activeTeamMemberships = input.required<readonly Membership[]>();

  private readonly service = inject(EventService);
  protected readonly store = inject(TeamStore);
  /**
   * The counterpart of the read that the next event's tab takes from the same service. The
   * template uses its isKnown() to tell a team without a previous event from one whose event is
   * still loading.
   */
  protected readonly eventRead = inject(EventsAroundNow).previous;
  protected readonly event = this.eventRead.value;
  protected readonly readable = readable;

  /**
   * These three reads stay apart instead of being joined, so a failed score does not hide the
   * stars or the summary. Each is given to its own loading element in the template.
   */
  protected readonly stars = this.readOfEvent((token, id) => this.service.stars(token, id).all());
  protected readonly score = this.readOfEvent((token, id) => this.service.getScore(token, id));
  protected readonly summary = this.readOfEvent((token, id) => this.service.getSummary(token, id));
  /**
   * Only the confirmed roster uses these here; this tab offers no toggles for the person's own
   * answer.
   */
  protected readonly attendances = readAttendances(() => this.event()?.id);

  /**
   * Gives one slot for each star type, in the order of starTypes, whatever order the stars arrive
   * in. A type without a star leaves undefined, which the template shows as N/A. If a type occurs
   * twice, findLast takes the later one: with types A, B, A, the slot for A holds the third star.
   */
  protected readonly threeStars = computed(() =>
    starTypes.map((type) => this.stars.value()?.findLast(({ star_type }) => star_type === type)),
  );
  /**
   * The length of threeStars says nothing, as its empty slots count too, so this looks for a
   * filled one. Both the list and the notice for no stars depend on it.
   */
  protected readonly hasStars = computed(() => this.threeStars().some(Boolean));
  /**
   * Undefined means that there is nothing to show, and the template then falls back to its notice
   * for an empty score.
   */
  protected readonly result = computed(() => {
    // The empty object lets the destructuring work while the read has no value.
    const { your_score, their_score, outcome } = this.score.value() ?? {};
    if (!your_score && !their_score && !outcome) return undefined;
    // One filled field is enough to get here. With your_score 3 and no their_score, the opponent's
    // side reads N/A, while a their_score of 0 becomes the text "0" and is kept. The event's own
    // team name goes before the store's.
    return {
      team: shortened(this.event()?.team?.name ?? this.store.team().name, 20),
      your_score,
      their_score: String(their_score ?? '') || 'N/A',
      outcome: outcome && outcomes[outcome],
    };
  });

  /**
   * Ties a request to the id of the event on show: params reads the event signal, so another event
   * leads to another request. The team's token is taken from the store when the request is made.
   */
  private readOfEvent<T>(request: (teamToken: string, eventId: number) => Observable<T>) {
    return read({ params: () => this.event()?.id, stream: ({ params: id }) => request(this.store.token, id) });
  }
}
