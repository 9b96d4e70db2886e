/** The service's answer to a token request. It is stored as a whole. */
export interface ServerToken {
  access_token: string;
  /** Seconds. */
  expires_in: number;
  refresh_token?: string;
}

/** How many seconds before its end a token is renewed. One with a shorter life is renewed after half of it. */
const MARGIN = 400;

export class AuthToken {
  constructor(
    readonly serverToken?: ServerToken,
    /** By the device's clock, in milliseconds. */
    readonly obtainedAt?: number,
    readonly isPersistent?: boolean,
    /** When the person signed in. A renewed token keeps this, so it identifies the session. */
    readonly signedInAt = obtainedAt,
  ) {}

  /** Whether there is a token at all. This alone tells whether someone is signed in. */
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

  /** The `Authorization` header; undefined if the token has expired. */
  bearer(): string | undefined {
    const token = this.isValid() && !this.isExpired() && this.serverToken?.access_token;
    return token ? `Bearer ${token}` : undefined;
  }

  private age(): number {
    return (Date.now() - (this.obtainedAt ?? 0)) / 1000;
  }
}
