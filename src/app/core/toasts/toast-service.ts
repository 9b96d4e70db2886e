import { Injectable, inject } from '@angular/core';
import { MatSnackBar } from '@angular/material/snack-bar';
import { failureLines } from '../requests/failure';

@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly bar = inject(MatSnackBar);
  private shown: string[] = [];

  /** Stands below what is still shown: two things may end at once, and both are to be read. */
  toast(text: string): void {
    const lines = [...this.shown.filter((line) => line !== text), text];
    this.shown = lines;
    this.bar
      .open(lines.join('\n'), undefined, { duration: 5000, horizontalPosition: 'end', verticalPosition: 'top' })
      .afterDismissed()
      .subscribe(() => {
        if (this.shown === lines) this.shown = [];
      });
  }

  failure(failure: unknown): void {
    this.toast(failureLines(failure).join(' '));
  }
}
