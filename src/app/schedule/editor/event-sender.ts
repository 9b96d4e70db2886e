/*
 * Turns a draft into a request and emits the event as it was saved. For an event of a series it
 * first asks how far the change should reach. A new event is sent as it is, while an existing one
 * is merged with its newest stored state, so that changes by others can be respected. The result
 * is then recorded for analytics.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { EMPTY, Observable, map, of, switchMap, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { formatInZone } from '../../core/dates/dates';
import { injectOpenDialog } from '../../core/dialogs/dialog';
import { Server } from '../../core/requests/server';
import { TeamEvent } from '../../team/events/event';
import { EventRepository, SaveOptions } from '../../team/events/event-repository';
import { TeamStore } from '../../team/team-store';
import { EventDraft } from './event-draft';
import { together } from './event-fields';
import { RepeatSeriesModal } from './repeat-series-modal';

/** Sends what was edited to the service, for one event or for its series. Provided by the screen that edits it. */
@Injectable()
export class EventSender {
  private readonly store = inject(TeamStore);
  private readonly repository = inject(EventRepository);
  private readonly server = inject(Server);
  private readonly analytics = inject(Analytics);
  private readonly openDialog = injectOpenDialog();
  private readonly screen = inject(DestroyRef);

  /**
   * Closing the dialog without an answer completes this without a value: nothing is saved or
   * recorded. The option for the whole series is left out, not sent as false, when only one event
   * changes.
   */
  send(draft: EventDraft, notifyTeam: boolean): Observable<TeamEvent> {
    return this.askAboutSeries(draft).pipe(
      switchMap((wholeSeries) =>
        this.save(draft, { notifyTeam, ...(wholeSeries && { propogateEventRepeatChanges: true }) }),
      ),
      tap((event) => this.report(event, draft)),
    );
  }

  private save(draft: EventDraft, options: SaveOptions): Observable<TeamEvent> {
    const { token } = this.store;
    const { id } = draft.event;
    const save = (event: Partial<TeamEvent>) => this.repository.save(token, event, options);
    // Without an id there is no stored event to read or merge with.
    if (id === undefined) return save(draft.record());
    // Both records are taken now, so the merge works with the draft as it was when checked and
    // answered for.
    const edits = { opened: draft.opened(), edited: draft.record(), form: draft, together };
    const newest = this.repository.get(token, id).pipe(map((stored) => draft.completed(stored)));
    return this.server.mergeAndSave(`event ${id}`, edits, newest, save);
  }

  /** Asks whether to change all upcoming events of the series. For someone who has left, only this one changes. */
  private askAboutSeries(draft: EventDraft): Observable<boolean> {
    if (!draft.isOfSeries || this.screen.destroyed) return of(false);
    return this.openDialog(RepeatSeriesModal, { closedBy: [], size: 'full-screen-when-narrow' })
      .afterClosed()
      .pipe(switchMap((answer) => (answer === undefined ? EMPTY : of(answer))));
  }

  /**
   * Runs before the form puts the saved event into the draft, so a missing id there still means
   * that the event was created.
   */
  private report(event: TeamEvent, draft: EventDraft): void {
    // Uses the zone of the event, not of the device: 00:00Z on July 5 is reported as 8:00 PM on
    // 7/4 for Toronto.
    const shown = (time: string) => formatInZone(time, draft.zone(), 'M/d/yyyy h:mm a z');
    this.analytics.record(draft.event.id === undefined ? AnalyticsEvents.createEvent : AnalyticsEvents.editEvent, {
      'event id': event.id,
      'team token': this.store.team().token,
      'event address': event.event_location?.address || 'N/A',
      'event location': event.event_location?.name || 'N/A',
      'start time': shown(event.start_time),
      'end time': shown(event.end_time),
    });
  }
}
