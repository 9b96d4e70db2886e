/*
 * Reads one kind of an event's content and keeps it current by listening to what
 * EventContentRepository announces. It injects what it needs, so it has to be called where
 * injection is allowed.
 */
import { Signal, computed, inject } from '@angular/core';
import { listenTo } from '../../core/events/application-events';
import { Read, read } from '../../core/loading/read';
import { TeamStore } from '../../team/team-store';
import { ItemKind, LibraryItem } from '../library-item';
import { EventContentRepository, EventList } from './event-content-repository';

export interface AttachedList {
  list: Signal<EventList>;
  items: Read<LibraryItem[]>;
}

/** An event's media or plans. The list follows what is attached and removed, without being read again. */
export function attachedList(kind: ItemKind, eventId: Signal<string>): AttachedList {
  const repository = inject(EventContentRepository);
  const teamToken = inject(TeamStore).token;
  // Changes with the event's id, and is also returned, so that callers can address the same list.
  const list = computed(() => ({ teamToken, eventId: eventId(), kind }));
  const items = read({ params: list, stream: ({ params }) => repository.all(params), defaultValue: [] });

  listenTo(`qz.event.content.${kind}.attached`, ({ eventId: to, item }) => {
    // An item that is already there leaves the array as it is, so no second row appears.
    if (to === eventId()) items.update((all) => (all.some(isSameAs(item)) ? all : [...all, item]));
  });
  listenTo(`qz.event.content.${kind}.unattached`, ({ eventId: from, item }) => {
    if (from === eventId()) items.update((all) => all.filter((other) => !isSameAs(item)(other)));
  });

  return { list, items };
}

/**
 * The comparison is strict: 12 and '12' count as two items.
 */
const isSameAs = (item: LibraryItem) => (other: LibraryItem) => other.src_id === item.src_id;
