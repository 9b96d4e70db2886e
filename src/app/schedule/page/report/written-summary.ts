import { effect, inject, signal } from '@angular/core';
import {
  EMPTY,
  MonoTypeOperatorFunction,
  Observable,
  catchError,
  filter,
  map,
  merge,
  tap,
  throwError,
  throwIfEmpty,
} from 'rxjs';
import { Failure } from '../../../core/failures/failure';
import { Server } from '../../../core/requests/server';
import { RecordSaver } from '../../../core/saved-fields/record-saver';
import { appLeft } from '../../../core/saving/app-left';
import { same } from '../../../core/saving/differences';
import { stillOpen } from '../../../core/saving/newest-answer';
import { SaveQueue } from '../../../core/saving/save-queue';
import { EventSummary } from '../../../team/events/event-details';
import { EventService } from '../../../team/events/event-service';
import { EventStore } from '../event-store';
import { UndecidedSummaries } from './undecided-summaries';

/**
 * An event's summary as a manager writes it. It saves itself, but not over a text that another manager has written
 * meanwhile: before each save it is read again.
 */
export class WrittenSummary {
  private readonly store = inject(EventStore);
  private readonly service = inject(EventService);
  private readonly server = inject(Server);
  private readonly undecided = inject(UndecidedSummaries);
  private readonly event = [this.store.teamToken, this.store.id] as const;
  /** What was written here since the last clear answer. Each of these texts may be stored. */
  private own: readonly EventSummary[] = [];

  readonly saver: RecordSaver<EventSummary>;

  /** Whether another text is stored now, and the person hasn't decided yet between that and their own. */
  readonly isUndecided = signal(false);

  /** `follow` hears how each save ends. */
  constructor(queue: SaveQueue, follow: MonoTypeOperatorFunction<EventSummary>) {
    this.saver = new RecordSaver<EventSummary>(
      {},
      { save: (summary, before) => follow(this.save(summary, before)), name: () => 'The summary', queue },
    );
    effect(() => {
      const showsStored = same(this.saver.record(), this.saver.stored());
      if (showsStored && this.isUndecided()) this.decide();
    });
  }

  /** Takes over what was read. If an earlier visit has left a text undecided, the person is asked about it again. */
  take(stored: EventSummary): void {
    this.saver.take(stored);
    const left = this.undecided.get(this.store.id);
    if (!left) return;
    this.isUndecided.set(true);
    this.saver.edit(left);
  }

  /** Saves what is typed now, and what was refused. */
  saveAll(): void {
    this.saver.send();
    if (this.saver.refusal()) this.saver.retry();
  }

  replaceOther(): void {
    this.decide();
    this.saveAll();
  }

  private decide(): void {
    this.isUndecided.set(false);
    this.undecided.delete(this.store.id);
  }

  private leaveUndecided({ summary }: EventSummary): Failure {
    this.isUndecided.set(true);
    this.undecided.set(this.store.id, { summary });
    return new Failure('refused', 409, 'It was changed meanwhile.');
  }

  private save(summary: EventSummary, before: EventSummary): Observable<EventSummary> {
    if (this.isUndecided()) return throwError(() => this.leaveUndecided(summary));
    this.own = [...this.own, summary];
    const edits = { opened: before, edited: summary, always: { summary: summary.summary } };
    const newest = merge(appLeft().pipe(map(() => before)), this.readAgain(summary, before));
    return this.server
      .mergeAndSave(`summary ${this.store.id}`, edits, newest, (merged) => this.send(merged))
      .pipe(tap(() => (this.own = stillOpen(this.own, summary))));
  }

  /** Fails if it finds a text that isn't from here and that this page hasn't shown. */
  private readAgain(written: EventSummary, before: EventSummary): Observable<EventSummary> {
    return this.service.getSummary(...this.event).pipe(
      tap((stored) => {
        if (!stored.summary || [before, ...this.own].some(({ summary }) => same(summary, stored.summary))) return;
        this.saver.take(stored);
        throw this.leaveUndecided(written);
      }),
    );
  }

  /** After an unclear answer it reads what is stored, and succeeds if that is the text. */
  private send(summary: EventSummary): Observable<EventSummary> {
    return this.service.saveSummary(...this.event, summary).pipe(
      catchError((failure: Failure) =>
        (failure.kind === 'unclear' ? this.service.getSummary(...this.event) : EMPTY).pipe(
          catchError(() => EMPTY),
          filter((stored) => same(stored.summary, summary.summary)),
          throwIfEmpty(() => failure),
        ),
      ),
    );
  }
}
