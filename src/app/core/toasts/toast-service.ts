import { Injectable, Injector, inject } from '@angular/core';
import type { MatSnackBar } from '@angular/material/snack-bar';
import { failureOf } from '../failures/failure';

@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly injector = inject(Injector);
  private bar: Promise<MatSnackBar> | undefined;
  private shown: string[] = [];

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
    this.show(lines).catch(() => {
      // The code that shows notices could not be loaded, or the page is closing.
    });
  }

  /** "The fee could not be saved." with the reason. */
  failure(what: string, done: string, thrown: unknown): void {
    this.toast(failureOf(thrown).notice(what, done));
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
