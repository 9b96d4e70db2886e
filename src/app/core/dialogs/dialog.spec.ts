/*
 * Opens a dialog through `injectOpenDialog` and follows the focus from the opener to the dialog's
 * container and back. A stub replaces `BackSteps`, so no Back step is really claimed; its `claim`
 * must still return a function, because the opening code subscribes with it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { BackSteps } from '../navigation/back-steps';
import { Dialog, injectOpenDialog } from './dialog';

@Component({ changeDetection: ChangeDetectionStrategy.OnPush, template: '<button>Yes</button>' })
class Question extends Dialog {}

describe('a dialog', () => {
  it('has the focus until it closes, so that a second key reaches neither its opener nor its buttons', async () => {
    TestBed.configureTestingModule({ providers: [{ provide: BackSteps, useValue: { claim: () => vi.fn() } }] });
    const opener = document.body.appendChild(document.createElement('button'));
    onTestFinished(() => opener.remove());
    opener.focus();

    const dialog = TestBed.runInInjectionContext(injectOpenDialog)(Question, { closedBy: [] });
    expect(document.activeElement?.localName).toBe('mat-dialog-container');
    await firstValueFrom(dialog.afterOpened());
    TestBed.tick();
    // Asked again after the opening and a render: `autoFocus: 'dialog'` must leave the container
    // focused, not move on to the Yes button.
    expect(document.activeElement?.localName).toBe('mat-dialog-container');

    const closed = firstValueFrom(dialog.afterClosed());
    dialog.close();
    await closed;
    expect(document.activeElement).toBe(opener);
  });
});
