export function create<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, className: string, text = '') {
  return Object.assign(document.createElement(tag), { className, textContent: text });
}

/** Whichever way the page hid it: by the attribute, its own style, or a class. */
export function show(element: HTMLElement | null | undefined): void {
  if (!element) return;
  element.hidden = false;
  element.style.display = '';
  if (getComputedStyle(element).display === 'none') element.style.setProperty('display', 'revert', 'important');
}

export function hide(element: HTMLElement | null): void {
  element?.style.setProperty('display', 'none', 'important');
}

/** It spins until it is removed. */
export function addSpinner(place: Element, size: 'tiny' | 'large'): HTMLElement {
  const spinner = create('span', `qz-spinner ${size}`);
  spinner.setAttribute('role', 'progressbar');
  spinner.setAttribute('aria-label', 'Loading');
  return place.appendChild(spinner);
}

/** Says at the end of a place that something failed there. */
export function addFailure(place: Element, text: string): HTMLElement {
  const failure = create('span', 'qz-failure', text);
  failure.setAttribute('role', 'alert');
  if (place.parentElement) holdPresses(place.parentElement);
  return place.appendChild(failure);
}

export function removeFailure(place: Element): void {
  place.querySelector(':scope > .qz-failure')?.remove();
}

/** What it holds has just moved. A press on its way was meant for what lay there before, so for a moment none counts. */
export function holdPresses(place: HTMLElement): void {
  place.style.pointerEvents = 'none';
  setTimeout(() => (place.style.pointerEvents = ''), 500);
}
