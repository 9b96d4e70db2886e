import { Observable } from 'rxjs';
import { FormTask, formTask } from '../core/tasks/task';

/** Sends a form's values and then resets the form, unless they were changed meanwhile. */
export function submission<D, T>(
  what: (draft: D) => string,
  entered: () => D,
  send: (draft: D) => Observable<T>,
  reset: (stored: T) => void,
): FormTask<[]> {
  let sent: D;
  return formTask(
    () => what(entered()),
    'added',
    () => send((sent = entered())),
    {
      done: (stored) => JSON.stringify(entered()) === JSON.stringify(sent) && reset(stored),
    },
  );
}
