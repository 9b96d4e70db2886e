import { Transition } from '@uirouter/angular';

/**
 * Whether the page before a move keeps no address of its own: it has changed already, as after Back, or the next page's
 * takes its place.
 */
export function replacesAddress(move: Transition): boolean {
  const { source, location } = move.options();
  return source === 'url' || location === 'replace';
}
