/*
 * Turns geocoder results into `City` values, sorted and without repeated names, and picks the one
 * nearest to a point. `cityFrom` does the reading and gives undefined for a result without a
 * locality, which `citiesFrom` then drops.
 */
import { distanceBetween } from './distance';
import { City, Point } from './place';

/** The cities among the geocoder's results, those that begin with the typed text first. */
export function citiesFrom(results: google.maps.GeocoderResult[], typed = ''): City[] {
  // Every name starts with an empty text, so without typed text the alphabet alone decides.
  const start = typed.toLowerCase();
  const begins = (city: City) => Number(city.locality.toLowerCase().startsWith(start));
  // Sorting brings equal names together, so comparing with the neighbour before is enough to drop
  // repeats. The sort is stable, so the earlier result stays.
  return results
    .map(cityFrom)
    .filter((city) => city !== undefined)
    .sort((a, b) => begins(b) - begins(a) || byName.compare(a.displayName, b.displayName))
    .filter((city, index, cities) => city.displayName !== cities[index - 1]?.displayName);
}

export function nearest(cities: City[], point: Point): City[] {
  // Sorts a copy, as `sort` would reorder the caller's list. No cities give an empty list.
  return [...cities].sort((a, b) => distanceBetween(a.point, point) - distanceBetween(b.point, point)).slice(0, 1);
}

const byName = new Intl.Collator('en', { sensitivity: 'accent' });

function cityFrom({ address_components, geometry }: google.maps.GeocoderResult): City | undefined {
  const find = (type: string, from = 0) => address_components.slice(from).find(({ types }) => types.includes(type));
  const locality = find('locality');
  if (!locality) return undefined;

  // What comes before the locality is a smaller place, such as a district.
  const after = address_components.indexOf(locality);
  const province = find('administrative_area_level_1', after)?.long_name;
  const country = find('country', after);
  return {
    locality: locality.long_name,
    province,
    displayName: province ? `${locality.long_name}, ${province}` : locality.long_name,
    country: country && {
      name: country.long_name,
      code: country.short_name,
      bounds: geometry.bounds?.toJSON(),
    },
    point: geometry.location.toJSON(),
    postalCode: find('postal_code')?.long_name,
  };
}
