import { Injectable, inject } from '@angular/core';
import { MatSnackBar } from '@angular/material/snack-bar';
import { failureLines } from '../requests/failure';

@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly bar = inject(MatSnackBar);

  toast(text: string): void {
    this.bar.open(text, undefined, { duration: 5000, horizontalPosition: 'end', verticalPosition: 'top' });
  }

  failure(failure: unknown): void {
    this.toast(failureLines(failure).join(' '));
  }
}
