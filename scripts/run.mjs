// The project's commands: `npm start`, `npm test` and the others. Each first installs what it needs, so this file
// uses nothing but Node.js itself.
import { spawn, spawnSync } from 'node:child_process';
import { copyFileSync, existsSync, readFileSync } from 'node:fs';

const commands = {
  async start() {
    await build();
    await run('', 'node --import tsx local/main.ts');
  },
  async dev() {
    await Promise.all([run('Building', 'ng build --configuration development'), buildAdministration()]);
    const watching = start('ng build --configuration development --watch');
    await run('', 'tsx watch local/main.ts dist/dev').finally(() => watching.kill());
  },
  build,
  async phone() {
    await buildClient();
    await run('Packing for the phone', 'tsx scripts/phone.ts', process.argv.slice(3));
  },
  async bench() {
    installChromium();
    await buildClient();
    await run('', 'tsx scripts/bench/main.ts', process.argv.slice(3));
  },
  async test() {
    installChromium();
    await run('Format', 'prettier --check --log-level warn .');
    await run('Lint', 'eslint --max-warnings 0 .');
    await run('Types', 'tsc -p tsconfig.node.json');
    await run('Unit tests', 'ng test');
    await build();
    await run('Browser journeys', 'playwright test');
  },
};

const name = process.argv[2];
installPackages();
process.env.PATH = `node_modules/.bin:${process.env.PATH}`;
// The build makes few large files, not many small ones.
process.env.NG_BUILD_OPTIMIZE_CHUNKS = '1';
await commands[name]().catch((failure) => {
  console.error(`\n${failure.message}`);
  process.exitCode = 1;
});

/** Installs the packages when they are missing or no longer those of the lock file. */
function installPackages() {
  const installed = 'node_modules/.installed-lock.json';
  if (existsSync(installed) && readFileSync(installed, 'utf8') === readFileSync('package-lock.json', 'utf8')) return;
  console.log('Installing the packages...');
  if (spawnSync('npm', ['ci', '--include=dev', '--loglevel=error'], { stdio: 'inherit' }).status !== 0) process.exit(1);
  copyFileSync('package-lock.json', installed);
}

/** The browser tests use the machine's own Chromium. */
function installChromium() {
  const found = () => spawnSync('sh', ['-c', 'command -v chromium-headless-shell || command -v chromium']).status === 0;
  if (found() || process.env.CHROMIUM) return;
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium...');
    const install = 'apt-get update -qq && apt-get install -y -qq --no-install-recommends chromium-headless-shell';
    spawnSync('sh', ['-c', install], { stdio: ['ignore', 'ignore', 'inherit'] });
  }
  if (found()) return;
  console.error('Please install Chromium, or name its program in the environment variable CHROMIUM.');
  process.exit(1);
}

async function build() {
  await Promise.all([buildClient(), buildAdministration()]);
}

/** The scripts of the pages that the server makes for its staff: see src/app/admin/README.md. */
async function buildAdministration() {
  await run('', 'ng run client:admin');
  await run('', 'esbuild src/app/admin/page-scripts.ts --bundle --minify --log-level=warning --outdir=dist/admin');
}

async function buildClient() {
  await run('Production build', 'ng build');
  await run('', 'tsx scripts/shrink-main.ts');
}

function start(command, more = []) {
  const [program, ...words] = command.split(' ');
  return spawn(program, [...words, ...more], { stdio: 'inherit' });
}

function run(title, command, more) {
  if (title) console.log(`\n${title}`);
  return new Promise((resolve, reject) => {
    start(command, more)
      .on('exit', (code, signal) =>
        code === 0 || signal === 'SIGINT' ? resolve() : reject(new Error(`Failed: ${command}`)),
      )
      .on('error', reject);
  });
}
