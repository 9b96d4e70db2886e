/** In milliseconds. A busy browser can put it off for ever. */
const AT_THE_LATEST = 1000;

/** Runs once the browser has nothing more pressing to do. */
export function whenIdle(run: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(run, { timeout: AT_THE_LATEST });
  else setTimeout(run);
}
