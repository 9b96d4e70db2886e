/** Writes the lists of countries and time zones that have a town, for menus: npx tsx scripts/static-lists.ts */
import { writeFileSync } from 'node:fs';
import tzLookup from 'tz-lookup';
import { countries, towns } from '../local/places/gazetteer';

write(
  'countries',
  [...countries.values()].sort((a, b) => a.name.localeCompare(b.name, 'en')),
);
write('timezones', [...new Set(towns.map(({ point }) => tzLookup(point.lat, point.lng)))].sort());

function write(name: string, list: unknown[]): void {
  const lines = list.map((entry) => `  ${JSON.stringify(entry)}`).join(',\n');
  writeFileSync(new URL(`../assets/static/${name}.json`, import.meta.url), `[\n${lines}\n]\n`);
}
