// The administration pages can use all exports of this file as global functions.

const WORD = String.raw`[^<>()[\]\\.,;:@"\s]+`;
const LOCAL_PART = String.raw`${WORD}(\.${WORD})*|".+"`;
const DOMAIN = String.raw`\[\d{1,3}(\.\d{1,3}){3}\]|([A-Za-z\d-]+\.)+[A-Za-z]{2,}`;
const ADDRESS = new RegExp(`^(${LOCAL_PART})@(${DOMAIN})$`);

/** One entry of a typed list of addresses. */
export class Person {
  name = '';
  email = '';
  guid = '';
  parse = parseStringToPerson;

  constructor(public src: string) {}
}

/** Reads "Ann Lee <ann@example.com>", or an address alone. */
export function parseStringToPerson(this: Person): void {
  this.src = this.src.trim();
  // The look-behind lets it match only at the start of a part. Otherwise long texts would take very long.
  const named = /(?<![^<])([^<]+)\s<(.*)>/.exec(this.src);
  const name = named?.[1] ?? /[^@]+/.exec(this.src)?.[0] ?? '';
  this.name = name.replace('.', ' ').replace('_', ' ');
  this.email = named?.[2] ?? this.src;
  this.guid = this.email.replace('@', '.').replaceAll('.', '-');
}

export const splitCommas = (text: string): string[] => text.split(',');

export const splitSemicolons = (text: string): string[] => text.split(';');

export const getParts = (src: string): string[] => splitCommas(src).flatMap(splitSemicolons);

export const validateEmail = (email: string): boolean => ADDRESS.test(email);

/** The people in a typed list whose addresses are well formed. */
export function getPeople(str: string): Person[] {
  const people = getParts(str).map((entry) => new Person(entry));
  for (const person of people) person.parse();
  return people.filter(({ email }) => validateEmail(email));
}
