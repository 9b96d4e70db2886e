import { addFailure, create, holdPresses, removeFailure } from './elements';

/** How the site has answered a request to do something. */
export interface Verdict {
  isDone: boolean;
  /** It may have been done or not. */
  isUnclear: boolean;
  message?: string;
}

/** The header tells the site to answer without the frame of its pages. */
const ask = (address: string | URL, request?: RequestInit) =>
  fetch(address, { ...request, cache: 'no-store', headers: { 'X-Requested-With': 'XMLHttpRequest' } });

/** An HTML page as the answer, such as the sign-in, counts as a refusal. */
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

/** Gives the site's markup; undefined if it can't be loaded. */
const read = (address: string | URL): Promise<string | undefined> =>
  ask(address)
    .then((answer) => (answer.ok ? answer.text() : undefined))
    .catch(() => undefined);

/** Reads this page again from the site. */
export async function readPage(): Promise<Document | undefined> {
  const markup = await read(location.href);
  return markup === undefined ? undefined : new DOMParser().parseFromString(markup, 'text/html');
}

const latestRequests = new WeakMap<Element, Promise<unknown>>();

/**
 * Replaces an element's content by markup from the site, and tells whether that worked. Only the latest request for an
 * element counts. After a failure the old content stays, with a button for `retry`.
 */
export async function fill(place: HTMLElement, address: string | URL, retry: () => void): Promise<boolean> {
  removeFailure(place);
  const request = read(address);
  latestRequests.set(place, request);
  const markup = await request;
  if (latestRequests.get(place) !== request) return false;
  if (markup === undefined) offerRetry(place, 'This could not be loaded. ', retry);
  // Unlike with innerHTML, scripts in the markup run: they start its widgets.
  else place.replaceChildren(document.createRange().createContextualFragment(markup));
  holdPresses(place);
  return markup !== undefined;
}

/** Adds a message that something has failed, with a button to try again. */
export function offerRetry(place: Element, text: string, retry: () => void): HTMLElement {
  const button = Object.assign(create('button', '', 'Try again'), { type: 'button', onclick: retry });
  const failure = addFailure(place, text);
  failure.append(button);
  return failure;
}
