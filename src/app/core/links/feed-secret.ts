/** All that outside services may see of a calendar feed's address: the rest of a private one is its secret. */
export function schemeAndHost(address: string): string {
  const [, scheme = '', host] = /^([a-z][\w+.-]*:\/\/)?(?:[^/?#]*@)?([^/?#\s]*)/i.exec(address.trim()) ?? [];
  return scheme + host;
}

/** Shortens the feeds that requests asked for, wherever plain data tells of them. */
export function withoutFeedSecrets<T extends object>(data: T): T {
  const shortened = (query: string) => `webcal=${schemeAndHost(new URLSearchParams(query).get('webcal') ?? '')}`;
  return JSON.parse(JSON.stringify(data), (_, value: unknown) =>
    typeof value === 'string' ? value.replace(/\bwebcal=[^&\s]*/g, shortened) : value,
  ) as T;
}
