/*
 * Loads the notification of a requested event into a box on the page. The event's id is added to
 * the address in the box's own `data-url`, and a spinner shows until `fill` has finished.
 */
import { addSpinner } from '../toolkit/elements';
import { onPageEvent } from '../toolkit/hooks';
import { fill } from '../toolkit/site-requests';

interface Asked {
  selector: string;
  event_id: string | number;
}

export function startNotificationBox(): void {
  onPageEvent<Asked>('kestrune_team_event_show_getnotification', ({ selector, event_id }) => {
    const box = document.querySelector<HTMLElement>(selector || '#next-event-notification');
    if (!box?.dataset['url']) return;
    const address = new URL(box.dataset['url'], document.baseURI);
    address.searchParams.set('event_id', String(event_id ?? ''));
    void load(box, address);
  });
}

async function load(box: HTMLElement, address: URL): Promise<void> {
  // An earlier load that still runs has left its spinner here; without this, two would show.
  box.querySelector(':scope > .qz-spinner')?.remove();
  const spinner = addSpinner(box, 'large');
  await fill(box, address, () => load(box, address));
  spinner.remove();
}
