import { Page } from 'playwright-core';

/** How long it takes from a click or key until an element that matches `selector` is visible, in milliseconds. */
export async function untilShown(page: Page, selector: string, act: () => Promise<unknown>): Promise<number> {
  const watch = await page.evaluateHandle(
    (wanted) => ({
      shown: new Promise<number>((resolve) => {
        let start = 0;
        for (const type of ['click', 'keydown', 'input']) {
          addEventListener(type, (event) => (start ||= event.timeStamp), { capture: true, once: true });
        }
        new MutationObserver((changes, observer) => {
          const added = changes.flatMap(({ addedNodes }) => [...addedNodes]).filter((node) => node instanceof Element);
          if (!start || !added.some((element) => element.matches(wanted) || element.querySelector(wanted))) return;
          observer.disconnect();
          // This is called just before the browser draws. An animation frame would come one picture later.
          new ResizeObserver((_, sizes) => {
            sizes.disconnect();
            setTimeout(() => resolve(performance.now() - start));
          }).observe(document.body);
        }).observe(document.body, { childList: true, subtree: true });
      }),
    }),
    selector,
  );
  await act();
  return watch.evaluate(({ shown }) => shown);
}
