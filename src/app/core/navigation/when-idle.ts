/** Runs once the browser has nothing more pressing to do. */
export function whenIdle(run: () => void): void {
  (globalThis.requestIdleCallback ?? setTimeout)(run);
}
