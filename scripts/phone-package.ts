import { execFile } from 'node:child_process';
import { cp, mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { resolve } from 'node:path';
import { promisify } from 'node:util';
import project from '../package.json' with { type: 'json' };
import phone from '../phone/package.json' with { type: 'json' };
import { attribute, startPage } from './start-page';

type Settings = Record<string, string>;

/** The settings whose pages the app shows in frames. Only these: on Android, a framed page could use the phone. */
const FRAMED = 'cardCheckoutURL|surveyFormsURL';

/**
 * Puts the production build into a folder, beside what makes it a phone app. The settings are those of the start page,
 * and a few that only the native side gets: the client's credentials among them, which it hands over when asked.
 */
export async function packForPhone(folder: string, all: Settings): Promise<void> {
  const { oAuthClientId, oAuthClientSecret, google_app_id, googleServicesFile, facebookClientToken, ...settings } = all;
  // Cordova wouldn't notice, and the app would fail on the phone.
  if (settings['facebookAppId'] && !facebookClientToken) {
    throw new Error('The settings name a "facebookAppId", but not its "facebookClientToken".');
  }
  const www = `${folder}/www`;
  await rm(folder, { recursive: true, force: true });
  await cp('phone', folder, { recursive: true });
  await cp('dist/client', www, { recursive: true });
  await rename(`${www}/content/4.7.0`, `${www}/${settings['assets_version'] ?? '4.7.0'}`);

  const page = await readFile(`${www}/index.html`, 'utf8');
  const pageFor = (env: string) => phonePage(page, { ...settings, env });
  await writeFile(`${www}/index.html`, pageFor('android'));
  await mkdir(`${folder}/merges/ios`, { recursive: true });
  await writeFile(`${folder}/merges/ios/index.html`, pageFor('ios'));

  const preferences = { oauthclientid: oAuthClientId, oauthclientsecret: oAuthClientSecret, google_app_id };
  await addToConfig(folder, [
    ...hostsIn(pageFor('')).map((host) => `<access origin="${host}" />`),
    ...hostsIn(pageFor(''), FRAMED).map((host) => `<allow-navigation href="${host}/*" />`),
    ...Object.entries(preferences).map(
      ([name, value = '']) => `<preference name="${name}" value="${attribute(value)}" />`,
    ),
  ]);
  if (googleServicesFile) await addPushProject(folder, googleServicesFile);
  await writeFile(`${folder}/package.json`, JSON.stringify(manifest(all), null, 2));
}

/** Has Cordova make the native projects, in the folder's `platforms`. That needs no SDK. */
export async function prepare(folder: string, platforms = phone.cordova.platforms): Promise<void> {
  const cordova = resolve('node_modules/cordova/bin/cordova');
  // The crash-report plug-in would download a program of its own, and start asking questions.
  const env = { ...process.env, npm_config_ignore_scripts: 'true', SENTRY_SKIP_WIZARD: 'true' };
  await promisify(execFile)(process.execPath, [cordova, 'prepare', ...platforms], { cwd: folder, env });
}

/** The start page inside the app: all files lie beside it, and the phone's own script comes first. */
export function phonePage(html: string, settings: Settings): string {
  const page = html
    .replace('<base href="/"', '<base href="index.html"')
    .replace('</head>', '<script src="cordova.js"></script></head>');
  return startPage(page, { ...settings, isMobileApp: '1' });
}

/** The hosts of all settings that are addresses. */
function hostsIn(page: string, ids = '\\w+'): string[] {
  const setting = new RegExp(`<(?:link|meta) id="(?:${ids})" (?:href|content)="(https?:[^"]+)"`, 'g');
  return [...new Set([...page.matchAll(setting)].map(([, address]) => attribute(new URL(address).origin)))];
}

async function addToConfig(folder: string, elements: string[]): Promise<void> {
  const config = await readFile(`${folder}/config.xml`, 'utf8');
  await writeFile(
    `${folder}/config.xml`,
    config.replace('</widget>', () => `\n  ${elements.join('\n  ')}\n</widget>`),
  );
}

/** Adds the push service's file, by which Android finds it. */
async function addPushProject(folder: string, file: string): Promise<void> {
  await cp(file, `${folder}/google-services.json`);
  const resource = '<resource-file src="google-services.json" target="app/google-services.json" />';
  await addToConfig(folder, [`<platform name="android">${resource}</platform>`]);
}

/** The package's manifest. It contains the plug-in of an outside service only if the settings name an account there. */
function manifest({ facebookAppId, facebookClientToken, crashReportsURL }: Settings): object {
  const { 'cordova-plugin-fbsdk': social, 'sentry-cordova': crashes, ...others } = phone.cordova.plugins;
  const plugins = {
    ...others,
    ...(facebookAppId && {
      'cordova-plugin-fbsdk': { ...social, APP_ID: facebookAppId, CLIENT_TOKEN: facebookClientToken },
    }),
    ...(crashReportsURL && { 'sentry-cordova': crashes }),
  };
  // With these versions, Cordova uses the packages that the project has installed, and downloads only the others.
  const needed = [...phone.cordova.platforms.map((platform) => `cordova-${platform}`), ...Object.keys(plugins)];
  const versions = Object.entries({ ...project.devDependencies, ...phone.devDependencies });
  const devDependencies = Object.fromEntries(versions.filter(([name]) => needed.includes(name)));
  return { ...phone, devDependencies, cordova: { ...phone.cordova, plugins } };
}
