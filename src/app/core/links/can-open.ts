const SCRIPT = ['javascript:', 'data:', 'vbscript:', 'blob:'];

/** Nothing for a text that is no address. Not every supported browser has `URL.canParse`. */
export function urlOf(address: string, base?: string): URL | undefined {
  try {
    return new URL(address, base);
  } catch {
    return undefined;
  }
}

/** Whether a person may be taken to an address: never to one that carries script. */
export function canOpen(address: string, base?: string): boolean {
  const url = urlOf(address, base);
  return !!url && !SCRIPT.includes(url.protocol);
}
