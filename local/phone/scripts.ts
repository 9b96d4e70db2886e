import { existsSync, readFileSync } from 'node:fs';
import phone from '../../phone/package.json' with { type: 'json' };

const inProject = (path: string) => new URL(`../../${path}`, import.meta.url);
const read = (path: string) => readFileSync(inProject(path), 'utf8');

/** The stand-in of an Android phone, for an app with these preferences. It has to run before Cordova does. */
export function nativeSide(preferences: Record<string, string>): string {
  // Comes first in the text, as native-side.js reads window.installedApp as soon as it runs.
  const installed = `window.installedApp = ${JSON.stringify({ version: phone.version, preferences })};`;
  return [installed, read('local/identity/social-network-sdk.js'), read('local/phone/native-side.js')].join('\n');
}

/** Cordova's runtime for Android and the script side of the plug-ins, in one piece and without preparing a package. */
export function cordovaScripts(): string {
  const modules = Object.keys(phone.cordova.plugins).flatMap(modulesOf);
  // Cordova's list needs the ids and the places to attach to; the sources are left out, as define
  // already wraps them.
  const list = JSON.stringify(modules.map(({ source, ...module }) => module));
  const define = (id: string, source: string) =>
    `cordova.define('${id}', function (require, exports, module) {${source}\n});`;
  return [
    read('node_modules/cordova-android/templates/project/assets/www/cordova.js'),
    ...modules.map(({ id, source }) => define(id, source)),
    define('cordova/plugin_list', `module.exports = ${list};`),
  ].join('\n');
}

function modulesOf(plugin: string) {
  // A plug-in's folder in phone/plugins wins over the one in node_modules; a plug-in found in
  // neither adds no modules.
  const folder = [`phone/plugins/${plugin}`, `node_modules/${plugin}`].find((path) => existsSync(inProject(path)));
  if (!folder) return [];
  // Sections for other platforms are cut out before the search, or their modules would be matched
  // as well.
  const forAndroid = read(`${folder}/plugin.xml`).replace(/<platform name="(?!android").*?<\/platform>/gs, '');
  const modules = forAndroid.matchAll(/<js-module src="([^"]+)"(?: name="([^"]+)")?\s*(?:\/>|>(.*?)<\/js-module>)/gs);
  // A module without a name goes by its file, and a self-closing tag has no places to attach to.
  // In cordova-plugin-device, the name device gives the id cordova-plugin-device.device.
  return [...modules].map(([, file, name = file, places = '']) => {
    const targets = (kind: string) =>
      [...places.matchAll(new RegExp(`<${kind} target="(.*?)"`, 'g'))].map(([, to]) => to);
    const source = read(`${folder}/${file}`);
    return { id: `${plugin}.${name}`, source, clobbers: targets('clobbers'), merges: targets('merges') };
  });
}
