import { Signal, computed, inject } from '@angular/core';
import { listenTo } from '../../core/events/application-events';
import { Read, read } from '../../core/loading/read';
import { Task, task } from '../../core/tasks/task';
import { injectTold } from '../../core/toasts/told';
import { TeamStore } from '../../team/team-store';
import { ItemKind, LibraryItem } from '../library-item';
import { EventContentRepository } from './event-content-repository';

export interface AttachedList {
  kind: ItemKind;
  items: Read<LibraryItem[]>;
  removal: Task<[LibraryItem]>;
}

/** An event's media or plans. The list follows what is attached and removed, without being read again. */
export function attachedList(kind: ItemKind, eventId: Signal<string>): AttachedList {
  const repository = inject(EventContentRepository);
  const told = injectTold();
  const teamToken = inject(TeamStore).token;
  const list = computed(() => ({ teamToken, eventId: eventId(), kind }));
  const items = read({ params: list, stream: ({ params }) => repository.all(params), defaultValue: [] });

  listenTo(`qz.event.content.${kind}.attached`, ({ eventId: to, item }) => {
    if (to === eventId()) items.update((all) => (all.some(isSameAs(item)) ? all : [...all, item]));
  });
  listenTo(`qz.event.content.${kind}.unattached`, ({ eventId: from, item }) => {
    if (from === eventId()) items.update((all) => all.filter((other) => !isSameAs(item)(other)));
  });

  const removal = task((item: LibraryItem) =>
    repository
      .unattach(list(), item)
      .pipe(
        told(
          'Successfully removed Trainora content from event',
          'An error occured while removing that item, please try again later.',
        ),
      ),
  );
  return { kind, items, removal };
}

const isSameAs = (item: LibraryItem) => (other: LibraryItem) => other.src_id === item.src_id;
