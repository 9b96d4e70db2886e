/*
 * Asks the maps service, at the origin that this script was loaded from, and gives back the places
 * it found or throws its status.
 */
import type { Point } from '../../../src/app/core/places/place';
import type { FoundPlace } from '../geocoder';

/**
 * Read while the script loads, as document.currentScript is null in later calls.
 */
const { origin } = new URL((document.currentScript as HTMLScriptElement).src);

export function address(path: string, query: Record<string, string | number | null | undefined>): string {
  // Leaves out what is missing, which String would otherwise send as the word 'undefined' or
  // 'null'; a zero stays.
  const given = Object.entries(query).filter(([, value]) => value !== undefined && value !== null);
  return `${origin}/maps/api/${path}?${new URLSearchParams(given.map(([name, value]) => [name, String(value)]))}`;
}

export async function ask(path: string, query: Record<string, string | null | undefined>): Promise<FoundPlace[]> {
  const answer = await fetch(address(`${path}/json`, query));
  const { status, results } = (await answer.json()) as { status: string; results: FoundPlace[] };
  // The status serves as both message and code, so a caller can tell failures apart by error.code.
  if (status !== 'OK') throw Object.assign(new Error(status), { code: status });
  return results;
}

export class LatLng {
  constructor(private readonly point: Point) {}

  toJSON(): Point {
    return this.point;
  }
}
