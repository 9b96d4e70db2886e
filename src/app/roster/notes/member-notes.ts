import { computed, signal } from '@angular/core';
import { MembershipNotesRow } from '../../team/members/membership';
import { WrittenNote } from './written-note';

/** The two notes on a member, which have one "Save". Create it in a screen. */
export class MemberNotes {
  readonly notes;
  readonly isChanged = computed(() => this.notes.some(({ note }) => note.isChanged()));
  readonly saving = computed(() => this.notes.some(({ note }) => note.storage.running()));
  /** Whether the notes show on narrow screens. */
  readonly isOpen = signal(false);

  constructor(readonly member: MembershipNotesRow) {
    this.notes = [
      { title: 'Public Note', note: new WrittenNote(member, 'public_note') },
      { title: 'Manager Note', note: new WrittenNote(member, 'private_note') },
    ];
  }

  save(): void {
    for (const { note } of this.notes.toReversed()) note.storage.run();
  }
}
