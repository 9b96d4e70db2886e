import { readSettings } from '../core/settings/settings';

/** Runs the start at once on the web; in the phone app at its first device-ready signal, and never again. */
export function whenDeviceReady(start: () => void): void {
  if (readSettings(document).isMobile) document.addEventListener('deviceready', start, { once: true });
  else start();
}
