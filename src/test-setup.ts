// The tests' browser can't measure elements, so these never report anything.
class Unseeing {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
}
globalThis.ResizeObserver ??= Unseeing;
globalThis.IntersectionObserver ??= Unseeing as unknown as typeof IntersectionObserver;

// It draws nothing, either: an element counts as drawn unless it is hidden.
Element.prototype.getClientRects = function () {
  return (this.isConnected && !this.closest('[hidden]') ? [new DOMRect()] : []) as unknown as DOMRectList;
};
Element.prototype.scrollIntoView = () => undefined;

// Long enough for a busy machine: only a test that hangs should fail.
vi.setConfig({ testTimeout: 30_000 });

// All tests of a worker share one page.
afterEach(() => document.body.replaceChildren());
