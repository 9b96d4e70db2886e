/**
 * An address that the router can read. It doesn't know that a plus sign may mean a space. And it throws at a single
 * percent sign, and at letters that old servers have encoded in Latin-1.
 */
export function readableAddress({ protocol, host, pathname, search, hash }: Location | URL): string {
  const readable = (pathname + search.replaceAll('+', '%20') + hash).replace(/(%[\da-f]{2})+|%/gi, decodable);
  // Without a host before it, a path that begins with two slashes would be read as a host.
  return `${protocol}//${host}${readable}`;
}

function decodable(encoded: string): string {
  try {
    // The result must be used: the optimised build drops a call that is only there to throw.
    return encodeURIComponent(decodeURIComponent(encoded));
  } catch {
    return encodeURIComponent(encoded.replace(/%(..)/g, (_, code: string) => String.fromCharCode(parseInt(code, 16))));
  }
}
