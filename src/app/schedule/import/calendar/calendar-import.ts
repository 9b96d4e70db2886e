/*
 * Takes one calendar from a feed address or an uploaded file to the team's schedule. Setting the
 * source makes the rows fetch, and each event that arrives is wrapped in its own signal, which the
 * screen edits in place. Removals shorten the list and are remembered, and the import sends what
 * is left, edits included. Every new source goes through startOver, so that a list never begins
 * with the failures or removals of the one before. After the import of a feed, the removed events
 * are reported too; for a file they are not.
 */
import { Injectable, WritableSignal, computed, inject, signal } from '@angular/core';
import { Observable, catchError, concatMap, map, of, tap } from 'rxjs';
import { Analytics } from '../../../core/analytics/analytics';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { refusal } from '../../../core/failures/failure';
import { schemeAndHost } from '../../../core/links/feed-secret';
import { read } from '../../../core/loading/read';
import { toldFailure } from '../../../core/telling/told-failure';
import { ToastService } from '../../../core/toasts/toast-service';
import { TeamStore } from '../../../team/team-store';
import { importTask } from '../import-task';
import { ImportRepository } from './import-repository';
import {
  WebCalImportEvent,
  inZone,
  lacksRequiredField,
  processEventTimes,
  readCalendarTime,
} from './web-cal-import-event';

/**
 * In bytes. A file of exactly 4,000,000 bytes still passes, since only a larger one is refused.
 */
const LARGEST_FILE = 4_000_000;
const TOO_LARGE = 'That file is too large. Maximum file upload size is 4MB.';
/**
 * The objection below recognises its failure by this very text, so both places must use the
 * constant.
 */
const INCOMPLETE = 'Please input the required fields of all events.';

/** A row of the list. Its event is a signal, so that an edit redraws no other row. */
export interface ListedEvent {
  /**
   * The event's date in milliseconds, for sorting. It is 0 when the date can't be read, because an
   * invalid date turns into NaN, which falls back to 0.
   */
  day: number;
  event: WritableSignal<WebCalImportEvent>;
}

type WebCalSource = { feed: string } | { file: File };

/** The events of one calendar, from their fetching to their import. */
@Injectable()
export class CalendarImport {
  private readonly store = inject(TeamStore);
  private readonly repository = inject(ImportRepository);
  private readonly analytics = inject(Analytics);
  private readonly toasts = inject(ToastService);

  /**
   * Each start puts a new object here, so the signal changes even when the same address or file is
   * given twice.
   */
  private readonly source = signal<WebCalSource | undefined>(undefined);
  private readonly importing = importTask({
    work: () => this.send(),
    nextState: 'team.events',
    clear: () => this.clear(),
  });
  /**
   * Holds the events as they stood when removed, with any edits made before.
   */
  private removedEvents: WebCalImportEvent[] = [];

  readonly webcalUrl = signal('');
  readonly rows = read({ params: this.source, stream: ({ params }) => this.fetch(params), defaultValue: [] });
  readonly loading = computed(() => this.rows.isLoading() || this.importing.running());
  /** What is wrong with the input, found before anything is sent. */
  private readonly found = toldFailure();
  /**
   * The complaint about incomplete events goes away by itself once the last gap is filled, because
   * isIncomplete reads the signals of the rows. Other refusals stay until they are cleared.
   */
  private readonly objection = computed(() =>
    this.found()?.message === INCOMPLETE && !this.isIncomplete() ? null : this.found(),
  );
  /**
   * One failure at a time: wrong input hides a failed fetch, which hides a failed import.
   */
  readonly failure = computed(() => this.objection() ?? this.rows.failure() ?? this.importing.failure());

  getEventsFromUrl(): void {
    const feed = this.unreadFeed();
    if (feed && !this.loading()) this.startOver({ feed });
  }

  /**
   * The size is checked before anything is reset, so a refused file leaves the present list alone.
   * Emptying the address matters as well: a leftover one would count as unread, and the import
   * button would fetch it instead of importing the file's events.
   */
  getEventsFromFile(file: File): void {
    if (this.loading()) return;
    if (file.size > LARGEST_FILE) return this.found.tell(refusal(TOO_LARGE), 'The file', 'read');
    this.webcalUrl.set('');
    this.startOver({ file });
  }

  /**
   * Rows are told apart by identity, so two events with the same content can be removed
   * separately.
   */
  remove(row: ListedEvent): void {
    this.removedEvents.push(row.event());
    this.rows.update((rows) => rows.filter((other) => other !== row));
  }

  importEvents(): void {
    // An address may have been typed since the list was read. The press is then meant for that address.
    if (this.unreadFeed()) return this.getEventsFromUrl();
    if (this.isIncomplete()) return this.found.tell(refusal(INCOMPLETE), 'The events', 'imported');
    this.found.clear();
    this.importing.run();
  }

  private isIncomplete(): boolean {
    return this.rows.value().some(({ event }) => lacksRequiredField(event()));
  }

  /** The address in the field, unless its list is shown: reading it again would bring back what was removed. */
  private unreadFeed(): string {
    const feed = this.webcalUrl().trim();
    const source = this.source();
    // An address whose rows aren't known counts as unread, so leaving the field again can repeat
    // its fetch.
    const isListed = !!source && 'feed' in source && source.feed === feed && this.rows.isKnown();
    return isListed ? '' : feed;
  }

  private clear(): void {
    this.webcalUrl.set('');
    this.startOver();
  }

  /**
   * Without a source this only resets, which is how clear uses it.
   */
  private startOver(source?: WebCalSource): void {
    this.found.clear();
    this.importing.failure.clear();
    this.removedEvents = [];
    this.source.set(source);
  }

  private fetch(source: WebCalSource): Observable<ListedEvent[]> {
    const { token, time_zone } = this.store.team();
    const events =
      'feed' in source
        ? this.repository.getWebCalEvents(token, source.feed)
        : this.repository.getEventsFromIcsFile(token, source.file);
    return events.pipe(map((all) => processEventTimes(all, time_zone).map(listed)));
  }

  private send(): Observable<number> {
    const { token, time_zone } = this.store.team();
    // The times are rewritten on copies with the team's offset, such as 2031-02-05T19:30:00-05:00
    // for Toronto in winter. The rows keep their own texts.
    const events = this.rows.value().map(({ event }) => inZone(event(), time_zone));
    const properties = { 'team token': token, 'number of events imported': events.length };
    const imported = this.repository.importEvents(token, events);
    // The empty object stands in for a missing source, because "in" throws on undefined.
    if ('file' in (this.source() ?? {})) {
      return imported.pipe(
        tap(() => this.analytics.record(AnalyticsEvents.teamImportedEventsFromICSFile, properties)),
        map(() => events.length),
      );
    }
    // The removals are reported only after the import has succeeded, and the count is passed on
    // only after that report has ended.
    return imported.pipe(
      tap(() => this.analytics.record(AnalyticsEvents.webCal, { url: schemeAndHost(this.webcalUrl()), ...properties })),
      concatMap(() => this.reportRemoved(token)),
      map(() => events.length),
    );
  }

  /** Never fails, since the events themselves were imported. */
  private reportRemoved(token: string): Observable<unknown> {
    if (this.removedEvents.length === 0) return of(null);
    return this.repository.saveRemovedEvents(token, this.removedEvents).pipe(
      catchError(() => {
        this.toasts.toast('The events that you removed may come back with the feed.');
        return of(null);
      }),
    );
  }
}

/** Rows without a day come first: nothing can be imported before they are completed. */
const listed = (event: WebCalImportEvent): ListedEvent => ({
  day: +readCalendarTime(event.date) || 0,
  event: signal(event),
});
