import { ErrorHandler, InjectionToken, inject } from '@angular/core';

type Signal = 'deviceready' | 'pause' | 'resume';

/** Runs some work once, at the next signal, and gives its result. Errors are also reported. */
export type Runner = <T>(work: () => T) => Promise<Awaited<T>>;

/** Runs at once when the device is ready already. */
export const DeviceRunOnReady = runner('deviceready');
export const DeviceRunOnPause = runner('pause');
export const DeviceRunOnResume = runner('resume');

/** Like `once`, which Cordova's own signals don't know. */
export function atNext(signal: Signal, work: () => void): void {
  document.addEventListener(signal, function listener() {
    document.removeEventListener(signal, listener);
    work();
  });
}

function runner(signal: Signal): InjectionToken<Runner> {
  return new InjectionToken(signal, { factory: () => runAt(signal, inject(ErrorHandler)) });
}

function runAt(signal: Signal, errors: ErrorHandler): Runner {
  return <T>(work: () => T) => {
    const outcome = new Promise<Awaited<T>>((resolve, reject) =>
      atNext(signal, () => {
        try {
          resolve(work() as Awaited<T>);
        } catch (error) {
          errors.handleError(error);
          reject(error);
        }
      }),
    );
    // The error is reported already. This keeps it from being reported again if nobody waits for the result.
    outcome.catch(() => undefined);
    return outcome;
  };
}
