import { DOCUMENT, DestroyRef, Directive, ElementRef, effect, inject, input } from '@angular/core';
import { RecordSaver } from './record-saver';

/**
 * A text field of a record that saves itself: <input [qzSavedText]="member" field="player_name" />
 * While a person types, no answer of the service changes the text in the field.
 */
@Directive({
  selector: 'input[qzSavedText], textarea[qzSavedText]',
  host: {
    // The classes that Angular gives to the fields of forms.
    '[class.ng-dirty]': 'saver().isUnsaved(field())',
    '[class.ng-pristine]': '!saver().isUnsaved(field())',
    '[attr.aria-invalid]': 'saver().isRefused(field()) || null',
    '(input)': 'type()',
    '(blur)': 'show()',
  },
})
export class SavedText<T extends object> {
  readonly saver = input.required<RecordSaver<T>>({ alias: 'qzSavedText' });
  readonly field = input.required<keyof T>();
  /** Shown while the record's own text is empty. It is never saved. */
  readonly fallback = input('');
  /** How the typed text is saved, if not as it stands. */
  readonly spelling = input((typed: string) => typed);

  private readonly document = inject(DOCUMENT);
  private readonly element = inject<ElementRef<HTMLInputElement | HTMLTextAreaElement>>(ElementRef).nativeElement;

  constructor() {
    effect(() => this.show());
    inject(DestroyRef).onDestroy(() => this.saver().commit(this.field()));
  }

  protected type(): void {
    const text = this.spelling()(this.element.value);
    const isFallback = this.own() === '' && text.trim() === this.fallback();
    this.saver().type(this.field(), isFallback ? '' : text);
  }

  protected show(): void {
    const text = this.own() || this.fallback();
    const isInUse = this.document.activeElement === this.element || this.saver().isTyping(this.field());
    if (!isInUse && this.element.value !== text) this.element.value = text;
  }

  private own(): string {
    return String(this.saver().record()[this.field()] ?? '');
  }
}
