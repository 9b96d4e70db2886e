import { Injectable, computed, effect, inject, signal } from '@angular/core';
import { NonNullableFormBuilder } from '@angular/forms';
import { EMPTY, Observable, catchError, finalize, forkJoin, map, switchMap, tap } from 'rxjs';
import { Properties } from '../../../core/analytics/analytics';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../../core/events/application-events';
import { Failure, refusal } from '../../../core/failures/failure';
import { enteredValues, trimmed } from '../../../core/fields/entered-values';
import { withRecord } from '../../../core/loading/list-changes';
import { read } from '../../../core/loading/read';
import { Server } from '../../../core/requests/server';
import { same } from '../../../core/saving/differences';
import { stillOpen } from '../../../core/saving/newest-answer';
import { task } from '../../../core/tasks/task';
import { toldFailure } from '../../../core/telling/told-failure';
import { TeamEvent } from '../../../team/events/event';
import { EventScore, EventStar, EventSummary } from '../../../team/events/event-details';
import { EventService } from '../../../team/events/event-service';
import { StarType, starNames, starTypes } from '../../../team/events/stars';
import { EventStore } from '../event-store';
import { WrittenSummaries } from './written-summaries';

const analyticsOf = {
  'qz.event.scoreUpdated': AnalyticsEvents.eventUpdatedScore,
  'qz.event.summaryUpdated': AnalyticsEvents.eventUpdatedSummary,
  'qz.event.starAssigned': AnalyticsEvents.eventUpdatedStar,
  'qz.event.postEventReportSent': AnalyticsEvents.postEventReportSent,
};

const NO_SCORE: EventScore = { your_score: '', their_score: '', outcome: 'Tie' };

/** The record to edit: also a stored score may lack its outcome, which the service wants with every save. */
const scoreFrom = (stored: Partial<EventScore> = {}): EventScore => ({
  ...NO_SCORE,
  ...stored,
  outcome: stored.outcome || NO_SCORE.outcome,
});

/** What the team reads. */
const contents = ({ title }: TeamEvent, score: Partial<EventScore>, stars: unknown[], { summary }: EventSummary) => {
  const { your_score, their_score, outcome } = scoreFrom(score);
  return [title, your_score, their_score, outcome, stars, summary].map(trimmed);
};

/** How an event ended: its score, its stars and its summary. The team gets only what a manager has seen. */
@Injectable()
export class EventReport {
  private readonly store = inject(EventStore);
  private readonly service = inject(EventService);
  private readonly server = inject(Server);
  private readonly events = inject(ApplicationEvents);
  private readonly event = [this.store.teamToken, this.store.id] as const;
  private readonly starList = this.service.stars(...this.event);

  /** The picked stars that aren't stored yet. */
  private readonly picks = signal<{ type: StarType; member_id: number }[]>([]);

  readonly written = inject(WrittenSummaries).of(this.event);
  private readonly queue = this.written.saver.queue;

  readonly score = read(this.source(() => this.service.getScore(...this.event)));
  readonly stars = read({ ...this.source(() => this.starList.all()), defaultValue: [] });
  readonly summary = read(this.source(() => this.written.read()));
  readonly isKnown = computed(() => [this.score, this.stars, this.summary].every(({ isKnown }) => isKnown()));

  /** Why the last save or sending failed. That of the summary stands below its text, where someone may be writing. */
  readonly failure = toldFailure();

  /** The score as a manager has it on the screen. */
  readonly scoreForm = inject(NonNullableFormBuilder).group(NO_SCORE);
  readonly scoreSaving = task('The score', 'saved', () => {
    this.failure.clear();
    return this.queue.run(() => this.saveScore());
  });

  /** Not if it was sent since the page opened, but not by the last press: the team may have got another text. */
  readonly isSentAsSeen = signal(Boolean(this.store.event().was_post_event_summary_sent));

  /** Saves all that stands on the page, and sends the report if that is then what is stored. */
  readonly sending = task('The report', 'sent', () => {
    this.failure.clear();
    this.isSentAsSeen.set(false);
    this.written.saveAll();
    const members = starTypes.map((type) => this.memberOf(type));
    const seen = contents(this.store.event(), this.scoreForm.getRawValue(), members, this.written.saver.record());
    if (this.scoreForm.dirty) this.scoreSaving.run();
    const isSaved = () => !this.failure() && !this.written.saver.refusal();
    return this.queue.runAfterAll(() => (isSaved() ? this.sendIfSeen(seen) : EMPTY));
  });

  readonly isBusy = computed(() => {
    const { picks, scoreSaving, sending, written } = this;
    return picks().length > 0 || scoreSaving.running() || sending.running() || written.saver.saving();
  });

  constructor() {
    effect(() => {
      const { your_score, their_score, outcome } = scoreFrom(this.score.value());
      if (this.scoreForm.dirty) return;
      this.scoreForm.reset({ your_score: `${your_score ?? ''}`, their_score: `${their_score ?? ''}`, outcome });
    });
    this.written.saved = () => this.tell('qz.event.summaryUpdated');
  }

  starOf(type: StarType, stars = this.stars.value()): EventStar | undefined {
    return stars.findLast(({ star_type }) => star_type === type);
  }

  /** Who shows as this star: the one picked last, or else the one who is stored. */
  memberOf(type: StarType): number | undefined {
    return (this.picks().findLast((pick) => pick.type === type) ?? this.starOf(type))?.member_id;
  }

  pickStar(type: StarType, member_id: number): void {
    const pick = { type, member_id };
    const done = finalize<unknown>(() =>
      this.picks.update((picks) => stillOpen(picks, pick, (other) => other.type === type)),
    );
    this.failure.clear();
    this.picks.update((picks) => [...picks, pick]);
    this.queue.run(() => (this.memberOf(type) === member_id ? this.saveStar(type, member_id) : EMPTY).pipe(done));
  }

  /** Shows what others have changed. What can't be read stays as it is on the page. */
  refresh(): void {
    this.store.readAgain().subscribe({
      next: (event) => event.was_post_event_summary_sent || this.sending.running() || this.isSentAsSeen.set(false),
      error: () => undefined,
    });
    for (const part of [this.score, this.stars, this.summary]) part.reload();
  }

  /** Only a past event has a report. */
  private source<T>(stream: () => Observable<T>) {
    return { params: () => this.store.isPast() || undefined, stream };
  }

  private saveStar(star_type: StarType, member_id: number): Observable<unknown> {
    const held = this.starOf(star_type);
    return this.starList.save({ ...held, star_type, member_id }, this.stars).pipe(
      tap((stored) => {
        this.stars.update(withRecord(stored));
        this.tell('qz.event.starAssigned', { 'member id': stored.member_id, 'star type': stored.star_type });
      }),
      catchError((failure: Failure) => {
        this.failure.tell(failure, `The ${starNames[star_type]}`, 'saved');
        // The star may be stored all the same: by another manager, or by a save whose answer was lost.
        const newest = this.starList.all().pipe(tap((stars) => this.stars.update(() => stars)));
        return newest.pipe(catchError(() => EMPTY));
      }),
    );
  }

  private saveScore(): Observable<unknown> {
    const opened = scoreFrom(this.score.value());
    const newest = this.service.getScore(...this.event).pipe(map(scoreFrom));
    const save = (score: EventScore) => this.service.saveScore(...this.event, score);
    // A whole result is one decision. But a side that was left empty decides nothing.
    const fields = Object.values(this.scoreForm.controls);
    if (this.scoreForm.dirty && fields.every(({ value }) => value?.trim())) fields.forEach((one) => one.markAsDirty());
    const edits = { opened, edited: opened, always: enteredValues(this.scoreForm) };
    return this.server.mergeAndSave(`score ${this.store.id}`, edits, newest, save).pipe(
      tap(({ outcome, your_score, their_score }) =>
        this.tell('qz.event.scoreUpdated', { outcome, 'your score': your_score, 'their score': their_score }),
      ),
      catchError((failure: Failure) => {
        this.failure.tell(failure, 'The score', 'saved');
        return failure.kind === 'unsent' ? EMPTY : newest.pipe(catchError(() => EMPTY));
      }),
      tap((stored) => {
        this.scoreForm.markAsPristine();
        this.score.update(() => stored);
      }),
    );
  }

  /** Another manager may have changed or sent it meanwhile, and so may an earlier attempt whose answer was lost. */
  private sendIfSeen(seen: unknown[]): Observable<unknown> {
    const [score, summary] = [this.service.getScore(...this.event), this.written.read()];
    return forkJoin([this.store.readAgain(), score, this.starList.all(), summary]).pipe(
      switchMap(([event, score, stars, summary]) => {
        this.score.update(() => score);
        this.stars.update(() => stars);
        if (event.was_post_event_summary_sent) return EMPTY;
        const members = starTypes.map((type) => this.starOf(type, stars)?.member_id);
        const isSeen = same(seen, contents(event, score, members, summary));
        if (!isSeen) throw refusal('The report was changed meanwhile, so it is not sent. Please look at it first.');
        this.isSentAsSeen.set(true);
        return this.service
          .sendPostEventReport(...this.event)
          .pipe(tap({ error: ({ kind }: Failure) => this.isSentAsSeen.set(kind === 'unclear') }));
      }),
      tap(() => {
        this.store.amend({ was_post_event_summary_sent: true });
        this.tell('qz.event.postEventReportSent');
      }),
      catchError((failure: Failure) => {
        this.failure.tell(failure, 'The report', 'sent');
        this.refresh();
        return EMPTY;
      }),
    );
  }

  private tell(what: keyof typeof analyticsOf, more?: Properties): void {
    this.store.recordV2(analyticsOf[what], more);
    this.events.announce(what);
  }
}
