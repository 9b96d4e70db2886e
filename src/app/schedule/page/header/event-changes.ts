/*
 * Runs the changes to the event as tasks, whose state the page and the menu read. Each one calls
 * the service or the repository, and only after success tells analytics.
 */
import { Injectable, inject } from '@angular/core';
import { tap } from 'rxjs';
import * as AnalyticsEvents from '../../../core/analytics/analytics-events';
import { ApplicationEvents } from '../../../core/events/application-events';
import { injectLeadOn } from '../../../core/navigation/lead-on';
import { formTask, task } from '../../../core/tasks/task';
import { EventRepository } from '../../../team/events/event-repository';
import { EventService } from '../../../team/events/event-service';
import type { EventDeletion } from '../../delete-event-modal';
import { EventStore } from '../event-store';

/**
 * The keys are also the names of the repository's methods, so one `how` picks both the request and
 * the event to record.
 */
const deletions = { delete: AnalyticsEvents.delete, deleteAndNotify: AnalyticsEvents.deleteAndNotify };

/** What a manager does to the event itself from its page. */
@Injectable()
export class EventChanges {
  private readonly store = inject(EventStore);
  private readonly service = inject(EventService);
  private readonly repository = inject(EventRepository);
  private readonly events = inject(ApplicationEvents);
  private readonly leadOn = injectLeadOn();

  /** Opens or closes it for answers. */
  readonly rsvp = formTask('Check-in', 'changed', (is_open: boolean) =>
    this.service.setOpen(this.store.teamToken, this.store.id, is_open).pipe(
      tap(() => {
        // Must come before the recording, which reads the event from the store: after closing,
        // 'rsvp open' is then told as false. Listeners to the announcement find the new value too.
        this.store.amend({ is_open });
        this.store.record(is_open ? AnalyticsEvents.rsvpOpen : AnalyticsEvents.rsvpClose);
        this.events.announce('qz.event.rsvpUpdated');
      }),
    ),
  );

  readonly deletion = task(
    'The event',
    'deleted',
    (how: EventDeletion) =>
      this.repository[how](this.store.teamToken, this.store.event()).pipe(
        tap({
          next: () => this.store.record(deletions[how]),
          // After a failure the person stays in the current state, but 'team.events.show' is
          // reloaded, so the page starts afresh.
          error: () => void this.leadOn('.', {}, { reload: 'team.events.show' }),
        }),
      ),
    { done: () => void this.leadOn('team.events', {}, { location: 'replace' }) },
  );
}
