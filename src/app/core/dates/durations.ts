// In milliseconds. A calendar's day can be an hour longer or shorter: wall-clock.ts reckons with those.
export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
