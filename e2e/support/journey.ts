import { Page, test as base, expect } from '@playwright/test';
import { Running, startService } from '../../local/server';
import { forgetNewFunctions } from './oldest-browser';
import { signIn } from './sign-in';
import { UncaughtErrors } from './uncaught-errors';

interface Journey {
  /** A fresh service with the example club, which the journey may also look into and interfere with. */
  running: Running;
  /** Opens an address, or else the person's home, in `page`. */
  signInAs(email: string, address?: string): Promise<void>;
  /** One more browser with storage of its own, for two people at once. Without an e-mail address, a visitor's. */
  anotherPage(email?: string, address?: string): Promise<Page>;
  /** An error that nothing catches fails the journey, unless it says `uncaught.allow(/its text/)`. */
  uncaught: UncaughtErrors;
}

export const test = base.extend<Journey>({
  running: async ({}, use) => {
    const running = await startService();
    await use(running);
    await running.stop();
  },
  baseURL: async ({ running }, use) => use(running.address),
  uncaught: async ({}, use) => {
    const uncaught = new UncaughtErrors();
    await use(uncaught);
    expect(uncaught.unexpected(), 'Errors that nothing caught').toEqual([]);
  },
  context: async ({ context, uncaught }, use) => {
    uncaught.watch(context);
    await context.addInitScript(forgetNewFunctions);
    await use(context);
    // Ends the journey's own handling of requests, which would fail for those that are still running.
    await Promise.all(context.pages().map((page) => page.unrouteAll({ behavior: 'ignoreErrors' })));
  },
  signInAs: async ({ page, running }, use) =>
    use((email, address) => signIn(page, running.service.club, email, address)),
  anotherPage: async ({ browser, running, uncaught }, use) => {
    const pages: Page[] = [];
    await use(async (email, address) => {
      const page = await browser.newPage();
      pages.push(page);
      uncaught.watch(page.context());
      if (email) await signIn(page, running.service.club, email, address);
      return page;
    });
    await Promise.all(pages.map((page) => page.close()));
  },
});

export { expect };
