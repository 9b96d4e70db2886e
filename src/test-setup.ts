// The tests' browser can't measure elements, so these never report anything.
class Unseeing {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
}
globalThis.ResizeObserver ??= Unseeing;
globalThis.IntersectionObserver ??= Unseeing as unknown as typeof IntersectionObserver;

// Long enough for a busy machine: only a test that hangs should fail.
vi.setConfig({ testTimeout: 30_000 });

// All tests of a worker share one page.
afterEach(() => document.body.replaceChildren());
