/*
 * Answers place lookups from a gazetteer of towns and a fixed list of venues. Typed text becomes a
 * postal point, a town, a venue or a house in a known town, and each hit is shaped by townPlace,
 * directly or through addressPlace. The ids carry enough to find a place again: placeById reads
 * the kind from the id's first word and rebuilds streets and points from the rest. The built venue
 * list is the one thing kept between calls.
 */
import type { Country, Point } from '../../src/app/core/places/place';
import { Town, findTowns, plain, postalCodeAt, postalPoint, townAt, towns } from './gazetteer';
import { pointFrom } from './point';
import { venues } from './venues';

/** A place as the maps service describes it. */
export interface FoundPlace {
  place_id: string;
  name: string;
  formatted_address: string;
  location: Point;
  address_components: { types: string[]; long_name: string; short_name: string }[];
}

/** The places that a typed text or address may mean, the likeliest first. */
export function geocode(text: string, countryCode?: string): FoundPlace[] {
  const postal = postalPoint(text);
  // A postal code settles the matter: if its place lies outside countryCode, the answer is empty
  // and no town, venue or street is tried.
  if (postal) return reverseGeocode(postal).filter((place) => isIn(place, countryCode));
  const found = findTowns(text, countryCode).slice(0, 20).map(townPlace);
  // Venues and streets count only when no town matches.
  return found.length > 0 ? found : [...findVenues(text, countryCode), ...street(text, countryCode)];
}

/** What lies at a point: its address, then its town. */
export function reverseGeocode(point: Point): FoundPlace[] {
  const town = townAt(point);
  const id = `point ${point.lat},${point.lng}`;
  return [addressPlace(id, '', `${town.name}, ${town.province}, ${town.country.name}`, point, town), townPlace(town)];
}

/** What to offer while someone types the name or address of a place to meet. */
export function suggest(text: string, countryCode?: string): FoundPlace[] {
  // The order decides what survives the cut to five: with five matching venues, no street or town
  // is offered.
  const found = [
    ...findVenues(text, countryCode),
    ...street(text, countryCode),
    ...findTowns(text, countryCode).slice(0, 3).map(townPlace),
  ];
  return found.slice(0, 5);
}

export function placeById(id: string): FoundPlace | undefined {
  // A venue's id, such as "43.65,-79.38", has no space, so the pattern fails, kind stays undefined
  // and the last line looks it up.
  const [, kind, rest] = /^(\w+) (.*)$/.exec(id) ?? [];
  // The rest of a street id is a full address, which street() parses again to the same house, so
  // found streets needn't be stored.
  if (kind === 'street') return street(rest)[0];
  if (kind === 'point') return reverseGeocode(pointFrom(rest))[0];
  if (kind === 'town') return towns.filter((town) => town.id === id).map(townPlace)[0];
  return venuePlaces().find(({ place_id }) => place_id === id);
}

function findVenues(text: string, countryCode?: string): FoundPlace[] {
  const words = plain(text).split(' ');
  return venuePlaces().filter((place) => {
    const known = plain(`${place.name} ${place.formatted_address}`).split(' ');
    // Each typed word must begin some word of the name or address, in whatever order: "Harb Tor"
    // finds Harbour Rink in Toronto.
    return isIn(place, countryCode) && words.every((word) => known.some((one) => one.startsWith(word)));
  });
}

let knownVenues: FoundPlace[] | undefined;

function venuePlaces(): FoundPlace[] {
  // Built on first use and then shared by later calls, so callers must not change the array or its
  // places.
  knownVenues ??= Object.values(venues).map(({ google_maps_place_id, name, address, lat, lng }) => {
    const point = { lat: lat ?? 0, lng: lng ?? 0 };
    return addressPlace(google_maps_place_id ?? '', name ?? '', address ?? '', point, townAt(point));
  });
  return knownVenues;
}

/** A house in a known town, such as "12 Elm Street, Halifax": somewhere near its centre. */
function street(text: string, countryCode?: string): FoundPlace[] {
  const [house, ...rest] = text.split(',').map((part) => part.trim());
  // Drops a postal code at the end of a part, so "Halifax B3H 1A1" leaves "Halifax ", and a part
  // that held nothing else disappears.
  const region = rest.map((part) => part.replace(/\b([a-z]\d[a-z] ?\d[a-z]\d|\d{5})$/i, '')).filter(Boolean);
  const town = /^\d+\w* \w/.test(house) && findTowns(region.join(','), countryCode)[0];
  if (!town) return [];
  // A number from 0 to 999 worked out from the letters, so the same house gets the same point each
  // time. A spread of 500 moves it by 20/1000 = 0.02 degrees of latitude and 500/25,000 = 0.02 of
  // longitude.
  const spread = [...plain(house)].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 1000, 0);
  const point = { lat: town.point.lat + (spread % 32) / 1000, lng: town.point.lng + spread / 25_000 };
  const address = `${house}, ${town.name}, ${town.province}, ${town.country.name}`;
  return [addressPlace(`street ${address}`, house, address, point, town)];
}

const isIn = ({ address_components }: FoundPlace, countryCode?: string) =>
  !countryCode ||
  address_components.some(({ types, short_name }) => types[0] === 'country' && short_name === countryCode);

function addressPlace(id: string, name: string, address: string, point: Point, town: Town): FoundPlace {
  // The town's name is kept here so that the locality component still names the town; the place's
  // own name and address replace it afterwards.
  const place = townPlace({ ...town, id, point });
  const postalCode = postalCodeAt(point, town.country.code);
  const postal = postalCode ? [component('postal_code', postalCode)] : [];
  return {
    ...place,
    name,
    formatted_address: address,
    address_components: [...place.address_components, ...postal],
  };
}

function townPlace({ id, name, province, country, point }: Town): FoundPlace {
  return {
    place_id: id,
    name,
    formatted_address: [name, province, country.name].filter(Boolean).join(', '),
    location: point,
    address_components: [
      component('locality', name),
      ...(province ? [component('administrative_area_level_1', province)] : []),
      countryComponent(country),
    ],
  };
}

/**
 * The code goes in as short_name, which isIn compares with the wanted country.
 */
const countryComponent = ({ name, code }: Country) => component('country', name, code);

const component = (type: string, long_name: string, short_name = long_name) => ({
  types: [type, 'political'],
  long_name,
  short_name,
});
