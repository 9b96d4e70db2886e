/*
 * Reads, attaches and removes the training content of an event, and tells the application about
 * each change. All three requests share one address, made of the team, the event and the kind. A
 * change is announced and recorded only after its request has succeeded, and attachedList updates
 * its items from the announcement.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { Analytics } from '../../core/analytics/analytics';
import * as AnalyticsEvents from '../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../core/events/application-events';
import { Repository } from '../../core/requests/repository';
import { ItemKind, LibraryItem } from '../library-item';

/** One of an event's two lists of training content. */
export interface EventList {
  teamToken: string;
  eventId: string;
  kind: ItemKind;
}

/**
 * These names have to match those that are put together from kind and change, here in tell and in
 * attachedList.
 */
declare module '../../core/events/application-events' {
  /** The events carry the item that was sent, not the service's answer. */
  interface ApplicationEventMap {
    'qz.event.content.mediaItem.attached': Attachment;
    'qz.event.content.mediaItem.unattached': Attachment;
    'qz.event.content.practicePlan.attached': Attachment;
    'qz.event.content.practicePlan.unattached': Attachment;
  }
}

export interface Attachment {
  eventId: string;
  item: LibraryItem;
}

/**
 * The keys attached and unattached are also the values of tell's change, which picks the analytics
 * event by them.
 */
const KINDS = {
  mediaItem: {
    path: 'media',
    attached: AnalyticsEvents.eventTrainoraMediaItemAttached,
    unattached: AnalyticsEvents.eventTrainoraMediaItemUnAttached,
  },
  practicePlan: {
    path: 'practice-plans',
    attached: AnalyticsEvents.eventTrainoraPracticePlanAttached,
    unattached: AnalyticsEvents.eventTrainoraPracticePlanUnAttached,
  },
};

@Injectable({ providedIn: 'root' })
export class EventContentRepository extends Repository {
  private readonly events = inject(ApplicationEvents);
  private readonly analytics = inject(Analytics);

  all(list: EventList): Observable<LibraryItem[]> {
    return this.server.get(this.addressOf(list)).list();
  }

  attach(list: EventList, item: LibraryItem): Observable<void> {
    const stored = this.server.post(this.addressOf(list), item).done();
    // A refused request skips this, so no list takes in an item that wasn't stored.
    return stored.pipe(tap(() => this.tell('attached', list, item)));
  }

  unattach(list: EventList, item: LibraryItem): Observable<void> {
    // The activity is left out if the item has none, as spreading undefined adds nothing. An item
    // 12 of soccer is removed with both parameters, one without an activity with src_id=12 alone.
    const params = { ...(item.activity && { activity: item.activity }), src_id: item.src_id };
    const removed = this.server.delete(this.addressOf(list), { params });
    return removed.pipe(tap(() => this.tell('unattached', list, item)));
  }

  private addressOf({ teamToken, eventId, kind }: EventList): string {
    // Team 'herons', event '5' and kind 'mediaItem' give /api/v1/teams/herons/events/5/media.
    return this.api`/api/v1/teams/${teamToken}/events/${eventId}/${KINDS[kind].path}`;
  }

  private tell(change: 'attached' | 'unattached', { eventId, kind }: EventList, item: LibraryItem): void {
    this.events.announce(`qz.event.content.${kind}.${change}`, { eventId, item });
    this.analytics.record(KINDS[kind][change], { activity: item.activity, 'event id': eventId, title: item.title });
  }
}
