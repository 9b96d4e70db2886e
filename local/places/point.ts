/*
 * Splits a coordinate pair at the comma, latitude first; text that isn't numeric becomes NaN.
 */
import type { Point } from '../../src/app/core/places/place';

/** Reads "43.65,-79.38". */
export function pointFrom(text: string): Point {
  const [lat, lng] = text.split(',').map(Number);
  return { lat, lng };
}
