import { Directive, OnDestroy, inject, output } from '@angular/core';
import { Unsaved, UnsavedEdits } from '../saving/unsaved-edits';

/** The option counts as chosen this many milliseconds after the last arrow key. */
const PAUSE = 1000;

/**
 * For a choice that is stored at once: <select (qzSettledChoice)="store()">. In a closed select, each press of an arrow
 * key chooses the next option. So a choice by keys is stored only after a pause, or when the person leaves the field.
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
