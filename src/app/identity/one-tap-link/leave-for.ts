const SCRIPT = ['javascript:', 'data:', 'vbscript:', 'blob:'];

/** Leaves the application for another address, but not for one that carries script. */
export function leaveFor(address: string): void {
  if (!URL.canParse(address) || SCRIPT.includes(new URL(address).protocol)) return;
  location.assign(address);
}
