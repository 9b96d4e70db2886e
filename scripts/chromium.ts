import { execSync } from 'node:child_process';

/** The machine's own Chromium, unless another one is named. */
export const chromium = (): string => process.env['CHROMIUM'] ?? execSync('command -v chromium').toString().trim();
