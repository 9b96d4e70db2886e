/** A calendar feed's address as calendar programs want it: with its host, and with the scheme that opens them. */
export const feedAddress = (address: string): string =>
  new URL(address, document.baseURI).href.replace(/^[^:]+/, 'webcal');
