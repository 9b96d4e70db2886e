import { FormControl } from '@angular/forms';

/** Puts a refused text back into its field, before what was typed since. */
export function putBack(field: FormControl<string>, text: string): void {
  field.setValue([text, field.value].filter(Boolean).join(' '));
  field.markAsDirty();
}
