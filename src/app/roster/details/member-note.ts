/*
 * Edits one note of a member through a saver of its own, which is a part of the member's saver.
 * Typed text goes into it by way of SavedText, and an effect brings in notes that were stored
 * meanwhile. The field input decides which of the two notes it is, and with it the label and the
 * placeholder.
 */
import { ChangeDetectionStrategy, Component, computed, effect, input, signal, untracked } from '@angular/core';
import { Busy } from '../../core/loading/busy';
import { NotSaved } from '../../core/saved-fields/not-saved';
import { SavedText } from '../../core/saved-fields/saved-text';
import { NoteField, injectNoteSaving, noteOf } from '../notes/note-saving';
import { RosterMember } from '../roster-member';

/** One of a member's notes, which saves itself. */
@Component({
  selector: 'qz-member-note',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, NotSaved, SavedText],
  template: `
    <label>
      <span>
        {{ isPrivate() ? "Manager's Note:" : 'Public Note:' }}
        @if (saver().saving()) {
          <qz-busy class="small">Saving...</qz-busy>
        }
      </span>
      <textarea
        class="plain-field"
        [placeholder]="isPrivate() ? 'Visible to Managers only.' : 'Visible to all team members.'"
        [qzSavedText]="saver()"
        field="text"
        (focus)="isInUse.set(true)"
        (blur)="isInUse.set(false)"
      ></textarea>
    </label>
    <qz-not-saved [saver]="saver()" />
  `,
  styles: `
    label,
    :host {
      display: flex;
      flex-direction: column;
      gap: 4px;
    }

    span {
      display: flex;
      align-items: center;
      gap: 8px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class MemberNote {
  readonly member = input.required<RosterMember>();
  readonly field = input.required<NoteField>();

  private readonly savingOf = injectNoteSaving();
  private readonly stored = computed(() => noteOf(this.member().saver.stored(), this.field()));

  protected readonly isPrivate = computed(() => this.field() === 'private_note');
  protected readonly isInUse = signal(false);
  /**
   * Reads everything untracked, so the saver is made once, at the first read, when the required
   * inputs are set. A newly stored note doesn't replace it, which would lose the text being typed;
   * the effect hands the note over instead.
   */
  protected readonly saver = computed(() =>
    untracked(() =>
      this.member().saver.part(this.field(), this.stored(), this.savingOf(this.member().id, this.field())),
    ),
  );

  constructor() {
    effect(() => {
      // Both are read before the condition, so the effect depends on them even when it takes
      // nothing. As isInUse is a signal, leaving the field runs the effect again, and a note that
      // was held back is then taken, unless the text is still unsaved.
      const [stored, saver] = [this.stored(), this.saver()];
      // Whoever writes doesn't see a newer note. Without its version, the service refuses to replace it.
      if (!this.isInUse() && !saver.isUnsaved('text')) untracked(() => saver.take(stored));
    });
  }
}
