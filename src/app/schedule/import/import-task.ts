import { computed, inject, signal } from '@angular/core';
import { StateService } from '@uirouter/angular';
import { Observable } from 'rxjs';
import { FormTask, formTask } from '../../core/tasks/task';

/** An import leads on to another page of the team. It stays busy until that shows, so that nobody imports twice. */
export function importTask(work: () => Observable<unknown>, nextState: string): FormTask<[]> {
  const states = inject(StateService);
  const isDone = signal(false);
  const { run, running, failure } = formTask(work, {
    done: () => {
      isDone.set(true);
      states.go(nextState);
    },
  });
  return { run: () => isDone() || run(), running: computed(() => running() || isDone()), failure };
}
