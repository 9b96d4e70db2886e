/*
 * Checks the two Base58 functions against known pairs and against each other, then with broken
 * UTF-8 and with foreign symbols.
 */
import { decodeBase58, encodeBase58 } from './base58';

describe('Base58', () => {
  const utf8 = (text: string) => [...new TextEncoder().encode(text)];

  it.each([
    ['', ''],
    ['Hello World!', '2NEpo7TZRRrLZSi2U'],
    ['\0\0a', '112g'],
    ['\0\0', '11'],
    ['{"state":"équipe ⚽"}', undefined],
  ])('takes %j there and back', (text, encoded) => {
    const result = encodeBase58(utf8(text));
    expect(result).toBe(encoded ?? result);
    expect(decodeBase58(result)).toBe(text);
  });

  it('reads what is not UTF-8 with replacements and drops a byte-order mark', () => {
    // The byte 0xff can't occur in UTF-8, so the decoder puts U+FFFD in its place and goes on with
    // 0x61, an "a".
    expect(decodeBase58(encodeBase58([0xff, 0x61]))).toBe('\uFFFDa');
    expect(decodeBase58(encodeBase58([0xef, 0xbb, 0xbf, 0x61]))).toBe('a');
  });

  it.each(['0abc', 'aOb', 'abI', 'l', 'a b', 'ab\n', '⚽'])('refuses %j', (text) => {
    expect(() => decodeBase58(text)).toThrow(new Error('Non-base58 character'));
  });
});
