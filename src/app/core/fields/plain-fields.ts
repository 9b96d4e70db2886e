import { Directive } from '@angular/core';
import { MAT_FORM_FIELD_DEFAULT_OPTIONS } from '@angular/material/form-field';
import { MatInputModule } from '@angular/material/input';

@Directive({
  // eslint-disable-next-line @angular-eslint/directive-selector -- it is for every one of Material's fields
  selector: 'mat-form-field',
  providers: [
    { provide: MAT_FORM_FIELD_DEFAULT_OPTIONS, useValue: { appearance: 'outline', subscriptSizing: 'dynamic' } },
  ],
})
export class FieldDefaults {}

/** `FormFields` for the sign-in: what it leaves out would make the first load much larger. */
export const PlainFields = [MatInputModule, FieldDefaults] as const;
