/*
 * Gives the great-circle distance between two points in degrees, by the haversine formula.
 */
import { Point } from './place';

const RADIUS = { km: 6378.13, mi: 3958.76 };

export type DistanceUnit = keyof typeof RADIUS;

/** Along the Earth's surface, taken as a sphere. */
export function distanceBetween(a: Point, b: Point, unit: DistanceUnit = 'km'): number {
  const halfway = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  const chord = halfway(a.lat, b.lat) + Math.cos(radians(a.lat)) * Math.cos(radians(b.lat)) * halfway(a.lng, b.lng);
  // Rounding may lift the root slightly above 1, for which `asin` would give NaN.
  return 2 * RADIUS[unit] * Math.asin(Math.min(1, Math.sqrt(chord)));
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
