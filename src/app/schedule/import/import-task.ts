import { computed, inject, signal } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { FormTask, formTask } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';

/**
 * Runs an import, which gives the number of added events, and then opens another page of the team. It stays busy until
 * that page shows, so that nobody imports twice.
 */
export function importTask(work: () => Observable<number>, nextState: string): FormTask<[]> {
  const leadOn = injectLeadOn();
  const toasts = inject(ToastService);
  const tell = (added: number) => toasts.toast(added === 1 ? '1 event was added.' : `${added} events were added.`);
  const isDone = signal(false);
  const { run, running, failure } = formTask('The events', 'imported', () => work().pipe(tap(tell)), {
    done: () => {
      isDone.set(true);
      void leadOn(nextState);
    },
  });
  return { run: () => isDone() || run(), running: computed(() => running() || isDone()), failure };
}
