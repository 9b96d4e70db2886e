/*
 * Shows a text field with a send button. Enter and a click both emit the same event, which carries
 * no text: the parent owns the form control, reads the text from it and clears it. The click also
 * puts the focus back into the field, so that typing can go on.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatButton } from '@angular/material/button';
import { Enter } from '../../core/fields/enter';

@Component({
  selector: 'qz-message-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Enter, MatButton, ReactiveFormsModule],
  template: `
    <input
      #field
      class="plain-field"
      aria-label="Your vivev"
      placeholder="Type your message here..."
      autocomplete="off"
      enterkeyhint="send"
      [formControl]="control()"
      (qzEnter)="send.emit()"
    />
    <button matButton="filled" type="button" (click)="send.emit(); field.focus()">Send</button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      padding: 12px 16px;
      border-top: 1px solid var(--mat-sys-outline-variant);
    }

    input {
      flex: 1;
      width: 0;
      min-height: 40px;
      padding-inline: 14px;
      border-radius: 22px;
      text-overflow: ellipsis;
    }

    button {
      padding-inline: 16px;
    }
  `,
})
export class MessageInput {
  readonly control = input.required<FormControl<string>>();
  /**
   * Also emitted while the field is blank, so the receiver has to check the text itself.
   */
  readonly send = output();
}
