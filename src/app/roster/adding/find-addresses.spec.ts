/*
 * Pins down how pasted text is split into people. One table gives texts with the names and
 * addresses to be read from them, a second test lists what must be reported as unusable, and a
 * third feeds in very long repeated input that must still be read in time.
 */
import { findAddresses } from './find-addresses';

/**
 * Leaves `unusable` out, so the rows below say nothing about rejected text.
 */
const found = (text: string) => findAddresses(text).invitees.map(({ name, email }) => `${name}: ${email}`);

describe('findAddresses', () => {
  it.each([
    ['Ann Lee <Ann@X.org>,  Bo 2 <bo@x.org>', ['Ann Lee: ann@x.org', 'Bo 2: bo@x.org']],
    ['Ann <ann@x.org>; Bob <bo@x.org>\nCyd <cy@x.org>', ['Ann: ann@x.org', 'Bob: bo@x.org', 'Cyd: cy@x.org']],
    ['"Ann" <team.captain@x.org>, Jo-Ann <jo@x.org>', ['Ann: team.captain@x.org', 'Jo-Ann: jo@x.org']],
    ['Bo, "Torres, Mia" <m@x.org>; José O\'Neill <j@x.org>', ['Torres, Mia: m@x.org', "José O'Neill: j@x.org"]],
    [
      "'J. Smith' <j@x.org> “Lee, Al” <al@x.org>, 5\" <b@x.org>",
      ['J. Smith: j@x.org', 'Lee, Al: al@x.org', '5: b@x.org'],
    ],
    ['"ann@x.org" <ann@x.org>,<bo@x.org>', ['Ann: ann@x.org', 'Bo: bo@x.org']],
    ["'ann@x.org' <ann@x.org>; bo@x.org<mailto:bo@x.org>", ['Ann: ann@x.org', 'Bo: bo@x.org']],
    ['Name\tEmail\r\n7\tMia\tDe Roo\tm@x.org\tdad@x.org\r\n', ['Mia De Roo: m@x.org', 'Mia De Roo: dad@x.org']],
    ['m@x.org\t7\tRoo, Mia\nRoo, Al\ta@x.org\tBo\tb@x.org', ['Roo, Mia: m@x.org', 'Roo, Al: a@x.org', 'Bo: b@x.org']],
    ['to:\tMia Roo <m@x.org>,\n7\tAl\t<mailto:a@x.org>', ['Mia Roo: m@x.org', 'Al: a@x.org']],
    ['Mia\tDe Roo\t<m@x.org>\tE-mailto:a@x.org', ['Mia De Roo: m@x.org', 'A: a@x.org']],
    ['Mia Roo\t<m@x.org>\tAl\t<a@x.org>', ['Mia Roo: m@x.org', 'Al: a@x.org']],
    ['A<ann@x.org>', ['Ann: ann@x.org']],
    ['Jo <joann@x.org>, Ann Lee <ann@x.org>', ['Jo: joann@x.org', 'Ann Lee: ann@x.org']],
    ['Mia <dad@x.org>, Leo <dad@x.org>, dad@x.org', ['Mia: dad@x.org', 'Leo: dad@x.org', 'Mia: dad@x.org']],
    ['ann@x.org/bo@x.org|cy@x.org-\n-di@x.org.', ['Ann: ann@x.org', 'Bo: bo@x.org', 'Cy: cy@x.org', 'Di: di@x.org']],
    ['Ann @ my home <ann@x.org>, "Lee@work, Al" <al@x.org>', ['Ann @ my home: ann@x.org', 'Lee@work, Al: al@x.org']],
    ['sofia@x,Bo Lee <bo@x.org>; sofia@x Al <al@x.org>', ['Bo Lee: bo@x.org', 'Al: al@x.org']],
    ['"a@b.c"@x.org o\'neil+u12@x.org', ['"a: "a@b.c"@x.org', "O'neil+u12: o'neil+u12@x.org"]],
    ['a@[10.0.0.255] b@[10.0.0.256] c@[1.2.3.tag:x]', ['A: a@[10.0.0.255]', 'C: c@[1.2.3.tag:x]']],
    ['“ann@x.org”, ‘bo@x.org’; \u200bcy@x.org\u200b', ['Ann: ann@x.org', 'Bo: bo@x.org', 'Cy: cy@x.org']],
    ['İİİ, Ann Lee <ann@x.org>', ['Ann Lee: ann@x.org']],
    ['nobody here', []],
  ])('reads %j', (text, expected) => expect(found(text)).toEqual(expected));

  it('names what can be no address, and cuts none out of it', () => {
    // Each entry must come back whole: reading 'bruno@gmail,com' as 'bruno@gmail' would hide the
    // comma that is the mistake. The later entries hold non-ASCII letters, typographic signs or
    // invisible characters.
    const unusable = [
      ...['bruno@gmail,com', 'sofia@gmail', 'ann @x.org', 'ann@lee@x.org', 'ann..lee@x.org', 'ann@-x.org', '@ann'],
      ...['éric@x.org', 'josé.garcia@x.org', 'e\u0301ric@x.org', 'cy@mail.müller.de'],
      ...['o’brien@x.org', 'o‘neil@x.org', 'jo\u2011ann@x.org', 'team.\u200bann@x.org', 'ann@x.co\u00ad.uk'],
    ];
    // The valid address at the end shows that the search carries on after the bad ones.
    expect(findAddresses([...unusable, 'ann@x.org'].join(', '))).toEqual({
      invitees: [{ email: 'ann@x.org', name: 'Ann' }],
      unusable,
    });
  });

  // Searching each of these again from every place would take far longer than a test may.
  it.each(['a', 'a.', '"\\', 'a@', 'a-', 'a@[1.1.1.a:', 'ab ', 'a‘‘', 'a@a‘‘', '"<'])(
    'gets through a megabyte of %j',
    (piece) => {
      // `repeat` drops a fraction, so a piece of three characters is repeated 333,333 times.
      const hostile = piece.repeat(1_000_000 / piece.length);
      // The long part may yield people of its own, so only the last one is compared. Finding Ann
      // shows that the search reached the end.
      expect(found(`x@${hostile}!, Ann <ann@x.org>`).at(-1)).toBe('Ann: ann@x.org');
    },
  );
});
