import { Signal, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { UpcomingEvent } from '../user-event-repository';
import { OwnAnswers } from './own-answers';

/** The one of the events that a card or slider shows, whose answers it asks for. There is at least one. */
export function injectEventInView(events: Signal<UpcomingEvent[]>) {
  const answers = inject(OwnAnswers);
  /** When the list is read anew, the event stays in view; one that is over gives way to the next. */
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
