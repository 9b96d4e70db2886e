import { Injectable, Injector, inject } from '@angular/core';
import type { MatSnackBar } from '@angular/material/snack-bar';
import { failureLines } from '../requests/failure';

@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly injector = inject(Injector);
  private bar: Promise<MatSnackBar> | undefined;
  private shown: string[] = [];
  /** Whether a notice was given in this very moment. A failure that comes with it needs no second one. */
  hasJustTold = false;

  /** Loads what shows notices: after the first screen, but early enough to tell of a lost connection. */
  prepare(): Promise<MatSnackBar> {
    this.bar ??= import('@angular/material/snack-bar')
      .then(({ MatSnackBar }) => this.injector.get(MatSnackBar))
      .catch((failure: unknown) => {
        this.bar = undefined;
        throw failure;
      });
    return this.bar;
  }

  /** Adds a line to the notices that still show: two things may end at once, and people need to read both. */
  toast(text: string): void {
    const lines = [...this.shown.filter((line) => line !== text), text];
    this.shown = lines;
    this.hasJustTold = true;
    queueMicrotask(() => (this.hasJustTold = false));
    this.show(lines).catch(() => {
      // The code that shows notices could not be loaded, or the page is closing.
    });
  }

  failure(failure: unknown): void {
    this.toast(failureLines(failure).join(' '));
  }

  private async show(lines: string[]): Promise<void> {
    const bar = await this.prepare();
    bar
      .open(lines.join('\n'), undefined, { duration: 5000, horizontalPosition: 'end', verticalPosition: 'top' })
      .afterDismissed()
      .subscribe(() => {
        if (this.shown === lines) this.shown = [];
      });
  }
}
