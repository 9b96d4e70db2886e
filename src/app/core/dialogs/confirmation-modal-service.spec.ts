import { TestBed } from '@angular/core/testing';
import { ConfirmationModalService } from './confirmation-modal-service';

describe('ConfirmationModalService', () => {
  it.each([
    ['Delete', ['confirmed', 'closed']],
    ['Keep', ['closed']],
    ['Close dialog', ['closed']],
  ])('after "%s" says %o', async (label, expected) => {
    const heard: string[] = [];
    TestBed.inject(ConfirmationModalService)
      .openConfirmation('Delete schedule', 'Really <b>delete</b> it?', 'Delete', 'Keep')
      .subscribe({ next: () => heard.push('confirmed'), complete: () => heard.push('closed') });
    TestBed.tick();
    const buttons = [...document.querySelectorAll<HTMLElement>('qz-confirmation-modal button')];
    expect(document.querySelector('qz-confirmation-modal p')?.textContent).toBe('Really <b>delete</b> it?');
    await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('Keep'));
    buttons.find((button) => [button.textContent.trim(), button.ariaLabel].includes(label))?.click();
    await vi.waitFor(() => expect(heard).toEqual(expected));
  });
});
