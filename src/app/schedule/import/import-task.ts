import { ElementRef, computed, inject, signal } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { FormTask, formTask } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';

interface Import {
  /** Gives the number of added events. */
  work(): Observable<number>;
  /** Opens when they are added. */
  nextState: string;
  /** Takes the added events out of the importer, in case the page stays. */
  clear(): void;
  /** What else there is to say then. */
  remark?(): string;
}

/**
 * Runs an import and then opens another page of the team, unless the person has gone to another importer meanwhile. It
 * stays busy until that page shows, so that nobody imports twice.
 */
export function importTask({ work, nextState, clear, remark = () => '' }: Import): FormTask<[]> {
  const leadOn = injectLeadOn();
  const toasts = inject(ToastService);
  const importer = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const tell = (added: number) =>
    toasts.toast(`${added === 1 ? '1 event was' : `${added} events were`} added. ${remark()}`.trim());
  const isDone = signal(false);
  const { run, running, failure } = formTask('The events', 'imported', () => work().pipe(tap(tell)), {
    done: () => {
      if (importer.hidden) return clear();
      isDone.set(true);
      void leadOn(nextState);
    },
  });
  return { run: () => isDone() || run(), running: computed(() => running() || isDone()), failure };
}
