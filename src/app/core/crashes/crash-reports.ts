import { ErrorHandler, Injectable } from '@angular/core';
import { injectSettings } from '../settings/settings';

/** Says only that something has changed its size twice in a row, and is drawn a moment later. */
const isHarmless = (error: unknown) => error instanceof Error && error.message.startsWith('ResizeObserver loop');

/** Every error that nobody caught. The report service's client loads late, or with the first error. */
@Injectable({ providedIn: 'root' })
export class CrashReports implements ErrorHandler {
  private readonly settings = injectSettings();
  private kept: unknown[] = [];
  private report: ((error: unknown) => void) | undefined;
  private starting: Promise<void> | undefined;

  handleError(error: unknown): void {
    if (isHarmless(error)) return;
    console.error(error);
    if (this.report) return this.report(error);
    this.kept.push(error);
    // Usually the first screen starts the reports, but this error may be the reason why there is none.
    void this.start();
  }

  async start(): Promise<void> {
    this.starting ??= this.connect();
    await this.starting;
    this.kept = [];
    this.starting = undefined;
  }

  private async connect(): Promise<void> {
    if (!this.settings.crashReportsURL || this.report) return;
    try {
      this.report = (await import('./crash-client')).connect(this.settings);
      this.kept.forEach(this.report);
    } catch (error) {
      console.warn('Crash reports could not start', error);
    }
  }
}
