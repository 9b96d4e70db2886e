/*
 * Sends the request of a clicked verification link in the background and shows the outcome in the
 * status paragraph around that link, so several links can be under way at once.
 */
import { addFailure, hide, removeFailure, show } from '../toolkit/elements';
import { onEach } from '../toolkit/hooks';
import { askToDo } from '../toolkit/site-requests';

export function startVerificationLinks(): void {
  onEach<HTMLAnchorElement>('a.verify-user', 'click', (link, event) => {
    event.preventDefault();
    // The mark that `verify` sets keeps a second click from sending the request twice.
    if (!link.hasAttribute('aria-busy')) void verify(link);
  });
}

async function verify(link: HTMLAnchorElement): Promise<void> {
  const status = link.closest('p.status');
  if (status) removeFailure(status);
  link.setAttribute('aria-busy', 'true');
  const { isDone, isUnclear } = await askToDo(link.href);
  link.removeAttribute('aria-busy');
  if (isDone) {
    hide(link);
    show(status?.querySelector<HTMLElement>('.success'));
  } else if (status) {
    addFailure(status, isUnclear ? 'The account may have been verified.' : 'The account could not be verified.');
  }
}
