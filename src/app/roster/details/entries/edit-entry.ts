/*
 * Edits or removes one telephone or emergency contact of a member. Each input is bound to a saver
 * that belongs to this entry and is a part of the member's saver, and its changes go to the shared
 * service. Removal first throws away unsaved edits and then runs through the same saver. Typing in
 * a field clears the message of an earlier failed removal.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NotSaved } from '../../../core/saved-fields/not-saved';
import { SavedText } from '../../../core/saved-fields/saved-text';
import { saverOf } from '../../../core/saved-fields/saver-of';
import { formTask } from '../../../core/tasks/task';
import { FailureList } from '../../../core/telling/failure-list';
import { Entry, EntryKind, entryText } from '../../entry-kinds';
import { RosterMember } from '../../roster-member';
import { RemoveButton } from '../remove-button';
import { MemberEntries } from './member-entries';

/** One entry, whose fields save themselves. */
@Component({
  selector: 'qz-edit-entry',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FailureList, NotSaved, RemoveButton, SavedText],
  host: { role: 'group', '[attr.aria-label]': 'text()' },
  template: `
    <div class="line" (input)="removal.failure.clear()" [inert]="removal.running()">
      @for (field of kind().fields; track field.name) {
        <input
          class="plain-field"
          [placeholder]="field.hint"
          [attr.aria-label]="field.hint"
          [qzSavedText]="saver()"
          [field]="field.name"
        />
      }
      <qz-remove-button [what]="text()" [isBusy]="saver().saving()" (removed)="removal.run()" />
    </div>
    <qz-not-saved [saver]="saver()" />
    <qz-failure-list [failure]="removal.failure()" withStatus />
  `,
  styleUrl: './entries.scss',
})
export class EditEntry {
  readonly member = input.required<RosterMember>();
  readonly kind = input.required<EntryKind>();
  readonly entry = input.required<Entry>();

  private readonly entries = inject(MemberEntries);

  /**
   * With a member called Sam and a kind named "telephone" this gives "Sam’s telephone", used for
   * messages about both saving and removing.
   */
  private readonly name = computed(() => `${this.member().name()}’s ${this.kind().name}`);
  /**
   * The key joins list and id, as in "telephones 7", because a telephone and an emergency contact
   * may have the same id and must not share a part.
   */
  protected readonly saver = saverOf(this.entry, (stored) =>
    this.member().saver.part(`${this.kind().list} ${stored.id}`, stored, {
      // Hands on the entry as it was before the edits as well, which the service needs to tell
      // what has changed.
      save: (entry, before) => this.entries.save(this.member(), this.kind(), entry, before),
      name: this.name,
    }),
  );
  /**
   * Follows the stored entry and not the text being typed, so the group's label and the remove
   * button's name don't change with each key.
   */
  protected readonly text = computed(() => entryText(this.kind(), this.saver().stored()));
  protected readonly removal = formTask(
    () => this.name(),
    'removed',
    () => {
      // Must come before the deletion: edits to an entry that is about to go have no use and
      // shouldn't be saved.
      this.saver().discard();

      // Goes through the saver like the entry's edits do, instead of calling the service beside
      // it.
      return this.saver().run(() => this.entries.remove(this.member(), this.kind(), this.entry()));
    },
  );
}
