import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { Observable, defer, forkJoin, map } from 'rxjs';
import { listenTo } from '../core/events/application-events';
import { Attendance } from './attendance';
import { AttendanceRepository } from './attendance-repository';
import { HeldAttendance } from './held-attendance';

/**
 * The answers that the signed-in person has been shown. Whichever list names a member and an event, it gives the same
 * `HeldAttendance`: so card, row and dialog agree without asking again.
 */
@Injectable({ providedIn: 'root' })
export class AttendanceStore {
  private readonly repository = inject(AttendanceRepository);
  private readonly injector = inject(Injector);
  private readonly held = new Map<string, HeldAttendance>();
  private readonly owned = new WeakSet<HeldAttendance>();
  private clock = 0;

  constructor() {
    listenTo('qz.auth.currentuser.unloaded', (gone) => gone && this.held.clear());
  }

  /** One for each of the person's own places on the team that answers. */
  own(teamToken: string, eventId: number): Observable<HeldAttendance[]> {
    return this.list(teamToken, this.repository.own(teamToken, eventId), (held, record, askedAt) => {
      this.owned.add(held);
      held.take(record, askedAt);
    });
  }

  /** The event's list. It may lack the person's own answers, and has no say about those. */
  ofEvent(teamToken: string, eventId: number): Observable<HeldAttendance[]> {
    return this.list(teamToken, this.repository.ofEvent(teamToken, eventId), (held, record, askedAt) => {
      if (!this.owned.has(held)) held.take(record, askedAt);
    });
  }

  /** Both lists, with nobody twice. */
  everyone(teamToken: string, eventId: number): Observable<HeldAttendance[]> {
    return forkJoin([this.ofEvent(teamToken, eventId), this.own(teamToken, eventId)]).pipe(
      map((lists) => [...new Set(lists.flat())]),
    );
  }

  /** So that what others have answered meanwhile shows wherever the event's answers do. */
  readAgain(eventId: number): void {
    const shown = [...this.held.values()].filter((held) => held.eventId === eventId);
    if (shown.length === 0) return;
    const { teamToken } = shown[0];
    const isOwn = shown.every((held) => this.owned.has(held));
    const lists = isOwn ? this.own(teamToken, eventId) : this.everyone(teamToken, eventId);
    lists.subscribe({ error: () => undefined });
  }

  private list(
    teamToken: string,
    records: Observable<Attendance[]>,
    take: (held: HeldAttendance, record: Attendance, askedAt: number) => void,
  ): Observable<HeldAttendance[]> {
    return defer(() => {
      const askedAt = ++this.clock;
      const hold = (record: Attendance) => {
        const held = this.holderOf(teamToken, record);
        take(held, record, askedAt);
        return held;
      };
      return records.pipe(map((list) => [...new Set(list.map(hold))]));
    });
  }

  private holderOf(teamToken: string, record: Attendance): HeldAttendance {
    const key = `${record.event_id} ${record.member_id}`;
    const create = () => new HeldAttendance(teamToken, record, () => ++this.clock);
    const held = this.held.get(key) ?? runInInjectionContext(this.injector, create);
    this.held.set(key, held);
    return held;
  }
}
