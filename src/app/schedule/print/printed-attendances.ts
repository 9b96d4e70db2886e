/*
 * Provides the print page with its sorted attendances. The resolver takes the team and the event
 * from the transition's parameters, waits for the store's first answer and turns the held
 * attendances into plain records.
 */
import { InjectionToken } from '@angular/core';
import { ResolvableLiteral, Transition } from '@uirouter/angular';
import { firstValueFrom } from 'rxjs';
import { Attendance, sortByStatus } from '../../attendance/attendance';
import { AttendanceStore } from '../../attendance/attendance-store';
import { HttpPendingRequestsService } from '../../core/pipeline/pending-requests';

export const PRINTED_ATTENDANCES = new InjectionToken<Attendance[]>('attendances');

/**
 * Case and accents don't count: "Émile" and "emile" compare as equal.
 */
const { compare } = new Intl.Collator(undefined, { sensitivity: 'base' });

/**
 * Each `||` reaches the next comparison only on a tie: status, then position, then name. A missing
 * position counts as empty text and comes before the named ones.
 */
const inPrintedOrder = (one: Attendance, other: Attendance) =>
  sortByStatus(one) - sortByStatus(other) ||
  compare(one.position_name ?? '', other.position_name ?? '') ||
  compare(one.member_name ?? '', other.member_name ?? '');

/** The page opens only when the list is complete: nobody should print half of it. */
export const printedAttendances: ResolvableLiteral = {
  token: PRINTED_ATTENDANCES,
  deps: [Transition, AttendanceStore, HttpPendingRequestsService],
  resolveFn: async (
    move: Transition,
    store: AttendanceStore,
    pending: HttpPendingRequestsService,
  ): Promise<Attendance[]> => {
    const { team_token, eventId } = move.params();
    const everyone = await firstValueFrom(pending.afterWrites(store.everyone(team_token, Number(eventId))));
    return everyone.map(({ record }) => record()).sort(inPrintedOrder);
  },
};
