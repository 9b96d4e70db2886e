import { Injectable, computed, effect, inject, signal } from '@angular/core';
import { NonNullableFormBuilder } from '@angular/forms';
import { EMPTY, Observable, catchError, finalize, map, tap } from 'rxjs';
import { Properties } from '../../../core/analytics/analytics';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../../core/events/application-events';
import { Failure } from '../../../core/failures/failure';
import { trimmed } from '../../../core/fields/entered-values';
import { withRecord } from '../../../core/loading/list-changes';
import { read } from '../../../core/loading/read';
import { Server } from '../../../core/requests/server';
import { stillOpen } from '../../../core/saving/newest-answer';
import { SaveQueue } from '../../../core/saving/save-queue';
import { task } from '../../../core/tasks/task';
import { toldFailure } from '../../../core/telling/told-failure';
import { EventScore, EventStar } from '../../../team/events/event-details';
import { EventService } from '../../../team/events/event-service';
import { StarType, starNames } from '../../../team/events/stars';
import { EventStore } from '../event-store';
import { WrittenSummary } from './written-summary';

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

/**
 * How an event ended: its score, its stars and its summary. Saves run one after another, and the report is sent after
 * all of them, so the team gets what the manager sees.
 */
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
  private readonly queue = new SaveQueue();
  private failures = 0;

  readonly score = read(this.source(() => this.service.getScore(...this.event)));
  readonly stars = read({ ...this.source(() => this.starList.all()), defaultValue: [] });
  readonly summary = read(
    this.source(() => this.service.getSummary(...this.event).pipe(tap((stored) => this.written.take(stored)))),
  );
  readonly isLoading = computed(
    () => !this.store.isPast() || [this.score, this.stars, this.summary].some(({ isLoading }) => isLoading()),
  );

  /** Why the last save or sending failed. That of the summary stands below its text, where someone may be writing. */
  readonly failure = toldFailure();

  readonly written = new WrittenSummary(
    this.queue,
    tap({ next: () => this.tell('qz.event.summaryUpdated'), error: () => this.failures++ }),
  );

  /** The score as a manager has it on the screen. */
  readonly scoreForm = inject(NonNullableFormBuilder).group(NO_SCORE);
  readonly scoreSaving = task('The score', 'saved', () => {
    this.failure.clear();
    return this.queue.run(() => this.saveScore());
  });

  readonly sending = task('The report', 'sent', () => {
    const failuresBefore = this.failures;
    this.failure.clear();
    this.written.saveAll();
    if (this.scoreForm.dirty) this.scoreSaving.run();
    return this.queue.runAfterAll(() => (this.failures === failuresBefore ? this.send() : EMPTY));
  });

  readonly isBusy = computed(
    () =>
      this.written.saver.saving() || this.picks().length > 0 || this.scoreSaving.running() || this.sending.running(),
  );

  constructor() {
    effect(() => {
      const { your_score, their_score, outcome } = scoreFrom(this.score.value());
      this.scoreForm.reset({ your_score: `${your_score ?? ''}`, their_score: `${their_score ?? ''}`, outcome });
    });
  }

  starOf(type: StarType): EventStar | undefined {
    return this.stars.value().findLast(({ star_type }) => star_type === type);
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
        this.fail(failure, `The ${starNames[star_type]}`, 'saved');
        // The star may be stored all the same: by another manager, or by a save whose answer was lost.
        const stored = held ? this.starList.get(held.id).pipe(map((star) => [star])) : this.starList.all();
        return stored.pipe(
          tap((list) => list.forEach((star) => this.stars.update(withRecord(star)))),
          catchError(() => EMPTY),
        );
      }),
    );
  }

  private saveScore(): Observable<unknown> {
    const opened = scoreFrom(this.score.value());
    const { your_score, their_score, outcome } = this.scoreForm.getRawValue();
    const edited = { ...opened, your_score: trimmed(your_score), their_score: trimmed(their_score), outcome };
    const newest = this.service.getScore(...this.event).pipe(map(scoreFrom));
    const save = (score: EventScore) => this.service.saveScore(...this.event, score);
    return this.server.mergeAndSave(`score ${this.store.id}`, { opened, edited }, newest, save).pipe(
      tap((stored) => {
        const { outcome, your_score, their_score } = stored;
        this.score.update(() => stored);
        this.tell('qz.event.scoreUpdated', { outcome, 'your score': your_score, 'their score': their_score });
      }),
      catchError((failure: Failure) => {
        this.fail(failure, 'The score', 'saved');
        this.score.reload();
        return EMPTY;
      }),
    );
  }

  private send(): Observable<unknown> {
    return this.service.sendPostEventReport(...this.event).pipe(
      tap(() => {
        this.store.amend({ was_post_event_summary_sent: true });
        this.tell('qz.event.postEventReportSent');
      }),
      catchError((failure: Failure) => {
        this.fail(failure, 'The report', 'sent');
        return EMPTY;
      }),
    );
  }

  private tell(what: keyof typeof analyticsOf, more?: Properties): void {
    this.store.recordV2(analyticsOf[what], more);
    this.events.announce(what);
  }

  private fail(failure: Failure, what: string, done: string): void {
    this.failures++;
    this.failure.tell(failure, what, done);
  }
}
