import { Directive, ElementRef, effect, inject, input, output, signal } from '@angular/core';

/**
 * A field for a text of a record: <input [qzTypedText]="record.name" (typed)="edit({ name: $event })" />
 * It gives the text without blanks at its ends, and leaves those in the field while someone types.
 */
@Directive({ selector: 'input[qzTypedText], textarea[qzTypedText]', host: { '(input)': 'type()' } })
export class TypedText {
  readonly qzTypedText = input.required<string | null | undefined>();
  readonly typed = output<string>();

  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private readonly keystrokes = signal(0);

  constructor() {
    effect(() => {
      // Also after each key: if the record keeps its old text, the field must go back to that.
      this.keystrokes();
      const text = String(this.qzTypedText() ?? '');
      if (this.field.value.trim() !== text.trim()) this.field.value = text;
    });
  }

  protected type(): void {
    this.typed.emit(this.field.value.trim());
    this.keystrokes.update((count) => count + 1);
  }
}
