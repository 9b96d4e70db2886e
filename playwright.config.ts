import { defineConfig, devices } from '@playwright/test';
import { chromium } from './scripts/chromium';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 4,
  forbidOnly: Boolean(process.env['CI']),
  reporter: [['list']],
  // For machines that have much else to do.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  // The report names what passed only then.
  retries: 1,
  use: {
    ...devices['Desktop Chrome'],
    viewport: { width: 1280, height: 800 },
    locale: 'en-CA',
    timezoneId: 'America/Toronto',
    launchOptions: { executablePath: chromium() },
    trace: 'on-first-retry',
  },
});
