/** The token in a one-tap link's address, or among the parameters of the state that the link opens. */
const TOKEN = /(\/vade\/|\bsntr\W+)[^"'\\\s]+/g;

export const holdsLinkToken = (address: string): boolean => address.search(TOKEN) >= 0;

/** A one-tap link signs in whoever holds its token, so no outside service may see one. Takes plain data of any kind. */
export function withoutLinkTokens<T>(data: T): T {
  return data === undefined ? data : (JSON.parse(JSON.stringify(data).replace(TOKEN, '$1-')) as T);
}
