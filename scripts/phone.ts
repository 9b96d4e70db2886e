// Packs the phone app into dist/phone: npm run phone settings.json
import { readFile } from 'node:fs/promises';
import { packForPhone, prepare } from './phone-package';

const file = process.argv[2];
await packForPhone('dist/phone', file ? JSON.parse(await readFile(file, 'utf8')) : {});
await prepare('dist/phone');
console.log('\nThe phone app is in dist/phone, ready for "npx cordova build".');
if (!file) console.log("It doesn't know its service yet: name a settings file, as the README says.");
