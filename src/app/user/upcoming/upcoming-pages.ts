import { Injectable, computed, inject, signal } from '@angular/core';
import { tap } from 'rxjs';
import { read } from '../../core/loading/read';
import { UpcomingEvent, UserEventRepository } from '../user-event-repository';
import { PAGE_SIZE, UpcomingEventsStore } from './upcoming-events-store';

/** The pages of the person's coming events that have been read so far. */
@Injectable()
export class UpcomingPages {
  private readonly repository = inject(UserEventRepository);
  private readonly laterPages = signal<UpcomingEvent[][]>([]);
  private readonly wantedPage = signal<number | undefined>(undefined);

  readonly firstPage = inject(UpcomingEventsStore).firstPage;
  readonly nextPage = read({
    params: this.wantedPage,
    stream: ({ params: page }) =>
      this.repository
        .upcomingEvents(page, PAGE_SIZE)
        .pipe(tap((events) => this.laterPages.update((pages) => [...pages, events]))),
  });

  private readonly pages = computed(() => [this.firstPage.value(), ...this.laterPages()]);
  /** Each event once: a newly planned one moves the last event of a page to the next page. */
  readonly loadedEvents = computed(() => [
    ...new Map(
      this.pages().flatMap((page) => page.filter(Boolean).map((event) => [event.id, event] as const)),
    ).values(),
  ]);
  readonly hasMore = computed(() => (this.pages().at(-1)?.length ?? 0) >= PAGE_SIZE);

  loadMore(): void {
    if (this.hasMore()) this.wantedPage.set(this.pages().length + 1);
  }
}
