import { Injectable, Injector, inject } from '@angular/core';
import type { MatSnackBar } from '@angular/material/snack-bar';
import { failureOf } from '../failures/failure';

/** How long people can read a notice, in milliseconds. */
const DURATION = 5000;

@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly injector = inject(Injector);
  private bar: Promise<MatSnackBar> | undefined;
  private shown: { text: string; since: number }[] = [];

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

  /** Adds a line to the notices that were shown just now: two things may end at once, and people need to read both. */
  toast(text: string): void {
    const since = performance.now();
    const others = this.shown.filter((line) => line.text !== text && since - line.since < DURATION);
    this.shown = [...others, { text, since }];
    this.show(this.shown.map((line) => line.text)).catch(() => {
      // The code that shows notices could not be loaded, or the page is closing.
    });
  }

  /** "The fee could not be saved." with the reason. */
  failure(what: string, done: string, thrown: unknown): void {
    this.toast(failureOf(thrown).notice(what, done));
  }

  private async show(lines: string[]): Promise<void> {
    const bar = await this.prepare();
    bar.open(lines.join('\n'), undefined, { duration: DURATION, horizontalPosition: 'end', verticalPosition: 'top' });
  }
}
