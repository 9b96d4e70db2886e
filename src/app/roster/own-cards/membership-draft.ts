import { Signal, computed, signal } from '@angular/core';
import { EditedMembership, ListEntry, ListName, NoteName } from '../../team/members/edited-membership';
import { ANY_POSITION, Membership } from '../../team/members/membership';
import { birthdayProblem } from './birthday-problem';

/** What a person has changed on their card. It lies over the stored record, which may be replaced meanwhile. */
export class MembershipDraft {
  /** Of the lists, only the entries that are new or changed. */
  private readonly edits = signal<Partial<EditedMembership>>({});
  /** The record from before these edits were first sent. */
  private firstSentOver: Membership | undefined;
  private readonly lines = new WeakMap<ListEntry, unknown>();

  readonly record = computed(() => this.over(this.stored()));
  /** The membership's main account. */
  readonly account = computed(() => this.record().users?.at(0));

  constructor(readonly stored: Signal<Membership>) {}

  /** What to store in place of the record. */
  send(stored: Membership): EditedMembership {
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

  drop(): void {
    this.edits.set({});
    this.firstSentOver = undefined;
  }

  /** Who plays anywhere has no second position. */
  choosePrimary(primary_position: string): void {
    this.edit({ primary_position, ...(primary_position === ANY_POSITION && { secondary_position: ANY_POSITION }) });
  }

  /** An emptied birthday takes the account's. A wrong one is told, and saved all the same. */
  typeBirthday(text: string): void {
    const dob_string = text.trim() || (this.account()?.dob_string ?? '');
    const invalidDateMessage = birthdayProblem(dob_string);
    this.edit({ dob_string, invalidDate: invalidDateMessage !== undefined, invalidDateMessage });
  }

  entries(list: ListName): ListEntry[] {
    return this.record()[list] ?? [];
  }

  /** What stays the same while someone types in an entry. */
  lineOf(entry: ListEntry): unknown {
    return entry.id ?? this.lines.get(entry) ?? entry;
  }

  /** A stored entry that was removed comes back when it is entered again, rather than being stored anew. */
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

  private edited(list: ListName): ListEntry[] {
    return this.edits()[list] ?? [];
  }

  /** Without the new entries that a save has stored although its answer was lost. */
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
