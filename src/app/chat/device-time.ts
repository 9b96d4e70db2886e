/** A time of the database by the device's clock. The offset is an estimate: what has happened never lies ahead. */
export const deviceTime = (serverTime: number, offset: number): number => Math.min(serverTime - offset, Date.now());
