// After a build: a hint that Chromium knows. With it, the main script is compiled in the background as it arrives;
// without it, each function at its first call, while the page waits.
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';

const FOLDER = 'dist/client';

const main = readdirSync(FOLDER).find((name) => /^main-.*\.js$/.test(name));
if (!main) throw new Error('The build has no main script');

writeFileSync(`${FOLDER}/${main}`, `//# allFunctionsCalledOnLoad\n${readFileSync(`${FOLDER}/${main}`, 'utf8')}`);
