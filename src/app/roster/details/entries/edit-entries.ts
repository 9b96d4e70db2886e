/*
 * Edits one kind of entry of a member, such as telephones, as described by the kind that is passed
 * in. The kind decides the fields of the form, the list in the member's record and the lines
 * contributed by accounts. A new entry is trimmed and sent through the member's queue, and the
 * service then puts it into the record, from which the list is derived. Lines from accounts are
 * plain text, while the member's own entries get an editor each.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormControl, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import check from 'icons/check.svg';
import { AddingRing } from '../../../core/adding/adding-ring';
import { Additions } from '../../../core/adding/additions';
import { NotAdded } from '../../../core/adding/not-added';
import { reactiveEntry } from '../../../core/adding/reactive-entry';
import { filled } from '../../../core/fields/filled';
import { Icon } from '../../../core/icons/icon';
import { Draft } from '../../../core/requests/record-list';
import { Entry, EntryKind } from '../../entry-kinds';
import { RosterMember } from '../../roster-member';
import { EditEntry } from './edit-entry';
import { MemberEntries } from './member-entries';

/** The telephones or emergency contacts of a member's accounts and of the member, with a line to add one. */
@Component({
  selector: 'qz-edit-entries',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddingRing, EditEntry, Icon, MatButton, NotAdded, ReactiveFormsModule],
  template: `
    <span class="hint narrow-only" aria-hidden="true">{{ kind().addLabel }}</span>
    <form
      class="line"
      [formGroup]="draft()"
      [attr.aria-label]="kind().addLabel"
      (ngSubmit)="draft().valid && additions.add()"
    >
      @for (field of kind().fields; track field.name) {
        @let control = draft().controls[field.name];
        <div>
          <input
            class="plain-field"
            [formControlName]="field.name"
            [placeholder]="field.newHint"
            [attr.aria-label]="field.newHint"
          />
          @if (control.dirty && control.invalid) {
            <small class="missing">{{ field.missing }}</small>
          }
        </div>
      }
      <button matButton [disabled]="draft().invalid">Add <qz-adding-ring [of]="additions" /></button>
    </form>
    <qz-not-added [of]="additions" />
    @for (line of ofAccounts(); track $index) {
      <p class="line">
        @for (text of line.texts; track $index) {
          <span class="text">{{ text }}</span>
        }
        <span>
          @if (line.receivesMessages) {
            <mat-icon class="tick" [svg]="icons.check" label="Receives text messages" />
          }
        </span>
      </p>
    }
    @for (entry of entries(); track entry.id) {
      <qz-edit-entry [member]="member()" [kind]="kind()" [entry]="entry" />
    }
  `,
  styleUrl: './entries.scss',
  host: { '[style.--fields]': 'kind().fields.length' },
})
export class EditEntries {
  readonly member = input.required<RosterMember>();
  readonly kind = input.required<EntryKind>();

  private readonly service = inject(MemberEntries);
  /**
   * The one source for both lists below, so an amended record refreshes them together.
   */
  private readonly membership = computed(() => this.member().saver.record());

  protected readonly icons = { check };
  /**
   * An account may contribute no line, one or several; flattening puts them in a single list. They
   * have no id here, which is why the template tracks them by position.
   */
  protected readonly ofAccounts = computed(() => (this.membership().users ?? []).flatMap(this.kind().ofAccount));
  /**
   * The kind names the property to read. A record that lacks the list shows no entries rather than
   * failing.
   */
  protected readonly entries = computed(() => this.membership()[this.kind().list] ?? []);

  /**
   * Computed from the kind alone, so the form keeps its text while the member's record changes,
   * but a different kind gives a fresh, empty form.
   */
  protected readonly draft = computed(() => {
    // A factory, because each field needs a control of its own; a shared one would copy the text
    // typed in one field to the others.
    const control = () => new FormControl('', { nonNullable: true, validators: filled });
    // Two fields named a and b give a record with the controls a and b, matching the names that
    // the template binds.
    return new FormRecord(Object.fromEntries(this.kind().fields.map(({ name }) => [name, control()])));
  });

  /**
   * Passes the form as a function, so that after a change of kind the current form is used and not
   * the first one.
   */
  protected readonly additions = new Additions({
    ...reactiveEntry(() => this.draft()),
    // Empty texts are left out: "Ana", "" and "555" give "Ana, 555".
    nameOf: (texts) => Object.values(texts).filter(Boolean).join(', '),
    send: (texts) => {
      // Spaces around a text are cut off before sending, so " Ana " is stored as "Ana".
      const entry = Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, text.trim()]));
      // Queued here because the service's add doesn't queue by itself. Calling it directly would
      // let an addition overlap with other queued work on the same member.
      return this.member().saver.queue.run(() => this.service.add(this.member(), this.kind(), entry as Draft<Entry>));
    },
  });
}
