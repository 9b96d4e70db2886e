import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { listenTo } from '../../../core/events/application-events';
import { WrittenSummary } from './written-summary';

/** The summaries of the events whose reports were opened, until the sign-out: a text that isn't stored waits there. */
@Injectable({ providedIn: 'root' })
export class WrittenSummaries {
  private readonly injector = inject(Injector);
  private readonly held = new Map<number, WrittenSummary>();

  constructor() {
    listenTo('qz.auth.currentuser.unloaded', (gone) => gone && this.held.clear());
  }

  of(event: readonly [teamToken: string, id: number]): WrittenSummary {
    const held = this.held.get(event[1]) ?? runInInjectionContext(this.injector, () => new WrittenSummary(event));
    this.held.set(event[1], held);
    return held;
  }
}
