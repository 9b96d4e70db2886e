import { test as base, expect } from '@playwright/test';
import { Running, startService } from '../local/server';
import { signIn } from './sign-in';

/** Each journey has a fresh service with the example club, which it may also look into and interfere with. */
export const test = base.extend<{ running: Running; signInAs: (email: string) => Promise<void> }>({
  running: async ({}, use) => {
    const running = await startService();
    await use(running);
    await running.stop();
  },
  baseURL: async ({ running }, use) => use(running.address),
  signInAs: async ({ page }, use) => use((email) => signIn(page, email)),
});

export { expect };
