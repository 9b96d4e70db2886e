import { ErrorHandler, InjectionToken, inject } from '@angular/core';

type Signal = 'deviceready' | 'pause' | 'resume';

/** Runs a piece of work at the next signal, once, and gives its outcome. What the work throws is also reported. */
export type Runner = <T>(work: () => T) => Promise<Awaited<T>>;

/** Runs at once when the device is ready already. */
export const DeviceRunOnReady = runner('deviceready');
export const DeviceRunOnPause = runner('pause');
export const DeviceRunOnResume = runner('resume');

/** Cordova keeps the listeners of its signals itself, and knows no `once`. */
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
    // A caller that doesn't wait for the outcome causes no second report.
    outcome.catch(() => undefined);
    return outcome;
  };
}
