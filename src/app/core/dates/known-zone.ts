const verdicts = new Map<string, boolean>();

/**
 * The first of these time zones that the device knows. If it knows none of them, its own zone; if none is given, "".
 * Use this for every zone that comes from the service.
 */
export function knownZone(...zones: (string | null | undefined)[]): string {
  const named = zones.flatMap((zone) => zone || []);
  if (named.length === 0) return '';
  return named.find(isKnown) ?? deviceZone();
}

function isKnown(zone: string): boolean {
  const verdict = verdicts.get(zone) ?? hasClock(zone);
  verdicts.set(zone, verdict);
  return verdict;
}

function hasClock(timeZone: string): boolean {
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone }));
  } catch {
    return false;
  }
}

export const deviceZone = () => new Intl.DateTimeFormat().resolvedOptions().timeZone;
