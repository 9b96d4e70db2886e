/*
 * Tries the field directives on small components made for the purpose: sending with Enter,
 * selecting a text when editing begins or the Tab key arrives, and holding back errors after a
 * reset. Real DOM events drive them, and the tests read the selection, the focus or the drawn
 * errors.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { field, fill, show, textsOf } from '../../../testing/screen';
import { Enter } from './enter';
import { FocusWhen } from './focus-when';
import { FormFields } from './form-fields';
import { SelectByTab } from './select-by-tab';

@Component({
  imports: [Enter, FocusWhen],
  template: `<textarea [qzFocusWhen]="isEditing()" (qzEnter)="sent.set(sent() + 1)">Ann</textarea>`,
})
class Message {
  readonly isEditing = signal(false);
  readonly sent = signal(0);
}

it('sends with Enter unless Shift is held, and selects the text when editing begins', async () => {
  const screen = TestBed.createComponent(Message);
  // Only an element in the document can take the focus, which the second half of the test needs.
  document.body.append(screen.nativeElement);
  await screen.whenStable();
  const field: HTMLTextAreaElement = screen.nativeElement.querySelector('textarea');
  // `dispatchEvent` returns false if a listener prevented the default, which works only for a
  // cancelable event. So false means that the browser would add no new line.
  const press = (key: KeyboardEventInit) =>
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', cancelable: true, ...key }));

  expect(press({})).toBe(false); // no new line
  expect(press({ ctrlKey: true })).toBe(false);
  expect(press({ shiftKey: true })).toBe(true);
  expect(press({ isComposing: true })).toBe(true);
  // Two of the four presses count: the plain one and the one with Ctrl.
  expect(screen.componentInstance.sent()).toBe(2);

  screen.componentInstance.isEditing.set(true);
  await screen.whenStable();
  expect(document.activeElement).toBe(field);
  expect([field.selectionStart, field.selectionEnd]).toEqual([0, 3]);
});

@Component({
  imports: [SelectByTab],
  template: `
    <input aria-label="Subject" />
    <textarea qzSelectByTab aria-label="Letter">Dear all</textarea>
  `,
})
class Letter {}

it('selects a long text when the Tab key leads to it, before the next key, but not for a tap', () => {
  vi.useFakeTimers();
  show(Letter);
  const letter = field('Letter');
  const selected = () => letter.value.slice(Number(letter.selectionStart), Number(letter.selectionEnd));
  field('Subject').dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', bubbles: true }));
  letter.focus();
  expect(selected()).toBe('Dear all');
  // Moves the cursor behind "Dear", as if somebody had begun to edit. If a timer selected the text
  // again, the check after the timers would find it.
  letter.setSelectionRange(4, 4);
  vi.runAllTimers();
  vi.useRealTimers();
  expect(selected(), 'what is typed by then stays').toBe('');
  letter.blur();
  // No Tab key came before this focus, so the text stays unselected, as with a tap.
  letter.focus();
  expect(selected()).toBe('');
});

@Component({
  imports: [FormFields, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <mat-form-field>
        <mat-label>Name</mat-label>
        <input matInput formControlName="name" />
        <mat-error>Missing</mat-error>
      </mat-form-field>
    </form>
  `,
})
class Addition {
  readonly form = new FormGroup({ name: new FormControl('', Validators.required) });
}

it('marks a field that is left empty, but not after the form was reset, until somebody types again', () => {
  const { form } = show(Addition).componentInstance;
  // Leaving the field marks it as touched, which by the usual rule is enough for an invalid field
  // to show its error once it is drawn.
  const complaints = () => {
    field('Name').dispatchEvent(new Event('blur'));
    TestBed.tick();
    return textsOf('mat-error').length;
  };
  expect(complaints()).toBe(1);
  fill('Name', 'Ann');
  // The field is empty, invalid and soon touched again, but the form is pristine and known to have
  // been used, so the error is held back. Typing makes it dirty and ends that.
  form.reset();
  expect(complaints()).toBe(0);
  fill('Name', 'Bob');
  fill('Name', '');
  expect(complaints()).toBe(1);
});
