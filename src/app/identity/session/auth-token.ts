/** What the service answers to a token request. It is kept whole. */
export interface ServerToken {
  access_token: string;
  /** Seconds. */
  expires_in: number;
  refresh_token?: string;
}

/** A token is renewed when fewer seconds than these remain; one that lives no longer than them, at half its life. */
const MARGIN = 400;

export class AuthToken {
  constructor(
    readonly serverToken?: ServerToken,
    /** By the device's clock, in milliseconds. */
    readonly obtainedAt?: number,
    readonly isPersistent?: boolean,
    /** When the person signed in: a renewal keeps it, so it tells whose session this is. */
    readonly signedInAt = obtainedAt,
  ) {}

  /** Whether there is a token at all: the one test of whether somebody is signed in. */
  isValid(): boolean {
    return Boolean(this.obtainedAt);
  }

  isExpired(): boolean {
    return !this.serverToken || this.age() > this.serverToken.expires_in;
  }

  expiresSoon(): boolean {
    if (!this.serverToken) return true;
    const { expires_in } = this.serverToken;
    return this.age() > (expires_in > MARGIN ? expires_in - MARGIN : expires_in / 2);
  }

  hasRefreshToken(): boolean {
    return this.serverToken !== undefined && 'refresh_token' in this.serverToken;
  }

  /** What goes into the header of the person's requests; nothing once the token has expired. */
  bearer(): string | undefined {
    const token = this.isValid() && !this.isExpired() && this.serverToken?.access_token;
    return token ? `Bearer ${token}` : undefined;
  }

  private age(): number {
    return (Date.now() - (this.obtainedAt ?? 0)) / 1000;
  }
}
