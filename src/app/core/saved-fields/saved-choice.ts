import { Directive, ElementRef, computed, effect, inject, input } from '@angular/core';
import { RecordSaver } from './record-saver';
import { SettledChoice } from './settled-choice';

export interface Choice {
  value: string | number | null;
  name: string;
}

/**
 * A choice in a record that saves itself: <select [qzSavedChoice]="member" field="status" [choices]="classes"></select>
 */
@Directive({
  selector: 'select[qzSavedChoice]',
  hostDirectives: [SettledChoice],
  host: {
    '[class.ng-dirty]': 'saver().isUnsaved(field())',
    '[attr.aria-invalid]': 'saver().isRefused(field()) || null',
  },
})
export class SavedChoice<T extends object> {
  readonly saver = input.required<RecordSaver<T>>({ alias: 'qzSavedChoice' });
  readonly field = input.required<keyof T>();
  readonly choices = input.required<readonly Choice[]>();

  private readonly element = inject<ElementRef<HTMLSelectElement>>(ElementRef).nativeElement;
  private readonly current = computed(() => (this.saver().record()[this.field()] ?? null) as Choice['value']);
  /** If the present value is no longer among the choices, it is added: otherwise another one would show. */
  private readonly offered = computed(() => {
    const isOffered = this.choices().some((choice) => this.isCurrent(choice));
    return isOffered
      ? this.choices()
      : [{ value: this.current(), name: String(this.current() ?? '') }, ...this.choices()];
  });

  constructor() {
    inject(SettledChoice).qzSettledChoice.subscribe(() => this.choose());
    // Made without a template: for the hundreds of options in a table, that would be too slow.
    effect(() => this.element.replaceChildren(...this.offered().map(({ name }) => new Option(name))));
    effect(() => (this.element.selectedIndex = this.offered().findIndex((choice) => this.isCurrent(choice))));
  }

  private choose(): void {
    const { value } = this.offered()[this.element.selectedIndex];
    this.saver().edit({ [this.field()]: value } as Partial<T>);
  }

  private isCurrent({ value }: Choice): boolean {
    return String(value ?? '') === String(this.current() ?? '');
  }
}
