import { Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { Observable, defer, forkJoin, map } from 'rxjs';
import { listenTo } from '../core/events/application-events';
import { Attendance } from './attendance';
import { AttendanceRepository } from './attendance-repository';
import { HeldAttendance } from './held-attendance';

/**
 * All answers that the signed-in person has been shown. For one member and event there is only one `HeldAttendance`, so
 * a card, a row and a dialog always agree.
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

  /** The person's own answers, one for each of their places on the team. */
  own(teamToken: string, eventId: number): Observable<HeldAttendance[]> {
    return this.list(teamToken, this.repository.own(teamToken, eventId), (held, record, askedAt) => {
      this.owned.add(held);
      held.take(record, askedAt);
    });
  }

  /** The event's list of answers. It never changes the person's own, which may be missing or older there. */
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

  /** Reads an event's answers again, so that all places that show them follow what others have answered. */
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
