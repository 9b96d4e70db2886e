/*
 * Builds the task that deletes a league's schedule. A run asks for confirmation, then takes the
 * league from the store, then sends the deletion and records it in the analytics. The caller
 * passes a callback that receives the deleted schedule, so that it can update its own list.
 */
import { inject } from '@angular/core';
import { map, switchMap, tap } from 'rxjs';
import { ConfirmationModalService } from '../../core/dialogs/confirmation-modal-service';
import { Task, task } from '../../core/tasks/task';
import { League } from '../league';
import { LeagueAnalyticsService } from '../league-analytics-service';
import { LeagueStore } from '../league-store';
import { LeagueSchedule, LeagueScheduleRepository } from './league-schedule-repository';

const subject = ({ name }: LeagueSchedule) => `Schedule ${name}`;

/** Deletes a schedule after a question. The task is running from the question to the service's answer. */
export function scheduleDeletion(done: (deleted: LeagueSchedule) => void): Task<[LeagueSchedule]> {
  // The services are injected here and not inside the task, because a run starts later, outside an
  // injection context. For the same reason scheduleDeletion itself has to be called where inject
  // works, such as in a component's field initializer.
  const store = inject(LeagueStore);
  const confirmations = inject(ConfirmationModalService);
  const repository = inject(LeagueScheduleRepository);
  const analytics = inject(LeagueAnalyticsService);

  const confirm = ({ name }: LeagueSchedule) =>
    confirmations.openConfirmation(
      `Delete schedule: ${name}`,
      `Are you sure you want to delete schedule ${name}? This cannot be undone.`,
      'Yes, Delete',
      'Cancel',
    );

  // The tracking sits in tap, so a deletion that fails isn't recorded. The league that the
  // schedule itself names goes before the loaded one there. The map puts the schedule in place of
  // the service's answer, so that the stream's result is what was deleted.
  const remove = (league: League, schedule: LeagueSchedule) =>
    repository.delete(league, schedule).pipe(
      tap(() => analytics.trackDeletedSchedule(schedule.league ?? league, schedule)),
      map(() => schedule),
    );

  return task(
    subject,
    'deleted',
    (schedule) =>
      confirm(schedule).pipe(
        switchMap(() => store.loaded),
        switchMap((league) => remove(league, schedule)),
      ),
    {
      says: {
        success: (schedule) => `${subject(schedule)} successfully deleted.`,
        failure: 'There was an error while removing your schedule, please try again later.',
      },
      done,
    },
  );
}
