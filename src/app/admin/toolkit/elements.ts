export function create<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, className: string, text = '') {
  return Object.assign(document.createElement(tag), { className, textContent: text });
}

/** Shows an element that the page has hidden by the attribute, its style or a class. */
export function show(element: HTMLElement | null | undefined): void {
  if (!element) return;
  element.hidden = false;
  element.style.display = '';
  if (getComputedStyle(element).display === 'none') element.style.setProperty('display', 'revert', 'important');
}

export function hide(element: HTMLElement | null): void {
  element?.style.setProperty('display', 'none', 'important');
}

/** Adds a spinner, which spins until it is removed. */
export function addSpinner(place: Element, size: 'tiny' | 'large'): HTMLElement {
  const spinner = create('span', `qz-spinner ${size}`);
  spinner.setAttribute('role', 'progressbar');
  spinner.setAttribute('aria-label', 'Loading');
  return place.appendChild(spinner);
}

/** Adds a message that something has failed. */
export function addFailure(place: Element, text: string): HTMLElement {
  const failure = create('span', 'qz-failure', text);
  failure.setAttribute('role', 'alert');
  if (place.parentElement) holdPresses(place.parentElement);
  return place.appendChild(failure);
}

export function removeFailure(place: Element): void {
  place.querySelector(':scope > .qz-failure')?.remove();
}

/** Ignores presses for half a second, because the content has just moved: they were meant for what was there before. */
export function holdPresses(place: HTMLElement): void {
  place.style.pointerEvents = 'none';
  setTimeout(() => (place.style.pointerEvents = ''), 500);
}
