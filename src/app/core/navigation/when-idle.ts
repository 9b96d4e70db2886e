/** It runs after this time in any case, in milliseconds: a busy browser is never idle. */
const AT_THE_LATEST = 1000;

/** Runs as soon as the browser has nothing else to do. */
export function whenIdle(run: () => void): void {
  if ('requestIdleCallback' in globalThis) requestIdleCallback(run, { timeout: AT_THE_LATEST });
  else setTimeout(run);
}
