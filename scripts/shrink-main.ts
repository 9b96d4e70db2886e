// After a build, for the main script, which everyone waits for: the build joined it from parts that each had short names,
// and together they need new ones. The hint on top is one that Chromium knows. With it, the script is compiled in the
// background as it arrives; without it, each function at its first call, while the page waits.
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { minify } from 'terser';

const FOLDER = 'dist/client';

const main = readdirSync(FOLDER).find((name) => /^main-.*\.js$/.test(name));
if (!main) throw new Error('The build has no main script');

const { code } = await minify(readFileSync(`${FOLDER}/${main}`, 'utf8'), { module: true, compress: { passes: 2 } });
writeFileSync(`${FOLDER}/${main}`, `//# allFunctionsCalledOnLoad\n${code}`);
