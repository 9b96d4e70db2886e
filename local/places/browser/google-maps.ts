// Stands in for the maps service's client library in the browser: as much of it as our client uses.
import type { FoundPlace } from '../geocoder';
import { Map, Marker } from './map';
import { LatLng, ask } from './service';

type Country = string | null | undefined;

class Geocoder {
  async geocode({ address, location, componentRestrictions }: google.maps.GeocoderRequest) {
    const country = componentRestrictions?.country as Country;
    // A location wins over an address: when both are given, only the coordinates are sent, and the
    // country is left out too.
    const places = await ask('geocode', location ? { latlng: text(location) } : { address, country });
    return {
      results: places.map(({ location, ...place }) => ({ ...place, geometry: { location: new LatLng(location) } })),
    };
  }
}

/**
 * Knows only its id until fill has run, which happens at once for the results of a search and in
 * fetchFields for a place made from an id.
 */
class Place {
  readonly id: string;
  displayName?: string;
  formattedAddress?: string;
  location?: LatLng;
  addressComponents?: { types: string[]; longText: string; shortText: string }[];

  constructor({ id }: { id: string }) {
    this.id = id;
  }

  static async searchByText({ textQuery }: { textQuery: string }) {
    const places = await ask('place/search', { input: textQuery });
    return { places: places.map((found) => new Place({ id: found.place_id }).fill(found)) };
  }

  async fetchFields() {
    // The details come as a list as well, of which the first is taken; ask throws for any status
    // but OK.
    const [found] = await ask('place/details', { id: this.id });
    return { place: this.fill(found) };
  }

  private fill(found: FoundPlace): this {
    // Translates the service's field names into those of the Place class, and gives back the same
    // object, so that it can be chained after the constructor.
    return Object.assign(this, {
      displayName: found.name,
      formattedAddress: found.formatted_address,
      location: new LatLng(found.location),
      addressComponents: found.address_components.map(({ types, long_name, short_name }) => ({
        types,
        longText: long_name,
        shortText: short_name,
      })),
    });
  }
}

const AutocompleteSuggestion = {
  async fetchAutocompleteSuggestions({ input, includedRegionCodes }: google.maps.places.AutocompleteRequest) {
    // Only the first region code narrows the search; further ones have no effect.
    const places = await ask('place/search', { input, country: includedRegionCodes?.[0] });
    // The name is put before the address unless the address starts with it: 'Paris' with 'Paris,
    // France' stays 'Paris, France', while 'City Hall' with '1 Main St' becomes 'City Hall, 1 Main
    // St'.
    return {
      suggestions: places.map(({ place_id, name, formatted_address }) => ({
        placePrediction: {
          placeId: place_id,
          text: { text: formatted_address.startsWith(name) ? formatted_address : `${name}, ${formatted_address}` },
        },
      })),
    };
  },
};

/**
 * Reads lat and lng as plain numbers, so it takes a literal: { lat: 45.5, lng: -73.6 } becomes
 * '45.5,-73.6'.
 */
function text(location: google.maps.LatLng | google.maps.LatLngLiteral): string {
  const { lat, lng } = location as google.maps.LatLngLiteral;
  return `${lat},${lng}`;
}

const libraries: Record<string, unknown> = {
  geocoding: { Geocoder },
  places: { Place, AutocompleteSuggestion },
  maps: { Map },
  marker: { Marker },
};

const { searchParams } = new URL((document.currentScript as HTMLScriptElement).src);
// Has to be in place before the callback runs, which may import a library straight away. A name
// that is not in libraries resolves to undefined.
Object.assign(window, { google: { maps: { importLibrary: async (name: string) => libraries[name] } } });
// The page names its callback in this script's address: with callback=start, window.start is
// called, and so it must exist before this script runs.
(window as unknown as Record<string, () => void>)[searchParams.get('callback') ?? '']();
