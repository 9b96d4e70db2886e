/*
 * Keeps the answers of events under their ids, for the components that share one provided
 * instance.
 */
import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AttendanceStore } from '../../attendance/attendance-store';
import { HeldAttendance } from '../../attendance/held-attendance';
import { UpcomingEvent } from '../user-event-repository';

/**
 * Undefined, in the record below, means that nobody has asked yet.
 */
type Answers = HeldAttendance[] | 'loading' | 'failed';

/** The person's own answers for the events that have been in view. They are read once for each event. */
@Injectable()
export class OwnAnswers {
  private readonly store = inject(AttendanceStore);
  private readonly screen = inject(DestroyRef);
  private readonly byEvent = signal<Record<number, Answers | undefined>>({});

  of({ id }: UpcomingEvent): Answers | undefined {
    return this.byEvent()[id];
  }

  load(event: UpcomingEvent): void {
    // Not asked yet counts as failed, so both go on to a request. Loading or held answers end
    // here.
    if ((this.of(event) ?? 'failed') !== 'failed') return;
    const hold = (answers: Answers) => this.byEvent.update((all) => ({ ...all, [event.id]: answers }));
    // Set before subscribing, so that a second call meanwhile stops at the check above and an
    // immediate answer isn't overwritten.
    hold('loading');
    this.store
      .own(event.team_token, event.id)
      .pipe(takeUntilDestroyed(this.screen))
      .subscribe({ next: hold, error: () => hold('failed') });
  }
}
