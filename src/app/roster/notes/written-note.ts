/*
 * Holds one note while it is written: `text` is what the field shows, and the `RecordSaver` knows
 * what is stored. Running `storage` hands the trimmed text to the saver, which sends it by way of
 * `injectNoteSaving`.
 */
import { computed, signal } from '@angular/core';
import { RecordSaver } from '../../core/saved-fields/record-saver';
import { formTask } from '../../core/tasks/task';
import { MembershipNotesRow } from '../../team/members/membership';
import { NoteDraft, NoteField, injectNoteSaving } from './note-saving';

/** A note that is being written. Its text stays here until "Save". Create it in a screen. */
export class WrittenNote {
  private readonly saver: RecordSaver<NoteDraft>;

  readonly text = signal('');

  readonly storedText = computed(() => this.saver.stored().text);
  /**
   * Only the typed side is trimmed: "Has a car. " counts as unchanged when "Has a car." is stored.
   */
  readonly isChanged = computed(() => this.text().trim() !== this.storedText());
  readonly storage = formTask(
    () => `The note on ${this.row.player_name || 'N/A'}`,
    'saved',
    () => this.saver.change({ text: this.text().trim() }),
  );

  /**
   * Needs an injection context, because `injectNoteSaving` calls `inject`.
   */
  constructor(
    private readonly row: MembershipNotesRow,
    field: NoteField,
  ) {
    // A null id or version becomes undefined; without an id, the first save creates the note.
    const stored: NoteDraft = {
      id: row[`${field}_id`] ?? undefined,
      text: row[field] ?? '',
      version: row[`${field}_version`] ?? undefined,
      is_private: field === 'private_note',
    };
    this.text.set(stored.text);
    this.saver = new RecordSaver(stored, injectNoteSaving()(row.id, field));
  }
}
