/** Converts a time of the database to the device's clock. `offset` is an estimate, so the result is limited to now. */
export const deviceTime = (serverTime: number, offset: number): number => Math.min(serverTime - offset, Date.now());
