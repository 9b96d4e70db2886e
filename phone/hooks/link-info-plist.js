// The social network's plug-in looks for the app's Info.plist under the app's name, where Cordova no longer puts it.
const { existsSync, mkdirSync, symlinkSync } = require('node:fs');

module.exports = ({ opts: { projectRoot } }) => {
  const name = require(`${projectRoot}/package.json`).displayName;
  const folder = `${projectRoot}/platforms/ios/${name}`;
  if (existsSync(folder)) return;
  mkdirSync(folder);
  symlinkSync('../App/App-Info.plist', `${folder}/${name}-Info.plist`);
};
