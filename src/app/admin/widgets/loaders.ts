/*
 * Shows and hides loading indicators when the page fires events on its document. The load event
 * fires the other two itself, with a pause between them.
 */
import { hide, show } from '../toolkit/elements';
import { firePageEvent, onPageEvent } from '../toolkit/hooks';

interface Loader {
  id: string | number;
  callback: () => void;
  /** Milliseconds. */
  delay: number;
}

const indicatorOf = (id?: Loader['id']) => (id ? document.getElementById(`loader_${id}`) : null);

export function startLoaders(): void {
  onPageEvent<Loader>('brallo_widget_loader_show', ({ id }) => show(indicatorOf(id)));
  onPageEvent<Loader>('brallo_widget_loader_hide', ({ id }) => hide(indicatorOf(id)));
  onPageEvent<Loader>('brallo_widget_loader_load', ({ id, callback, delay }) => {
    if (id) {
      firePageEvent('brallo_widget_loader_show', { id });
      // A missing or zero delay becomes 1000 milliseconds.
      setTimeout(() => firePageEvent('brallo_widget_loader_hide', { id }), delay || 1000);
    }
    // Runs at once, not after the delay, and also without an `id`.
    callback?.();
  });
}
