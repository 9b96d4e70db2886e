import { defineConfig, devices } from '@playwright/test';
import { chromium } from './scripts/chromium';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 4,
  forbidOnly: Boolean(process.env['CI']),
  reporter: [['list']],
  expect: { timeout: 15_000 }, // for machines that have much else to do
  use: {
    ...devices['Desktop Chrome'],
    viewport: { width: 1280, height: 800 },
    locale: 'en-CA',
    timezoneId: 'America/Toronto',
    launchOptions: { executablePath: chromium() },
    trace: 'retain-on-failure',
  },
});
