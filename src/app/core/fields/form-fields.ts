import { Directive, Injectable, inject } from '@angular/core';
import { AbstractControl, FormGroupDirective, NgForm } from '@angular/forms';
import { ErrorStateMatcher } from '@angular/material/core';
import { PlainFields } from './plain-fields';

/** The forms that somebody has worked in. */
const used = new WeakSet<object>();

@Injectable()
class QuietWhenEmptied implements ErrorStateMatcher {
  /** The rule that would hold without this class. */
  private readonly usual = inject(ErrorStateMatcher, { skipSelf: true });

  isErrorState(field: AbstractControl | null, form: FormGroupDirective | NgForm | null): boolean {
    const whole = form ?? field?.root;
    if (whole?.dirty) used.add(whole);
    const isEmptied = whole?.pristine && field?.pristine && !form?.submitted && used.has(whole);
    return !isEmptied && this.usual.isErrorState(field, form);
  }
}

/** After a save has emptied a form, its empty fields show no error until somebody types in it again. */
@Directive({
  // eslint-disable-next-line @angular-eslint/directive-selector -- it is for every one of Material's fields
  selector: 'mat-form-field',
  providers: [{ provide: ErrorStateMatcher, useClass: QuietWhenEmptied }],
})
export class FieldErrors {}

/** What a screen with a <mat-form-field> imports: Material's fields and inputs in our look. */
export const FormFields = [PlainFields, FieldErrors] as const;
