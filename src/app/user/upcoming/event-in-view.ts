import { Signal, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { UpcomingEvent } from '../user-event-repository';
import { OwnAnswers } from './own-answers';

/** The event that a card or slider shows, out of a list of at least one. Its answers are read. */
export function injectEventInView(events: Signal<UpcomingEvent[]>) {
  const answers = inject(OwnAnswers);
  /** When the list is read again, the same event stays in view. If it is over, the next one follows. */
  const index = linkedSignal<UpcomingEvent[], number>({
    source: events,
    computation: (now, before) => {
      const left = before?.source.slice(before.value) ?? [];
      const places = left.map(({ id }) => now.findIndex((event) => event.id === id));
      return places.find((place) => place >= 0) ?? 0;
    },
  });
  const event = computed(() => events()[index()]);
  effect(() => {
    const shown = event();
    untracked(() => answers.load(shown));
  });
  return { index, event };
}
