import { TestBed } from '@angular/core/testing';
import { MatSnackBar } from '@angular/material/snack-bar';
import { Subject } from 'rxjs';
import { ToastService } from './toast-service';

describe('ToastService', () => {
  it('keeps the lines that still show, each only once', async () => {
    const bars: Subject<void>[] = [];
    const texts: string[] = [];
    const open = (text: string) => {
      texts.push(text);
      bars.at(-1)?.next();
      bars.push(new Subject());
      return { afterDismissed: () => bars.at(-1) };
    };
    TestBed.configureTestingModule({ providers: [{ provide: MatSnackBar, useValue: { open } }] });
    const toasts = TestBed.inject(ToastService);

    for (const text of ['Created', 'Updated', 'Created']) toasts.toast(text);
    await vi.waitFor(() => expect(texts).toHaveLength(3));
    bars.at(-1)?.next();
    toasts.toast('Deleted');
    await vi.waitFor(() => expect(texts).toHaveLength(4));
    expect(texts).toEqual(['Created', 'Created\nUpdated', 'Updated\nCreated', 'Deleted']);
  });
});
