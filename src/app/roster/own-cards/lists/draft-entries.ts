/*
 * Edits one list of a membership draft, the telephones or the emergency contacts, as `kind` says.
 * Whatever is typed goes into the draft at once, even a new entry that is half written, and the
 * fields read it back from there. The main account's entries stand above the list as plain text.
 * `add` moves the new entry into the list, and its result tells whether a half-filled one is still
 * in the way.
 */
import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { focusFirstField } from '../../../core/fields/first-field';
import { TypedText } from '../../../core/fields/typed-text';
import { Deletes } from '../../../core/tasks/deletes';
import { ListEntry } from '../../../team/members/edited-membership';
import { EntryKind, entryText } from '../../entry-kinds';
import { MembershipDraft } from '../membership-draft';

/** The telephones or the emergency contacts on a card that is being edited. */
@Component({
  selector: 'qz-draft-entries',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Deletes, MatButton, TypedText],
  host: { role: 'group', '[attr.aria-label]': 'kind().card.heading', '[style.--fields]': 'fields().length' },
  template: `
    <h3>{{ kind().card.heading }}</h3>
    <span class="hint narrow-only">{{ kind().card.addLabel }}</span>
    <form class="line" novalidate [attr.aria-label]="kind().card.addLabel" (submit)="$event.preventDefault(); add()">
      @for (field of fields(); track field.name) {
        <div>
          <input
            class="plain-field"
            [placeholder]="field.newHint"
            [attr.aria-label]="field.newHint"
            [qzTypedText]="newEntry()[field.name]"
            (typed)="type(field.name, $event)"
          />
          @if (newEntry()[field.name] === '') {
            <small class="missing">{{ field.missing }}</small>
          }
        </div>
      }
      <button matButton disabledInteractive [disabled]="!isComplete()">Add</button>
    </form>
    @for (entry of ofAccount(); track $index) {
      <p class="line hint">
        @for (field of fields(); track field.name) {
          <span class="text">{{ entry[field.name] }}</span>
        }
      </p>
    }
    @for (entry of draft().entries(kind().list); track draft().lineOf(entry); let row = $index) {
      <div class="line" role="group" [attr.aria-label]="textOf(kind(), entry)">
        @for (field of fields(); track field.name) {
          <input
            class="plain-field"
            required
            [placeholder]="field.hint"
            [attr.aria-label]="field.hint"
            [attr.aria-invalid]="!entry[field.name] || null"
            [qzTypedText]="entry[field.name]"
            (typed)="change(row, field.name, $event)"
          />
        }
        <button matButton type="button" [qzDeletes]="textOf(kind(), entry)" (click)="draft().remove(kind().list, row)">
          Remove
        </button>
      </div>
    }
  `,
  styleUrl: './lists.scss',
})
export class DraftEntries {
  readonly draft = input.required<MembershipDraft>();
  readonly kind = input.required<EntryKind>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly textOf = entryText;
  /**
   * `onCard` is spread last, so its texts win over those of the field itself.
   */
  protected readonly fields = computed(() => this.kind().fields.map((field) => ({ ...field, ...field.onCard })));
  protected readonly ofAccount = computed(() => this.kind().card.ofAccount(this.draft().account() ?? {}));
  /**
   * A field that wasn't typed in yet is undefined here, and the template calls only an empty
   * string missing. An untouched form thus shows no complaints.
   */
  protected readonly newEntry = computed(() => this.draft().record()[this.kind().card.newEntry] ?? {});
  protected readonly isComplete = computed(() => this.fields().every(({ name }) => this.newEntry()[name]));

  protected change(row: number, field: string, text: string): void {
    this.draft().change(this.kind().list, row, { [field]: text });
  }

  /**
   * Carries the other typed fields along: after { name: 'Home' }, typing a number gives { name:
   * 'Home', number: '5' }.
   */
  protected type(field: string, text: string): void {
    this.draft().edit({ [this.kind().card.newEntry]: { ...this.newEntry(), [field]: text } });
  }

  /** Adds the typed entry. Gives false if half an entry is left: the fields then say what is missing. */
  add(): boolean {
    const { newEntry, sameBy } = this.kind().card;
    const fields = this.fields();
    // Gives untouched fields an empty string. With the fields name and number, { name: 'Home' }
    // becomes { name: 'Home', number: '' }.
    const typed: ListEntry = { ...Object.fromEntries(fields.map((field) => [field.name, ''])), ...this.newEntry() };
    // Nothing was typed at all, so there is nothing to add and nothing left over.
    if (!Object.values(typed).some(Boolean)) return true;
    if (!this.isComplete()) {
      // Writes the empty strings into the draft, which makes the messages appear below fields that
      // were never touched.
      this.draft().edit({ [newEntry]: typed });
      // An incomplete entry has at least one empty field, so this finds an index: 1 in the example
      // above.
      const missing = fields.findIndex((field) => !typed[field.name]);
      // The form has one input per field in the same order, so the index fits. Without `form` in
      // the selector, the inputs of the listed entries would match too.
      this.element.querySelectorAll<HTMLElement>('form input')[missing].focus();
      return false;
    }
    this.draft().add(this.kind().list, typed, sameBy);
    // An empty object instead of empty strings, so the cleared fields don't report themselves as
    // missing.
    this.draft().edit({ [newEntry]: {} });
    focusFirstField(this.element);
    return true;
  }
}
