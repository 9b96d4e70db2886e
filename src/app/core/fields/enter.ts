import { Directive, output } from '@angular/core';

/** <textarea (qzEnter)="send()">: Enter acts, Shift+Enter begins a new line. */
@Directive({ selector: '[qzEnter]', host: { '(keydown)': 'press($event)' } })
export class Enter {
  readonly qzEnter = output();

  protected press(pressed: KeyboardEvent): void {
    // While letters are being composed, Enter only accepts them.
    if (pressed.key !== 'Enter' || pressed.shiftKey || pressed.isComposing) return;
    pressed.preventDefault();
    this.qzEnter.emit();
  }
}
