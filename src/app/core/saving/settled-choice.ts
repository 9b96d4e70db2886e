import { Directive, OnDestroy, inject, output } from '@angular/core';
import { Unsaved, UnsavedEdits } from './unsaved-edits';

/** How long a person rests on the option that they were looking for, in milliseconds. */
const PAUSE = 1000;

/**
 * For a choice that is stored at once: <select (qzSettledChoice)="store()">. On a closed list an arrow key chooses each
 * option that it passes, so what keys chose counts after a pause, or when the field is left.
 */
@Directive({
  selector: 'select[qzSettledChoice]',
  host: {
    '(keydown)': 'isStepping = $event.key !== "Enter"',
    '(pointerdown)': 'isStepping = false',
    '(change)': 'choose()',
    '(blur)': 'send()',
  },
})
export class SettledChoice implements Unsaved, OnDestroy {
  readonly qzSettledChoice = output();

  private readonly unsaved = inject(UnsavedEdits);
  private pause: ReturnType<typeof setTimeout> | undefined;
  protected isStepping = false;

  ngOnDestroy(): void {
    this.send();
  }

  send(): void {
    if (!this.pause) return;
    clearTimeout(this.pause);
    this.pause = undefined;
    this.qzSettledChoice.emit();
    this.unsaved.release(this);
  }

  protected choose(): void {
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.send(), PAUSE);
    this.unsaved.hold(this);
    if (!this.isStepping) this.send();
  }
}
