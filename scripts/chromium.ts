import { execSync } from 'node:child_process';

/** The machine's own Chromium, unless another one is named. The one without windows needs half the time. */
export const chromium = (): string =>
  process.env['CHROMIUM'] ?? execSync('command -v chromium-headless-shell || command -v chromium').toString().trim();
