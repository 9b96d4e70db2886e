interface StringInjector {
  get(name: string, found: (text: string) => void, failed: () => void): void;
}

/** A text that was put into the phone app when it was built. */
export function buildString(name: string): Promise<string> {
  const { StringInjector: injector } = globalThis as { StringInjector?: StringInjector };
  return new Promise((resolve, reject) => {
    if (injector) injector.get(name, resolve, () => reject(undefined));
    else reject(undefined);
  });
}
