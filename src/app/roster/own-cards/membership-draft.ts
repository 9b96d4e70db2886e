import { Signal, computed, signal } from '@angular/core';
import { refusal } from '../../core/failures/failure';
import { EditedMembership, ListEntry, ListName, NoteName } from '../../team/members/edited-membership';
import { ANY_POSITION, Membership } from '../../team/members/membership';
import { birthdayProblem } from './birthday-problem';

const NOTES = ['public_note', 'private_note'] as const;

/** What a person has changed on their card. `record` shows it over the stored record, also when that changes. */
export class MembershipDraft {
  /** The changes. Lists contain only new and changed entries. */
  private readonly edits = signal<Partial<EditedMembership>>({});
  /** The record as it was when these changes were first sent. */
  private firstSentOver: Membership | undefined;
  private readonly lines = new WeakMap<ListEntry, unknown>();
  /** The texts of notes that the person has seen or written. */
  private readonly knownNotes = new Set<string>();

  readonly isChanged = computed(() => Object.keys(this.edits()).length > 0);
  readonly record = computed(() => this.over(this.stored()));
  /** The membership's main account. */
  readonly account = computed(() => this.record().users?.at(0));

  constructor(readonly stored: Signal<Membership>) {}

  /** Gives the record to send, given the one that is stored now. Fails once if it would replace a note unseen. */
  send(stored: Membership): EditedMembership {
    for (const name of NOTES) this.checkNote(this.edits()[name]?.text, stored[name]?.text);
    this.firstSentOver ??= stored;
    return this.over(stored);
  }

  private over(stored: Membership): EditedMembership {
    const edits = this.edits();
    const note = (name: NoteName) => edits[name] && { [name]: { ...stored[name], ...edits[name] } };
    const list = (name: ListName) =>
      edits[name] && {
        [name]: entriesAfter(stored[name] ?? [], this.unstored(name, stored), edits[`deleted_${name}`] ?? []),
      };
    return {
      ...stored,
      ...edits,
      ...note('public_note'),
      ...note('private_note'),
      ...list('users'),
      ...list('telephones'),
      ...list('emergency_contacts'),
    };
  }

  edit(changes: Partial<EditedMembership>): void {
    this.edits.update((edits) => ({ ...edits, ...changes }));
  }

  writeNote(name: NoteName, text: string): void {
    if (!this.edits()[name]) this.knownNotes.add(this.stored()[name]?.text ?? '');
    this.edit({ [name]: { text } });
  }

  drop(): void {
    this.edits.set({});
    this.firstSentOver = undefined;
  }

  /** Someone who plays in any position has no second one. */
  choosePrimary(primary_position: string): void {
    this.edit({ primary_position, ...(primary_position === ANY_POSITION && { secondary_position: ANY_POSITION }) });
  }

  /** An empty birthday is replaced by the account's. An invalid one shows a message, but can be saved. */
  typeBirthday(text: string): void {
    const dob_string = text.trim() || (this.account()?.dob_string ?? '');
    const invalidDateMessage = birthdayProblem(dob_string);
    this.edit({ dob_string, invalidDate: invalidDateMessage !== undefined, invalidDateMessage });
  }

  entries(list: ListName): ListEntry[] {
    return this.record()[list] ?? [];
  }

  /** Identifies an entry's line: it stays the same while someone types in it. */
  lineOf(entry: ListEntry): unknown {
    return entry.id ?? this.lines.get(entry) ?? entry;
  }

  /** Adds an entry. If the same one was removed before, that one comes back. */
  add(list: ListName, entry: ListEntry, sameBy: (keyof ListEntry)[] = []): void {
    const deleted = this.record()[`deleted_${list}`] ?? [];
    const isSame = (one: ListEntry) => sameBy.length > 0 && sameBy.every((field) => one[field] === entry[field]);
    const former = deleted.filter(isSame).at(-1);
    this.edit({
      [list]: [...this.edited(list), { ...former, ...entry }],
      ...(former && { [`deleted_${list}`]: deleted.filter((one) => one !== former) }),
    });
  }

  change(list: ListName, row: number, changes: ListEntry): void {
    const [entry, edited] = [this.entries(list)[row], this.edited(list)];
    const changed = { ...entry, ...changes };
    this.lines.set(changed, this.lineOf(entry));
    const isFirst = !edited.includes(entry);
    this.edit({ [list]: isFirst ? [...edited, changed] : edited.map((one) => (one === entry ? changed : one)) });
  }

  remove(list: ListName, row: number): void {
    const entry = this.entries(list)[row];
    this.edit({
      [list]: this.edited(list).filter((one) => one !== entry),
      ...(entry.id && { [`deleted_${list}`]: [...(this.record()[`deleted_${list}`] ?? []), entry] }),
    });
  }

  private checkNote(written: string | undefined, stored: string | undefined): void {
    if (written === undefined) return;
    this.knownNotes.add(written);
    if (!stored || this.knownNotes.has(stored)) return;
    this.knownNotes.add(stored);
    throw refusal(`The note was changed meanwhile, so your card is not saved. It now says: “${stored}”`);
  }

  private edited(list: ListName): ListEntry[] {
    return this.edits()[list] ?? [];
  }

  /** The edited entries, without new ones that are stored already, by a save whose answer was lost. */
  private unstored(list: ListName, stored: Membership): ListEntry[] {
    const [now, before]: ListEntry[][] = [stored, this.firstSentOver ?? stored].map((record) => record[list] ?? []);
    const arrived = now.filter(({ id }) => !before.some((one) => one.id === id));
    return this.edited(list).filter((entry) => {
      const place = arrived.findIndex((one) => holds(one, entry));
      if (place >= 0) arrived.splice(place, 1);
      return place < 0;
    });
  }
}

function entriesAfter(stored: ListEntry[], edited: ListEntry[], deleted: ListEntry[]): ListEntry[] {
  const find = (entries: ListEntry[], { id }: ListEntry) => entries.find((one) => one.id === id);
  const staying = stored.filter((one) => !find(deleted, one));
  return [...staying.map((one) => find(edited, one) ?? one), ...edited.filter((one) => !find(stored, one))];
}

const holds = (stored: ListEntry, typed: ListEntry): boolean =>
  Object.entries(typed).every(([field, value]) => stored[field as keyof ListEntry] === value);
