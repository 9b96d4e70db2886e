// The tests' browser doesn't measure: whatever waits for a size is never seen.
class Unseeing {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
}
globalThis.ResizeObserver ??= Unseeing;
globalThis.IntersectionObserver ??= Unseeing as unknown as typeof IntersectionObserver;

// A busy machine needs longer for the same: only what hangs should fail.
vi.setConfig({ testTimeout: 30_000 });

// All tests of a worker share one page.
afterEach(() => document.body.replaceChildren());
