// After a build: the start page asks for the sign-in screen's files beside the main script, instead of after it, and
// the browser compiles them all in the background as they arrive.
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';

const FOLDER = 'dist/client';
const read = (name: string) => readFileSync(`${FOLDER}/${name}`, 'utf8');

const scripts = readdirSync(FOLDER).filter((name) => name.endsWith('.js'));
const screen = scripts.find((name) => /["'`]qz-login["'`]/.test(read(name)));
if (!screen) throw new Error('The build has no sign-in screen');

// A set's loop also visits what is added on the way.
const files = new Set([screen]);
for (const file of files) {
  for (const [, imported] of read(file).matchAll(/(?:from|import)\s*["']\.\/(chunk-[\w-]+\.js)/g)) files.add(imported);
}

const script = `<script>
  if (location.pathname.endsWith('/login'))
    for (const href of ${JSON.stringify([...files])})
      document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));
</script>`;
// Ahead of the styles, which a script would wait for.
writeFileSync(`${FOLDER}/index.html`, read('index.html').replace('<style>', `${script}<style>`));

// A hint that Chromium knows. Without it, each function is compiled at its first call, while the page waits.
for (const file of [...scripts.filter((name) => name.startsWith('main-')), ...files]) {
  writeFileSync(`${FOLDER}/${file}`, `//# allFunctionsCalledOnLoad\n${read(file)}`);
}
