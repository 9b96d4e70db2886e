import { effect, inject, signal } from '@angular/core';
import { EMPTY, Observable, catchError, filter, map, merge, tap, throwError, throwIfEmpty } from 'rxjs';
import { Failure } from '../../../core/failures/failure';
import { Server } from '../../../core/requests/server';
import { RecordSaver } from '../../../core/saved-fields/record-saver';
import { appLeft } from '../../../core/saving/app-left';
import { same } from '../../../core/saving/differences';
import { EventSummary } from '../../../team/events/event-details';
import { EventService } from '../../../team/events/event-service';

const changed = () => new Failure('refused', 409, 'It was changed meanwhile.');

/**
 * An event's summary as a manager writes it. It saves itself, but only over a text that this person has read or written
 * here: before each save it is read again, and over any other text they are asked. It outlives the page.
 */
export class WrittenSummary {
  private readonly service = inject(EventService);
  private readonly server = inject(Server);
  /** What was written here. Each of these texts may be stored, also if no answer has come. */
  private readonly own: EventSummary[] = [];
  /** Whether the page has asked what is stored, and hasn't heard it yet. */
  private isUnsure = false;

  readonly saver = new RecordSaver<EventSummary>(
    {},
    {
      save: (summary, before) => this.save(summary, before),
      // Each save has just read the newest text.
      reload: () => throwError(changed),
      name: () => 'The summary',
    },
  );

  /** Whether another text is stored now, and the person hasn't decided yet between that and their own. */
  readonly isUndecided = signal(false);

  /** Hears of each save. */
  saved = (): void => undefined;

  constructor(private readonly event: readonly [teamToken: string, id: number]) {
    effect(() => same(this.saver.record(), this.saver.stored()) && this.isUndecided.set(false));
  }

  /** Shows what is stored. What couldn't be saved before stays, and is saved again. */
  read(): Observable<EventSummary> {
    const before = this.saver.stored();
    this.isUnsure = true;
    return this.service.getSummary(...this.event).pipe(
      tap((stored) => {
        if (this.isUndecided()) this.saver.take(stored);
        else if (this.saver.refusal()) this.saver.retry();
        if (this.saver.isUnsaved('summary') || this.saver.stored() !== before) return;
        // A field with the cursor in it would go on showing the old text.
        const field = document.activeElement?.closest<HTMLElement>('[field=summary]');
        if (!same(stored.summary, before.summary)) field?.blur();
        this.saver.take(stored);
        this.isUnsure = false;
      }),
    );
  }

  /** Saves what is typed now, and what was refused. */
  saveAll(): void {
    this.saver.send();
    if (this.saver.refusal()) this.saver.retry();
  }

  replaceOther(): void {
    this.isUndecided.set(false);
    this.saveAll();
  }

  private save(summary: EventSummary, before: EventSummary): Observable<EventSummary> {
    if (this.isUndecided()) return throwError(changed);
    this.own.push(summary);
    const edits = { opened: before, edited: summary, always: { summary: summary.summary } };
    // When a phone leaves the app, the save goes by what the page knows, unless it has just asked for more.
    const leftApp = this.isUnsure ? EMPTY : appLeft().pipe(map(() => before));
    const newest = merge(leftApp, this.readAgain(before));
    return this.server
      .mergeAndSave(`summary ${this.event[1]}`, edits, newest, (merged) => this.send(merged))
      .pipe(tap(() => this.saved()));
  }

  /** Fails if it finds a text that isn't from here and that this page hasn't shown. */
  private readAgain(before: EventSummary): Observable<EventSummary> {
    return this.service.getSummary(...this.event).pipe(
      tap((stored) => {
        this.isUnsure = false;
        if (!stored.summary || [before, ...this.own].some(({ summary }) => same(summary, stored.summary))) return;
        this.saver.take(stored);
        this.isUndecided.set(true);
        throw changed();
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
