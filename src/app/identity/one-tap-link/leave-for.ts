import { canOpen } from '../../core/links/can-open';

/** Leaves the application for another address, unless that would run a script. */
export function leaveFor(address: string): void {
  if (canOpen(address, document.baseURI)) location.assign(address);
}
