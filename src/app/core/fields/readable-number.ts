import { Directive, ElementRef, inject } from '@angular/core';
import { NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';

/**
 * A number field that holds what was typed. What it can't read, such as "24-", is wrong instead of empty, and scrolling
 * the page over it doesn't count it up or down, as browsers do while it has the focus.
 */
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
