/**
 * An address as the router can read it. Forms write a space as a plus sign, which it takes for itself, and it throws
 * at a percent sign that stands alone or at letters that old servers encode in Latin-1.
 */
export function readableAddress({ protocol, host, pathname, search, hash }: Location | URL): string {
  const readable = (pathname + search.replaceAll('+', '%20') + hash).replace(/(%[\da-f]{2})+|%/gi, decodable);
  // Without the host, a path that begins with two slashes would name one.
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
