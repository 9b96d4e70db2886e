const SCRIPT = ['javascript:', 'data:', 'vbscript:', 'blob:'];

/** The parsed address; undefined if the text is none. Not every supported browser has `URL.canParse`. */
export function urlOf(address: string, base?: string): URL | undefined {
  try {
    return new URL(address, base);
  } catch {
    return undefined;
  }
}

/** Whether an address may be opened. Those that run a script may not. */
export function canOpen(address: string, base?: string): boolean {
  const url = urlOf(address, base);
  return !!url && !SCRIPT.includes(url.protocol);
}
