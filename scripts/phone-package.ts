import { cp, mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { attribute, startPage } from './start-page';

/** The services whose pages may open inside the app; every other page opens in the phone's browser. */
const inside = ['baseURL', 'domainName', 'cdnBaseURL', 'mapsURL', 'cardCheckoutURL', 'surveyFormsURL'];

/**
 * Puts the production build into a folder, beside what makes it a phone app. The settings are those of the start page,
 * but the client's credentials stay out of it: the app itself hands them over.
 */
export async function packForPhone(
  folder: string,
  { oAuthClientId = '', oAuthClientSecret = '', ...settings }: Record<string, string>,
): Promise<void> {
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

  const links = [...pageFor('').matchAll(/<link id="(\w+)" href="(https?:[^"]+)"/g)];
  const hosts = links.filter(([, id]) => inside.includes(id)).map(([, , address]) => new URL(address).origin);
  const elements = [
    ...[...new Set(hosts)].map((host) => `<allow-navigation href="${attribute(host)}/*" />`),
    `<preference name="oauthclientid" value="${attribute(oAuthClientId)}" />`,
    `<preference name="oauthclientsecret" value="${attribute(oAuthClientSecret)}" />`,
  ];
  const config = await readFile(`${folder}/config.xml`, 'utf8');
  await writeFile(
    `${folder}/config.xml`,
    config.replace('</widget>', () => `\n  ${elements.join('\n  ')}\n</widget>`),
  );
}

/** The start page inside the app: all files lie beside it, and the phone's own script comes first. */
export function phonePage(html: string, settings: Record<string, string>): string {
  const page = html
    .replace('<base href="/"', '<base href="index.html"')
    .replace('</head>', '<script src="cordova.js"></script></head>');
  return startPage(page, { ...settings, isMobileApp: '1' });
}
