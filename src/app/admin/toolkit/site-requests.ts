import { addFailure, create, holdPresses, removeFailure } from './elements';

/** What the site says of something that it was asked to do. */
export interface Verdict {
  isDone: boolean;
  /** Nobody knows: it may have been done all the same. */
  isUnclear: boolean;
  message?: string;
}

/** By the header the site knows to answer without its page frame. */
const ask = (address: string | URL, request?: RequestInit) =>
  fetch(address, { ...request, cache: 'no-store', headers: { 'X-Requested-With': 'XMLHttpRequest' } });

/** The site's sign-in page, or any other, counts as a refusal. */
export async function askToDo(address: string, request?: RequestInit): Promise<Verdict> {
  try {
    const answer = await ask(address, request);
    if (answer.status >= 500) return { isDone: false, isUnclear: true };
    const { status, message } = await answer.json();
    return { isDone: status === true, isUnclear: false, message };
  } catch (failure) {
    return { isDone: false, isUnclear: !(failure instanceof SyntaxError) };
  }
}

/** The site's markup; nothing when it can't be had. */
const read = (address: string | URL): Promise<string | undefined> =>
  ask(address)
    .then((answer) => (answer.ok ? answer.text() : undefined))
    .catch(() => undefined);

/** This page as the site would write it now. */
export async function readPage(): Promise<Document | undefined> {
  const markup = await read(location.href);
  return markup === undefined ? undefined : new DOMParser().parseFromString(markup, 'text/html');
}

const latestRequests = new WeakMap<Element, Promise<unknown>>();

/**
 * Puts the site's own markup in place of an element's content, and tells whether it did. Only the latest request for
 * an element counts. After a failure the content stays, and `retry` is offered.
 */
export async function fill(place: HTMLElement, address: string | URL, retry: () => void): Promise<boolean> {
  removeFailure(place);
  const request = read(address);
  latestRequests.set(place, request);
  const markup = await request;
  if (latestRequests.get(place) !== request) return false;
  if (markup === undefined) offerRetry(place, 'This could not be loaded. ', retry);
  // Unlike innerHTML, this lets the markup's scripts run: they start its widgets.
  else place.replaceChildren(document.createRange().createContextualFragment(markup));
  holdPresses(place);
  return markup !== undefined;
}

/** Says at the end of a place that something failed there, with a way to try again. */
export function offerRetry(place: Element, text: string, retry: () => void): HTMLElement {
  const button = Object.assign(create('button', '', 'Try again'), { type: 'button', onclick: retry });
  const failure = addFailure(place, text);
  failure.append(button);
  return failure;
}
