/** Listens to an event of every element that matches, also of elements that are added later. */
export function onEach<E extends HTMLElement = HTMLElement>(
  selector: string,
  type: string,
  listener: (element: E, event: Event) => void,
): void {
  document.addEventListener(type, (event) => {
    const element = event.target instanceof Element && event.target.closest<E>(selector);
    if (element) listener(element, event);
  });
}

/** Listens to an event that the page fires on its document. Its data may be incomplete. */
export function onPageEvent<Data>(name: string, listener: (data: Partial<Data>) => void): void {
  document.addEventListener(name, (event) => listener((event as CustomEvent<Data | null>).detail ?? {}));
}

export function firePageEvent(name: string, detail: object): void {
  document.dispatchEvent(new CustomEvent(name, { detail }));
}

export function whenReady(work: () => void): void {
  if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', work);
  else work();
}

/** Runs `work` when Back has brought up an old copy of the page, which may be out of date. */
export function whenShownAgain(work: () => void): void {
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (visit?.type === 'back_forward') work();
  addEventListener('pageshow', ({ persisted }) => persisted && work());
}
