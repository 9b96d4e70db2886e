import { signal } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { Failure } from '../../core/failures/failure';
import { filled } from '../../core/fields/filled';
import { EmergencyContact } from '../../identity/user';

const required = (value?: string | null) => new FormControl(value ?? '', { nonNullable: true, validators: filled });

/** An emergency contact in the form, together with the stored one, if there is any. */
export class ContactDraft {
  readonly fields;
  /** Why it could not be saved or deleted. */
  readonly failure = signal<Failure | null>(null);

  constructor(readonly stored?: EmergencyContact) {
    this.fields = new FormGroup({
      name: required(stored?.name),
      telephone: required(stored?.telephone),
      relationship: required(stored?.relationship),
    });
  }

  /** The same new contact, for a list. */
  copy(): ContactDraft {
    const copy = new ContactDraft();
    copy.fields.setValue(this.fields.getRawValue());
    return copy;
  }

  get isDirty(): boolean {
    return !this.stored || this.fields.dirty;
  }

  get isEmpty(): boolean {
    return !Object.values(this.typed).some(Boolean);
  }

  get typed() {
    const { name, telephone, relationship } = this.fields.getRawValue();
    return { name: name.trim(), telephone: telephone.trim(), relationship: relationship.trim() };
  }
}
