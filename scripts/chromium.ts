import { execSync } from 'node:child_process';

/** The program of Chromium: the one in CHROMIUM, or the machine's own. `chromium-headless-shell` is twice as fast. */
export const chromium = (): string =>
  process.env['CHROMIUM'] ?? execSync('command -v chromium-headless-shell || command -v chromium').toString().trim();
