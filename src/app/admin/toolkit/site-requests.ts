import { addFailure, create, removeFailure } from './elements';

/** What the site says of something that it was asked to do. */
export interface Verdict {
  isDone: boolean;
  message?: string;
}

/** By the header the site knows to answer without its page frame. */
const ask = (address: string | URL, request?: RequestInit) =>
  fetch(address, { ...request, cache: 'no-store', headers: { 'X-Requested-With': 'XMLHttpRequest' } });

/** No answer, and one that is no JSON, count as refusals. */
export async function askToDo(address: string, request?: RequestInit): Promise<Verdict> {
  try {
    const { status, message } = await (await ask(address, request)).json();
    return { isDone: status === true, message };
  } catch {
    return { isDone: false };
  }
}

const latestRequests = new WeakMap<Element, Promise<unknown>>();

/**
 * Puts the site's own markup in place of an element's content, and tells whether it did. Only the latest request for
 * an element counts. After a failure the content stays, and `retry` is offered.
 */
export async function fill(place: Element, address: string | URL, retry: () => void): Promise<boolean> {
  removeFailure(place);
  const request = ask(address)
    .then((answer) => (answer.ok ? answer.text() : undefined))
    .catch(() => undefined);
  latestRequests.set(place, request);
  const markup = await request;
  if (latestRequests.get(place) !== request) return false;
  if (markup === undefined) offerRetry(place, retry);
  // Unlike innerHTML, this lets the markup's scripts run: they start its widgets.
  else place.replaceChildren(document.createRange().createContextualFragment(markup));
  return markup !== undefined;
}

function offerRetry(place: Element, retry: () => void): void {
  const button = Object.assign(create('button', '', 'Try again'), { type: 'button', onclick: retry });
  addFailure(place, 'This could not be loaded. ').append(button);
}
