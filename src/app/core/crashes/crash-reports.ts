import { ErrorHandler, Injectable, inject } from '@angular/core';
import { SETTINGS } from '../settings/settings';

/** Every error that nobody caught. The report service's client loads late; errors from before are kept for it. */
@Injectable({ providedIn: 'root' })
export class CrashReports implements ErrorHandler {
  private readonly settings = inject(SETTINGS);
  private kept: unknown[] = [];
  private report: ((error: unknown) => void) | undefined;

  handleError(error: unknown): void {
    console.error(error);
    if (this.report) this.report(error);
    else if (this.settings.crashReportsURL) this.kept.push(error);
  }

  async start(): Promise<void> {
    if (!this.settings.crashReportsURL) return;
    try {
      this.report = (await import('./crash-client')).connect(this.settings);
      this.kept.forEach(this.report);
    } catch (error) {
      console.warn('Crash reports could not start', error);
    }
    this.kept = [];
  }
}
