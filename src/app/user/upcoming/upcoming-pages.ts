import { Injectable, computed, inject, signal } from '@angular/core';
import { tap } from 'rxjs';
import { read } from '../../core/loading/read';
import { UpcomingEvent, UserEventRepository } from '../user-event-repository';
import { PAGE_SIZE, UpcomingEventsStore } from './upcoming-events-store';

/** All the person's coming events, as far as they have been asked for: in order, one page at a time, each once. */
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
  /** An event that was planned meanwhile pushes the last of one page onto the next. */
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
