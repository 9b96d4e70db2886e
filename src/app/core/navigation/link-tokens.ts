/** The token in a one-tap link's address, or among the parameters of the state that the link opens. */
const TOKEN = /(\/vade\/|\bsntr\W+)[^"'\\\s]+/g;

export const holdsLinkToken = (address: string): boolean => address.search(TOKEN) >= 0;

/** Replaces the tokens of one-tap links, for data that goes to other services: a token signs in anyone who has it. */
export function withoutLinkTokens<T>(data: T): T {
  return data === undefined ? data : (JSON.parse(JSON.stringify(data).replace(TOKEN, '$1-')) as T);
}
