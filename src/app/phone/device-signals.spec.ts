/*
 * Checks the runner for the pause signal with real events on the document, one piece of work that
 * throws and one that succeeds.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DeviceRunOnPause } from './device-signals';

describe('a runner', () => {
  it('runs each piece of work at one signal, and reports the one that throws', async () => {
    const [handleError, fault, work] = [vi.fn(), new Error('Broken'), vi.fn(async () => 'done')];
    TestBed.configureTestingModule({ providers: [{ provide: ErrorHandler, useValue: { handleError } }] });
    const runOnPause = TestBed.inject(DeviceRunOnPause);
    const failing = runOnPause(() => {
      throw fault;
    });
    const sound = runOnPause(work);
    // The resume must start nothing, the first pause runs both pieces, and the second must find no
    // listener left.
    for (const signal of ['resume', 'pause', 'pause']) document.dispatchEvent(new Event(signal));

    await expect(failing).rejects.toBe(fault);
    expect(await sound).toBe('done');
    expect(work).toHaveBeenCalledOnce();
    expect(handleError.mock.calls).toEqual([[fault]]);
  });
});
