import { Injectable, Injector, inject } from '@angular/core';
import type { MatSnackBar } from '@angular/material/snack-bar';
import { failureLines } from '../requests/failure';

@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly injector = inject(Injector);
  private bar: Promise<MatSnackBar> | undefined;
  private shown: string[] = [];
  /** Whether a notice was given in this very moment: whatever else happens in it was told thereby. */
  hasJustTold = false;

  /** Fetches what shows the notices. The first screen doesn't wait for it, and a lost connection can still be told. */
  prepare(): Promise<MatSnackBar> {
    this.bar ??= import('@angular/material/snack-bar')
      .then(({ MatSnackBar }) => this.injector.get(MatSnackBar))
      .catch((failure: unknown) => {
        this.bar = undefined;
        throw failure;
      });
    return this.bar;
  }

  /** Stands below what is still shown: two things may end at once, and both are to be read. */
  toast(text: string): void {
    const lines = [...this.shown.filter((line) => line !== text), text];
    this.shown = lines;
    this.hasJustTold = true;
    queueMicrotask(() => (this.hasJustTold = false));
    this.show(lines).catch(() => {
      // The connection has gone before it could be fetched, or the page has.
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
