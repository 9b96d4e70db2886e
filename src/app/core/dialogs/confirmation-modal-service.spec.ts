/*
 * Opens a real confirmation, presses each of its buttons in turn and records what the caller
 * hears.
 */
import { TestBed } from '@angular/core/testing';
import { press, textOf } from '../../../testing/screen';
import { ConfirmationModalService } from './confirmation-modal-service';

describe('ConfirmationModalService', () => {
  it.each([
    ['Delete', ['confirmed', 'closed']],
    ['Keep', ['closed']],
    ['Close dialog', ['closed']],
  ])('after "%s" says %o', async (label, expected) => {
    // Keeps the order too: a confirmation has to arrive before the completion, and any other
    // answer brings the completion alone.
    const heard: string[] = [];
    TestBed.inject(ConfirmationModalService)
      .openConfirmation('Delete schedule', 'Really <b>delete</b> it?', 'Delete', 'Keep')
      .subscribe({ next: () => heard.push('confirmed'), complete: () => heard.push('closed') });
    TestBed.tick();

    // The tags must appear as plain text, not as bold type.
    expect(document.querySelector('qz-confirmation-modal p')?.textContent).toBe('Really <b>delete</b> it?');
    // Focus moves some time after the dialog is drawn, hence the wait. It has to land on the
    // button that changes nothing.
    await vi.waitFor(() => expect(textOf(document.activeElement)).toBe('Keep'));
    press(label);
    await vi.waitFor(() => expect(heard).toEqual(expected));
  });
});
