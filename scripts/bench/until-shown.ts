import { Page } from 'playwright-core';

/** From someone's click or key to the first picture with a new element that this CSS selects, in milliseconds. */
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
          // Told just before the next picture. An animation frame, asked for within one, would be a picture late.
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
