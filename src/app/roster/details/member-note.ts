import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { Busy } from '../../core/loading/busy';
import { FailureList } from '../../core/requests/failure-list';
import { SavedText } from '../../core/saving/saved-text';
import { saverOf } from '../../core/saving/saver-of';
import { NoteField, injectNoteSaving, noteOf } from '../notes/note-saving';
import { RosterMember } from '../roster-member';

/** One of a member's notes, which saves itself. */
@Component({
  selector: 'qz-member-note',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Busy, FailureList, SavedText],
  template: `
    <label>
      <span>
        {{ isPrivate() ? "Manager's Note:" : 'Public Note:' }}
        @if (saver().saving()) {
          <qz-busy />
        }
      </span>
      <textarea
        class="plain-field"
        [placeholder]="isPrivate() ? 'Visible to Managers only.' : 'Visible to all team members.'"
        [qzSavedText]="saver()"
        field="text"
      ></textarea>
    </label>
    <qz-failure-list [failure]="saver().refusal()" withStatus />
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
  protected readonly saver = saverOf(this.stored, () => this.savingOf(this.member().id, this.field()));
}
