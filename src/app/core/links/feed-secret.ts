/** The part of a calendar feed's address that outside services may see. The rest can be a secret. */
export function schemeAndHost(address: string): string {
  const [, scheme = '', host] = /^([a-z][\w+.-]*:\/\/)?(?:[^/?#]*@)?([^/?#\s]*)/i.exec(address.trim()) ?? [];
  return scheme + host;
}

/** Shortens the addresses of feeds in any data that is sent to outside services. */
export function withoutFeedSecrets<T extends object>(data: T): T {
  const shortened = (query: string) => `webcal=${schemeAndHost(new URLSearchParams(query).get('webcal') ?? '')}`;
  return JSON.parse(JSON.stringify(data), (_, value: unknown) =>
    typeof value === 'string' ? value.replace(/\bwebcal=[^&\s]*/g, shortened) : value,
  ) as T;
}
