import { Directive, ElementRef, inject } from '@angular/core';
import {
  AbstractControl,
  ControlValueAccessor,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  ValidationErrors,
  Validator,
} from '@angular/forms';

const UNREADABLE = 'Enter an amount such as 1250 or 1250.50.';

/**
 * A field for money. It reads the text itself, since browsers silently drop the comma from a number field. A comma
 * before the last one or two digits is a decimal point; any other is an error, and the value NaN.
 */
@Directive({
  selector: 'input[qzAmount]',
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: AmountField, multi: true },
    { provide: NG_VALIDATORS, useExisting: AmountField, multi: true },
  ],
  host: {
    autocomplete: 'off',
    inputmode: 'decimal',
    '(input)': 'change(amountIn(field.value))',
    '(blur)': 'touch()',
    '(keydown.enter)': 'touch()', // "Save" is off, so Enter would do nothing
  },
})
export class AmountField implements ControlValueAccessor, Validator {
  protected readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  protected readonly amountIn = amountIn;
  protected change: (amount: number | null) => void = () => undefined;
  protected touch: () => void = () => undefined;

  writeValue(amount: number | null | undefined): void {
    this.field.value = String(amount ?? '');
  }

  registerOnChange(change: (amount: number | null) => void): void {
    this.change = change;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.field.disabled = isDisabled;
  }

  validate({ value }: AbstractControl): ValidationErrors | null {
    return Number.isNaN(value) ? { amount: UNREADABLE } : null;
  }
}

function amountIn(typed: string): number | null {
  const text = typed.trim();
  if (text === '') return null;
  return /^-?\d*([.,]\d{1,2})?$/.test(text) ? Number(text.replace(',', '.')) : NaN;
}
