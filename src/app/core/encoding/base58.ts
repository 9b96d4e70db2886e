/**
 * Turns bytes into Base58 text, and such text back into the string whose UTF-8 bytes it holds.
 * Both ways go through `convert`, which reads the digits as one large number with the most
 * significant first.
 */
const ALPHABET = '123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz';
const BASE = ALPHABET.length;
const values = new Map([...ALPHABET].map((symbol, value) => [symbol, value]));

export function encodeBase58(bytes: Iterable<number>): string {
  return convert([...bytes], 256, BASE)
    .map((digit) => ALPHABET[digit])
    .join('');
}

/** The text whose UTF-8 bytes are written in Base58. */
export function decodeBase58(text: string): string {
  const digits = Array.from(text, (symbol) => {
    const value = values.get(symbol);
    if (value === undefined) throw new Error(`Non-base${BASE} character`);
    return value;
  });
  return new TextDecoder().decode(new Uint8Array(convert(digits, BASE, 256)));
}

/** Writes a number's digits in another base. Each leading zero stays a zero of its own. */
function convert(digits: number[], from: number, to: number): number[] {
  // Leading zeros add nothing to the number, so they are set aside and put back at the end. The
  // bytes 0, 0, 97 become 1, 1 and then 2g, as 97 = 1 × 58 + 39.
  const first = digits.findIndex((digit) => digit !== 0);
  if (first < 0) return digits;
  const converted: number[] = [];
  for (const digit of digits.slice(first)) {
    let carry = digit;
    // `converted` has its least significant digit first: multiply by the old base, add the new
    // digit, pass the carry on.
    for (let i = 0; i < converted.length; i++) {
      carry += converted[i] * from;
      converted[i] = carry % to;
      carry = Math.floor(carry / to);
    }
    for (; carry > 0; carry = Math.floor(carry / to)) converted.push(carry % to);
  }
  return [...digits.slice(0, first), ...converted.reverse()];
}
