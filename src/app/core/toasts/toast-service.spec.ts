/*
 * Checks which lines share a notice, with a stubbed snack bar and a clock that is moved by hand.
 */
import { TestBed } from '@angular/core/testing';
import { MatSnackBar } from '@angular/material/snack-bar';
import { ToastService } from './toast-service';

describe('ToastService', () => {
  it('keeps each line as long as people need to read it, and only once', async () => {
    // Fakes only the clock that the service reads, so the late import can still settle.
    vi.useFakeTimers({ toFake: ['performance'] });
    const open = vi.fn<(text: string) => void>();
    TestBed.configureTestingModule({ providers: [{ provide: MatSnackBar, useValue: { open } }] });
    const toasts = TestBed.inject(ToastService);

    for (const text of ['Created', 'Updated', 'Created', 'Deleted']) {
      toasts.toast(text);
      vi.advanceTimersByTime(2000);
    }
    await vi.waitFor(() => expect(open).toHaveBeenCalledTimes(4));
    const texts = open.mock.calls.map(([text]) => text);
    expect(texts).toEqual(['Created', 'Created\nUpdated', 'Updated\nCreated', 'Updated\nCreated\nDeleted']);

    // It is 10000 ms now. Updated (2000) and Created (renewed at 4000) are over, while Deleted
    // (6000) has 1000 ms left.
    vi.advanceTimersByTime(2000);
    toasts.toast('Moved');
    await vi.waitFor(() => expect(open).toHaveBeenLastCalledWith('Deleted\nMoved', undefined, expect.anything()));
    vi.useRealTimers();
  });
});
