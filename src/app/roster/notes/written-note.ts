import { computed, inject, signal } from '@angular/core';
import { failureLines } from '../../core/requests/failure';
import { isInSight } from '../../core/saving/in-sight';
import { RecordSaver } from '../../core/saving/record-saver';
import { formTask } from '../../core/tasks/task';
import { ToastService } from '../../core/toasts/toast-service';
import { MembershipNotesRow } from '../membership';
import { NoteDraft, NoteField, injectNoteSaving } from './note-saving';

/** A note as someone writes it: the text stays here until they save it. Belongs to a screen. */
export class WrittenNote {
  private readonly toasts = inject(ToastService);
  private readonly saver: RecordSaver<NoteDraft>;
  private area: Element | undefined;

  readonly text = signal('');

  readonly storedText = computed(() => this.saver.stored().text);
  readonly isChanged = computed(() => this.text().trim() !== this.storedText());
  readonly storage = formTask(() => this.saver.change({ text: this.text().trim() }), {
    failed: (reason) => this.tellUnlessSeen(reason),
  });

  constructor(
    private readonly row: MembershipNotesRow,
    field: NoteField,
  ) {
    const stored: NoteDraft = {
      id: row[`${field}_id`] ?? undefined,
      text: row[field] ?? '',
      version: row[`${field}_version`] ?? undefined,
      is_private: field === 'private_note',
    };
    this.text.set(stored.text);
    this.saver = new RecordSaver(stored, injectNoteSaving()(row.id, field));
  }

  write(area: HTMLTextAreaElement): void {
    this.area = area;
    this.text.set(area.value);
  }

  private tellUnlessSeen(reason: unknown): void {
    if (this.area && isInSight(this.area)) return;
    this.toasts.toast(
      `The note on ${this.row.player_name || 'N/A'} could not be saved. ${failureLines(reason).join(' ')}`,
    );
  }
}
