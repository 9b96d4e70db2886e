// The tests' browser doesn't measure: whatever waits for a size is never seen.
globalThis.ResizeObserver ??= class {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
};
