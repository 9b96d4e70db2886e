import { inject } from '@angular/core';
import { MonoTypeOperatorFunction, tap } from 'rxjs';
import { ApplicationEvents } from '../../core/events/application-events';
import { Failure } from '../../core/failures/failure';

declare module '../../core/events/application-events' {
  interface ApplicationEventMap {
    /** Someone else has deleted an event that a list may still show. */
    'qz.event.gone': void;
  }
}

/** For a request about one event that a person has chosen: announces if it doesn't exist any more. */
export function injectTellIfGone(): <T>() => MonoTypeOperatorFunction<T> {
  const events = inject(ApplicationEvents);
  return () => tap({ error: ({ status }: Failure) => status === 404 && events.announce('qz.event.gone') });
}
