import { BrowserContext } from '@playwright/test';

/** Collects the errors that pages throw and nothing catches. */
export class UncaughtErrors {
  private readonly thrown: string[] = [];
  private readonly allowed: RegExp[] = [];

  watch(context: BrowserContext): void {
    context.on('weberror', (thrown) => this.thrown.push(thrown.error().stack || thrown.error().message));
    // Once the client runs, `CrashReports` catches them and writes each to the console, alone on its line.
    context.on('console', (line) => {
      if (line.type() === 'error' && line.args().length === 1) this.thrown.push(line.text());
    });
  }

  allow(text: RegExp): void {
    this.allowed.push(text);
  }

  unexpected(): string[] {
    return this.thrown.filter((error) => !this.allowed.some((text) => text.test(error)));
  }
}
