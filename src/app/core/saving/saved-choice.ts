/*
 * Shows one field of a record as a select and passes each choice straight to the record's saver.
 * What is selected follows the saver's record, so the component keeps no value of its own.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RecordSaver } from './record-saver';

export interface Choice {
  value: string | number | null;
  name: string;
}

/** A choice in a record that saves itself: <qz-saved-choice [saver]="member" field="status" label="Class" [choices]="classes" /> */
@Component({
  selector: 'qz-saved-choice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <select
      class="plain-field"
      #select
      [attr.aria-label]="label()"
      [attr.aria-invalid]="saver().isRefused(field()) || null"
      [disabled]="disabled()"
      (change)="choose(select.selectedIndex)"
    >
      @for (choice of all(); track choice.value) {
        <option [selected]="isCurrent(choice)">{{ choice.name }}</option>
      }
    </select>
  `,
  styles: `
    select {
      width: 100%;
    }
  `,
})
export class SavedChoice<T extends object> {
  readonly saver = input.required<RecordSaver<T>>();
  readonly field = input.required<keyof T>();
  readonly label = input.required<string>();
  readonly choices = input.required<readonly Choice[]>();
  readonly disabled = input(false);

  private readonly current = computed(() => (this.saver().record()[this.field()] ?? null) as Choice['value']);
  /** A value that isn't offered any more stays among them, so that no other shows in its place. */
  protected readonly all = computed(() => {
    // With 3 stored and only 1 and 2 offered, an option named "3" comes first. A null without an
    // empty choice gets a blank option in the same way.
    const isOffered = this.choices().some((choice) => this.isCurrent(choice));
    return isOffered
      ? this.choices()
      : [{ value: this.current(), name: String(this.current() ?? '') }, ...this.choices()];
  });

  protected isCurrent({ value }: Choice): boolean {
    // Compared as text, so a stored 15 finds the choice "15", and null finds "".
    return String(value ?? '') === String(this.current() ?? '');
  }

  protected choose(index: number): void {
    // The index counts the extra option too, so it must be looked up in `all()`. Taking the value
    // from there keeps numbers and null, which the element itself would give as text.
    this.saver().edit({ [this.field()]: this.all()[index].value } as Partial<T>);
  }
}
