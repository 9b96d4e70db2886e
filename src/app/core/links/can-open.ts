const SCRIPT = ['javascript:', 'data:', 'vbscript:', 'blob:'];

/** Whether a person may be taken to an address: never to one that carries script. */
export function canOpen(address: string, base?: string): boolean {
  return URL.canParse(address, base) && !SCRIPT.includes(new URL(address, base).protocol);
}
