/*
 * Takes texts through the injectable class, whose two fields hold the plain Base58 functions:
 * known pairs, bytes that are no valid UTF-8, and symbols that must be refused.
 */
import { Base58Service } from './base58-service';

describe('Base58Service', () => {
  const base58 = new Base58Service();
  const utf8 = (text: string) => [...new TextEncoder().encode(text)];

  it.each([
    ['', ''],
    ['Hello World!', '2NEpo7TZRRrLZSi2U'],
    ['\0\0a', '112g'],
    ['\0\0', '11'],
    ['{"state":"équipe ⚽"}', undefined],
  ])('takes %j there and back', (text, encoded) => {
    const result = base58.encode(utf8(text));
    // A row with undefined fixes no encoding: the result is compared with itself, and the way back
    // is the real check.
    expect(result).toBe(encoded ?? result);
    expect(base58.decode(result)).toBe(text);
  });

  it('reads what is not UTF-8 with replacements and drops a byte-order mark', () => {
    expect(base58.decode(base58.encode([0xff, 0x61]))).toBe('\uFFFDa');
    expect(base58.decode(base58.encode([0xef, 0xbb, 0xbf, 0x61]))).toBe('a');
  });

  it.each(['0abc', 'aOb', 'abI', 'l', 'a b', 'ab\n', '⚽'])('refuses %j', (text) => {
    expect(() => base58.decode(text)).toThrow(new Error('Non-base58 character'));
  });
});
