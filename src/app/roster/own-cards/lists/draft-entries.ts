import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { TypedText } from '../../../core/fields/typed-text';
import { ListEntry } from '../../../team/members/edited-membership';
import { MembershipDraft } from '../membership-draft';
import { EntryList } from './entry-lists';

/** The telephones or the emergency contacts on a card that is being edited. */
@Component({
  selector: 'qz-draft-entries',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatButton, TypedText],
  host: { role: 'group', '[attr.aria-label]': 'list().heading', '[style.--fields]': 'list().fields.length' },
  template: `
    <h3>{{ list().heading }}</h3>
    @for (entry of ofAccount(); track $index) {
      <p class="line hint">
        @for (field of list().fields; track field.name) {
          <span class="text">{{ entry[field.name] }}</span>
        }
      </p>
    }
    @for (entry of draft().entries(list().name); track $index; let row = $index) {
      <div class="line">
        @for (field of list().fields; track field.name) {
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
        <button
          matButton
          type="button"
          [attr.aria-description]="textOf(entry)"
          (click)="draft().remove(list().name, row)"
        >
          Remove
        </button>
      </div>
    }
    <span class="hint narrow-only">{{ list().addHeading }}</span>
    <form class="line" [attr.aria-label]="list().addHeading" (submit)="$event.preventDefault(); add()">
      @for (field of list().fields; track field.name) {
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
  `,
  styleUrl: './lists.scss',
})
export class DraftEntries {
  readonly draft = input.required<MembershipDraft>();
  readonly list = input.required<EntryList>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly ofAccount = computed(() => this.list().ofAccount(this.draft().account() ?? {}));
  protected readonly newEntry = computed(() => this.draft().record()[this.list().newEntry] ?? {});
  protected readonly isComplete = computed(() => this.list().fields.every(({ name }) => this.newEntry()[name]));

  protected textOf(entry: ListEntry): string {
    return this.list()
      .fields.map(({ name }) => entry[name])
      .join(', ');
  }

  protected change(row: number, field: string, text: string): void {
    this.draft().change(this.list().name, row, { [field]: text });
  }

  protected type(field: string, text: string): void {
    this.draft().edit({ [this.list().newEntry]: { ...this.newEntry(), [field]: text } });
  }

  /** Whether nothing is left in the fields. Half an entry stays there, with what is missing. */
  add(): boolean {
    const { name, newEntry, fields, sameBy } = this.list();
    const typed: ListEntry = { ...Object.fromEntries(fields.map((field) => [field.name, ''])), ...this.newEntry() };
    if (!Object.values(typed).some(Boolean)) return true;
    if (!this.isComplete()) {
      this.draft().edit({ [newEntry]: typed });
      const missing = fields.findIndex((field) => !typed[field.name]);
      this.element.querySelectorAll<HTMLElement>('form input')[missing].focus();
      return false;
    }
    this.draft().add(name, typed, sameBy);
    this.draft().edit({ [newEntry]: {} });
    return true;
  }
}
