/*
 * Checks the addresses for sharing against values full of signs that have a meaning in an address.
 */
import { Share, mailAddress, pictureAddress, tweetAddress } from './share';

/**
 * In a query & and # would end a value, + can be read as a space, and &bcc= would add a recipient
 * to the mail.
 */
const share: Share = {
  activity: 'hockey',
  type: 'content',
  title: 'Give & Go #2',
  description: 'Été, 1+1 &bcc=x@evil.test',
  image: 'https://cdn.test/a b/c%20d/100%.jpg',
  url: 'https://cdn.test/plans/u%209?x=1',
};

describe('Sharing', () => {
  it('keeps each value whole, and escapes nothing that needs no escape', () => {
    const subject = 'Check%20out%20this%20content:%20Give%20%26%20Go%20%232';
    // The %20 of the shared address becomes %2520, so that it is back to %20 after the receiver
    // has decoded the value once.
    const url = 'https://cdn.test/plans/u%25209?x=1';
    expect(tweetAddress('https://t.test', share)).toBe(
      `https://t.test/intent/tweet?url=${url}&via=VantreoApp&text=${subject}`,
    );
    expect(mailAddress('a@b.test', share)).toBe(
      `mailto:a@b.test?subject=${subject}&body=%C3%89t%C3%A9,%201%2B1%20%26bcc=x@evil.test,%20${url}`,
    );
  });

  it("doesn't double the escapes in a picture's address", () => {
    // The space becomes %20, the %20 that was there stays, and the lone % before .jpg becomes %25.
    expect(pictureAddress(share)).toBe('https://cdn.test/a%20b/c%20d/100%25.jpg');
  });
});
