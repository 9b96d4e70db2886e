import { Injectable, inject } from '@angular/core';
import { HttpPendingRequestsService } from '../../../core/pipeline/pending-requests';
import { EventSummary } from '../../../team/events/event-details';

/**
 * The summaries whose writer still has to decide between their own text and another manager's, by the event's id. They
 * may have left the page before they could, and find the text there when they return. A sign-out ends that.
 */
@Injectable({ providedIn: 'root' })
export class UndecidedSummaries extends Map<number, EventSummary> {
  private readonly pending = inject(HttpPendingRequestsService);

  override set(event: number, summary: EventSummary): this {
    this.pending.sessionOver.subscribe(() => this.clear());
    return super.set(event, summary);
  }
}
