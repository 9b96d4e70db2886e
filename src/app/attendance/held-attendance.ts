import { WritableSignal, computed, inject, signal } from '@angular/core';
import { EMPTY, Observable, catchError, finalize, ignoreElements, of, switchMap, tap } from 'rxjs';
import { Failure } from '../core/failures/failure';
import { LeaveQuestion } from '../core/saving/leave-question';
import { NewestSave, stillOpen } from '../core/saving/newest-answer';
import { SaveQueue } from '../core/saving/save-queue';
import { SentChanges } from '../core/saving/sent-changes';
import { Answer, Attendance } from './attendance';
import { AttendanceRepository } from './attendance-repository';

type Change = Partial<Pick<Attendance, 'status' | 'position_name'>>;

/**
 * One member's answer for one event, shared by all that show it. A change shows at once, before it is stored, and goes
 * back if it is refused. Changes are saved one after another.
 */
export class HeldAttendance {
  readonly eventId: number;
  readonly memberId: number;

  private readonly repository = inject(AttendanceRepository);
  private readonly question = inject(LeaveQuestion);
  private readonly stored: WritableSignal<Attendance>;
  private readonly changes = signal<Change[]>([]);
  private readonly queue = new SaveQueue();
  private readonly answers = new NewestSave<Attendance>();
  private readonly sent = new SentChanges<{ status: Answer }>();
  private storedAt = 0;

  readonly record = computed(() =>
    this.changes().reduce<Attendance>((soFar, change) => ({ ...soFar, ...change }), this.stored()),
  );
  readonly status = computed(() => this.record().status);
  /** Whether the last change has to wait for another. */
  readonly isWaiting = computed(() => this.changes().length > 1);
  /** The answer as the service has it, without a change that is still being saved. */
  readonly storedStatus = computed(() => this.stored().status);

  constructor(
    readonly teamToken: string,
    record: Attendance,
    /** Counts up, to tell which of two things happened first. */
    private readonly now: () => number,
  ) {
    this.stored = signal(record);
    this.eventId = Number(record.event_id);
    this.memberId = Number(record.member_id);
  }

  /** Takes over a record that was read, unless a newer one is known since `askedAt`. */
  take(record: Attendance, askedAt: number): void {
    if (askedAt > this.storedAt) this.keep(record, askedAt);
  }

  /** Reads the record again. Changes don't wait for it. */
  refresh(): Observable<Attendance> {
    const askedAt = this.now();
    return this.repository.refresh(this.teamToken, this.stored()).pipe(tap((record) => this.take(record, askedAt)));
  }

  /** `failed` is called at once; after that the record is read again. */
  respond(status: Answer, failed: (failure: Failure) => void): Observable<Attendance> {
    const change = { status };
    return this.change(change, failed, () => {
      // An earlier answer without an outcome may be stored later.
      const isUnclear = this.sent.values.status !== undefined;
      const stands = () => this.stored().status === status && !isUnclear;
      const isAllowed = () => this.stored()[`can_respond_${status}`];
      // Others may have changed the answer or its limits since the record was read.
      const rereading = stands() || !isAllowed() ? this.question.during(this.refresh()) : of(this.stored());
      const answering = rereading.pipe(
        switchMap(() => {
          // A newer answer was stored while this one waited for the record.
          if (!this.changes().includes(change) || stands()) return of(this.stored());
          if (isAllowed()) return this.answers.of(this.repository.save(this.teamToken, { ...this.stored(), status }));
          this.drop(change);
          throw new Failure('refused', 0, this.stored()[`can_not_respond_${status}_reason`]);
        }),
      );
      return this.sent.during(change, answering);
    });
  }

  assignPosition(position_name: string, failed: (failure: Failure) => void): Observable<Attendance> {
    return this.change({ position_name }, failed, () =>
      this.answers.of(this.repository.updatePosition(this.teamToken, { ...this.stored(), position_name })),
    );
  }

  /** Emits what was stored; nothing after a failure, or when the same change is already being saved. */
  private change(change: Change, failed: (failure: Failure) => void, save: () => Observable<Attendance>) {
    if (JSON.stringify(this.changes().at(-1)) === JSON.stringify(change)) return EMPTY;
    this.changes.update((changes) => [...changes, change]);
    return this.queue.run(() =>
      save().pipe(
        tap((stored) => this.keep(stored)),
        catchError((failure: Failure) => {
          failed(failure);
          this.storedAt = this.now();
          return this.refresh().pipe(
            ignoreElements(),
            catchError(() => EMPTY),
          );
        }),
        finalize(() => this.drop(change)),
      ),
    );
  }

  private keep(record: Attendance, asOf = this.now()): void {
    this.storedAt = asOf;
    this.stored.set(record);
  }

  private drop(change: Change): void {
    const [field] = Object.keys(change);
    this.changes.update((changes) => stillOpen(changes, change, (other) => field in other));
  }
}
