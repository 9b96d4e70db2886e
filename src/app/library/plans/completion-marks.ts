import { Injectable, inject, signal } from '@angular/core';
import { MonoTypeOperatorFunction, defer, firstValueFrom, tap } from 'rxjs';
import { listenTo } from '../../core/events/application-events';
import { ToastService } from '../../core/toasts/toast-service';
import { CurrentUser } from '../../identity/current-user';
import { SrcId, TrainoraPracticePlan } from '../library-item';
import { UserTrainoraRepository } from '../user-trainora-repository';

interface Mark {
  /** Undefined if the plan's own record says it. */
  isComplete?: boolean;
  isSaving: boolean;
}

/** Which plans the person has marked as done in this session, so that all records of a plan show the same. */
@Injectable({ providedIn: 'root' })
export class CompletionMarks {
  private readonly repository = inject(UserTrainoraRepository);
  private readonly user = inject(CurrentUser);
  private readonly toasts = inject(ToastService);
  private readonly marks = signal<ReadonlyMap<SrcId, Mark>>(new Map());

  constructor() {
    listenTo('qz.auth.currentuser.unloaded', () => this.marks.set(new Map()));
  }

  isComplete({ src_id, is_complete }: TrainoraPracticePlan): boolean {
    return this.marks().get(src_id)?.isComplete ?? Boolean(is_complete);
  }

  isSaving({ src_id }: TrainoraPracticePlan): boolean {
    return this.marks().get(src_id)?.isSaving ?? false;
  }

  /** Changes the mark as soon as the service has stored it. */
  async toggle(plan: TrainoraPracticePlan): Promise<void> {
    if (this.isSaving(plan)) return;
    const isComplete = !this.isComplete(plan);
    const before: Mark = { ...this.marks().get(plan.src_id), isSaving: true };
    this.hold(plan, before);
    const isStored = await this.save(plan, isComplete);
    const isSameSession = this.marks().get(plan.src_id) === before;
    if (isSameSession) this.hold(plan, { isComplete: isStored ? isComplete : before.isComplete, isSaving: false });
  }

  /** For requests that read plans: their answers replace older marks, as a plan may have been marked elsewhere. */
  renewed<T extends TrainoraPracticePlan | TrainoraPracticePlan[]>(): MonoTypeOperatorFunction<T> {
    return (read) =>
      defer(() => {
        const before = this.marks();
        return read.pipe(tap((answer) => [answer].flat().forEach((plan) => this.renew(plan, before.get(plan.src_id)))));
      });
  }

  private renew(plan: TrainoraPracticePlan, before: Mark | undefined): void {
    if (!before || before.isSaving || before !== this.marks().get(plan.src_id)) return;
    this.hold(plan, { isComplete: plan.is_complete ?? before.isComplete, isSaving: false });
  }

  private async save({ src_id }: TrainoraPracticePlan, is_complete: boolean): Promise<boolean> {
    if (!(await this.user.isAuthenticated())) return false;
    try {
      await firstValueFrom(this.repository.completedPracticePlan(src_id).save({ is_complete }));
      return true;
    } catch (thrown) {
      this.toasts.failure('The plan', is_complete ? 'marked as done' : 'marked as not done', thrown);
      return false;
    }
  }

  private hold({ src_id }: TrainoraPracticePlan, mark: Mark): void {
    this.marks.update((marks) => new Map(marks).set(src_id, mark));
  }
}
