import type { Membership } from '../../src/app/roster/membership';

const notes = ['public_note', 'private_note'] as const;
const lists = ['users', 'telephones', 'emergency_contacts'] as const;

type SavedMembership = Partial<Membership & Record<`deleted_${(typeof lists)[number]}`, Entry[]>>;

interface Entry {
  id?: number;
}

/**
 * A member's notes and lists after a save of the whole record, whose sender may not know what others have stored of
 * them meanwhile: a newer note stays, and an entry goes only when it is named as deleted.
 */
export function partsAfter(stored: Membership, sent: SavedMembership): Partial<Membership> {
  const newerNotes = notes.filter((note) => (stored[note]?.version ?? 0) > (sent[note]?.version ?? 0));
  return Object.fromEntries([
    ...newerNotes.map((note) => [note, stored[note]]),
    ...lists.map((list) => [list, merged(stored[list] ?? [], sent[list] ?? [], sent[`deleted_${list}`])]),
  ]);
}

function merged(stored: Entry[], sent: Entry[], deleted: Entry[] = []): Entry[] {
  const find = (entries: Entry[], { id }: Entry) => entries.find((entry) => entry.id === id);
  const staying = stored.filter((entry) => !find(deleted, entry));
  return [...staying.map((entry) => find(sent, entry) ?? entry), ...sent.filter(({ id }) => !id)];
}
