import { Injectable, inject } from '@angular/core';
import { listenTo } from '../../core/events/application-events';
import { onReturn } from '../../core/loading/on-return';
import { readList } from '../../core/loading/read';
import { UserEventRepository } from '../user-event-repository';

export const PAGE_SIZE = 20;

/** The first page of the person's coming events, for the home and for the list of all events. */
@Injectable()
export class UpcomingEventsStore {
  private readonly repository = inject(UserEventRepository);

  readonly firstPage = readList(() => this.repository.upcomingEvents(1, PAGE_SIZE));

  constructor() {
    onReturn(() => this.firstPage.reload());
    listenTo('qz.event.gone', () => this.firstPage.reload());
  }
}
