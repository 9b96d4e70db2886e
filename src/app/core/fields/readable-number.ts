import { Directive, ElementRef, inject } from '@angular/core';
import { NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';

/** A text that is no number, such as "24-", is an error here. Turning the mouse wheel doesn't change the number. */
@Directive({
  selector: 'input[qzReadableNumber]',
  providers: [{ provide: NG_VALIDATORS, useExisting: ReadableNumber, multi: true }],
  host: { '(wheel)': 'field.blur()' },
})
export class ReadableNumber implements Validator {
  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  validate(): ValidationErrors | null {
    return this.field.validity.badInput ? { number: true } : null;
  }
}
