import { DestroyRef, Injectable, inject } from '@angular/core';

/**
 * The names of the application's events with what each carries. The folder that announces an event declares it:
 *
 *     declare module '../core/events/application-events' {
 *       interface ApplicationEventMap { 'qz.team.created': string }
 *     }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- filled by the folders that announce events
export interface ApplicationEventMap {}

type Name = keyof ApplicationEventMap;
type Listener = (payload: never) => void;

/** Announces events to other parts of the application. Listeners run at once, in the order in which they subscribed. */
@Injectable({ providedIn: 'root' })
export class ApplicationEvents {
  private readonly listeners = new Map<Name, Listener[]>();

  /** Returns the function that ends the subscription. */
  on<N extends Name>(name: N, listener: (payload: ApplicationEventMap[N]) => void): () => void {
    this.listeners.set(name, [...this.of(name), listener]);
    return () => {
      this.listeners.set(
        name,
        this.of(name).filter((other) => other !== listener),
      );
    };
  }

  announce<N extends Name>(
    name: N,
    ...payload: ApplicationEventMap[N] extends void ? [] : [ApplicationEventMap[N]]
  ): void {
    for (const listener of this.of(name)) listener(payload[0] as never);
  }

  private of(name: Name): Listener[] {
    return this.listeners.get(name) ?? [];
  }
}

/** Listens for as long as the component, store or service that calls it lives. */
export function listenTo<N extends Name>(name: N, listener: (payload: ApplicationEventMap[N]) => void): void {
  inject(DestroyRef).onDestroy(inject(ApplicationEvents).on(name, listener));
}
