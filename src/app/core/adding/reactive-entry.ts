import { AbstractControl } from '@angular/forms';

/** What `Additions` needs of a reactive form or field. What comes back there counts as changed: it isn't stored. */
export const reactiveEntry = <C extends AbstractControl>(control: () => C) => ({
  values: () => control().getRawValue() as ReturnType<C['getRawValue']>,
  fill: (values: ReturnType<C['getRawValue']>) => {
    control().reset(values);
    control().markAsDirty();
  },
  clear: () => control().reset(),
});
