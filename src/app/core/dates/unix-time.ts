/** In seconds, as the service wants it in addresses. */
export const unixTime = (time: Date): number => Math.floor(+time / 1000);
