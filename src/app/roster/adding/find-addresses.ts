/** A person in a pasted text. */
export interface Invitee {
  email: string;
  name: string;
}

export interface FoundAddresses {
  invitees: Invitee[];
  /** All else that holds an "@", such as an address without its ending. Parts of it would be someone else's address. */
  unusable: string[];
}

const LETTER = String.raw`\p{L}\p{M}\p{N}`;
/** What word processors write for an apostrophe or a hyphen, and invisible signs. At an address's ends, none counts. */
const SIGN = String.raw`\p{Cf}\u2010-\u2015‘’‛´′·`;
const ATOM = String.raw`${LETTER}!#$%&'*+/=?^_\x60{|}~-`;
/** Other signs may begin an address, too, but in a list they are quotes, bullets and separators. */
const LOCAL = String.raw`[_${LETTER}][.${SIGN}${ATOM}]*`;
const LABEL = `[${LETTER}](?:[${LETTER}${SIGN}-]*[${LETTER}])?`;
const PAIR = String.raw`\\[^\0\n\r\P{ASCII}]`;
const OCTET = String.raw`(?:25[0-5]|2[0-4]\d|[01]?\d?\d)`;
// Such a text may contain the start of another one. Its limited length keeps the search fast.
const QUOTED = String.raw`"(?:[^\0\t\n\r "\\\P{ASCII}]|${PAIR}){0,64}"`;
const TAGGED = String.raw`[a-zA-Z\d-]*[a-zA-Z\d]:(?:[^\0\t\n\r \P{ASCII}]|(?<=\\)[\t ]){1,64}`;
const DOMAIN = String.raw`(?:(?:${LABEL}[${SIGN}]*\.[${SIGN}]*)+${LABEL}|\[(?:${OCTET}\.){3}(?:${OCTET}|${TAGGED})\])`;
const NO_DOMAIN = String.raw`@(?:[${LETTER}${SIGN}._-]*[${LETTER}])?`;
const ENDING = String.raw`,(?:com|edu|net|org|[a-z]{2})(?![@.${SIGN}${ATOM}])`;
const WRONG_DOMAIN = `(?: ?${NO_DOMAIN})+(?:${ENDING})?`;
/**
 * Only an address has a `domain`. Matches also what is mistyped, and words without an "@", so that the search continues
 * after them and not inside them.
 */
const WORDS = new RegExp(
  String.raw`(?:${QUOTED}(?=@)|${LOCAL})(?:(?<domain>@${DOMAIN}(?![${LETTER}@]))|${WRONG_DOMAIN})?|(?:${NO_DOMAIN})+`,
  'gu',
);
/** A letter that the service doesn't take, or a dot in the wrong place. */
const MISTYPED = /\P{ASCII}|^[^"]*\.[.@]/u;

/** How much is read of what follows a mistyped address. Without a limit, this could take very long. */
const NEAR = 200;

/** What stands between the two addresses in `"ann@x.org" <ann@x.org>`: e-mail programs write unnamed people so. */
const NAMED_BY_ITSELF = /^["'”’]? *<$/;

/** All e-mail addresses of a text in one pass: in their order, in lower case, repeats included. */
export function findAddresses(text: string): FoundAddresses {
  const found: FoundAddresses = { invitees: [], unusable: [] };
  const firstNames = new Map<string, string>();
  for (const row of text.replace(/(?<![\w.-])mailto:/gi, '').split(/[\r\n]+/)) {
    let nameInCells = row.includes('<') ? '' : textCells(row)[0];
    let end = 0;
    for (const { 0: word, index, groups } of row.matchAll(WORDS)) {
      if (!word.includes('@')) continue;
      const next = index + word.length;
      const isUsable = groups?.['domain'] && !MISTYPED.test(word);
      if (!isUsable && isInName(word, row.slice(next, next + NEAR))) continue;
      const before = row.slice(end, index);
      end = next;
      if (nameInCells) nameInCells = textCells(before).join(' ') || nameInCells;
      if (!isUsable) {
        found.unusable.push(word);
        continue;
      }
      const email = word.toLowerCase();
      if (email === found.invitees.at(-1)?.email && NAMED_BY_ITSELF.test(before)) continue;
      const written = index < 3 || !before.endsWith('<') ? nameInCells : writtenName(before.slice(0, -1));
      const name = written || (firstNames.get(email) ?? nameFrom(email));
      if (!firstNames.has(email)) firstNames.set(email, name);
      found.invitees.push({ email, name });
    }
  }
  return found;
}

/** Whether it belongs to the name of someone whose address follows in brackets: "Ann @ home" <ann@x.org>. */
function isInName(word: string, rest: string): boolean {
  const [between] = /^[^<>]*(?=<[^<>\s,;@]+@[^<>\s,;@]+\.\w)/.exec(rest) ?? [];
  if (between === undefined) return false;
  const isLikeAddress = /\S@\S|@\S*\./.test(word);
  return /^(?:[^"“”]*["”]|['’])? ?$/.test(between) || (!isLikeAddress && !/[,;]/.test(between));
}

/** The part after the last sign that separates people. Signs in quotes don't count. */
function writtenName(text: string): string {
  const before = text.trimEnd();
  if (text.includes('\t', before.length)) return textCells(text).join(' ');
  const unquoted = before.replace(/["“][^"“”]*["”]/g, (quoted) => '_'.repeat(quoted.length));
  const start = Math.max(...[',', ';', '>', '\t'].map((sign) => unquoted.lastIndexOf(sign))) + 1;
  return withoutQuotes(before.slice(start));
}

/** The cells of a spreadsheet's row that can be a name: no numbers and no addresses. */
const textCells = (row: string): string[] =>
  row.includes('\t')
    ? row
        .split('\t')
        .filter((cell) => /\p{L}/u.test(cell) && !cell.includes('@'))
        .map(withoutQuotes)
    : [];

const withoutQuotes = (name: string): string => name.replace(/["“”]/g, '').trim().replace(/^'|'$/g, '');

const nameFrom = (email: string): string => email[0].toUpperCase() + email.slice(1, email.indexOf('@'));
