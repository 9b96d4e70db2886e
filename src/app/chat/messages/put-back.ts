import { FormControl } from '@angular/forms';

/** The refused texts with which a field may still begin. */
const returned = new WeakMap<FormControl<string>, string>();

/** Puts a refused text back into its field: after those that were refused before it, and before what was typed since. */
export function putBack(field: FormControl<string>, text: string): void {
  const earlier = returned.get(field) ?? '';
  const isFirst = !earlier || !`${field.value} `.startsWith(`${earlier} `);
  const refused = isFirst ? text : `${earlier} ${text}`;
  const typed = isFirst ? field.value : field.value.slice(earlier.length + 1);
  field.setValue([refused, typed].filter(Boolean).join(' '));
  field.markAsDirty();
  returned.set(field, refused);
}
