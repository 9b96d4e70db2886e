import { Directive, ElementRef, inject } from '@angular/core';
import { NG_VALIDATORS, ValidationErrors, Validator } from '@angular/forms';

/** What a field can't read as a number, such as "24-", is wrong: without this it would count as empty. */
@Directive({
  selector: 'input[qzReadableNumber]',
  providers: [{ provide: NG_VALIDATORS, useExisting: ReadableNumber, multi: true }],
})
export class ReadableNumber implements Validator {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  validate(): ValidationErrors | null {
    return this.field.validity.badInput ? { number: true } : null;
  }
}
