// In milliseconds. A day in a calendar can be an hour longer or shorter: use `wall-clock.ts` for that.
export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
