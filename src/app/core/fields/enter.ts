import { Directive, output } from '@angular/core';

/** <textarea (qzEnter)="send()">: Enter acts, Shift+Enter begins a new line. */
@Directive({ selector: '[qzEnter]', host: { '(keydown.enter)': 'press($event)' } })
export class Enter {
  readonly qzEnter = output();

  protected press(key: Event): void {
    // While letters are being composed, Enter only accepts them.
    if ((key as KeyboardEvent).isComposing) return;
    key.preventDefault();
    this.qzEnter.emit();
  }
}
