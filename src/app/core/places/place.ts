export interface Point {
  lat: number;
  lng: number;
}

export interface Country {
  name: string;
  /** Two letters, as the maps service takes them. */
  code: string;
  bounds?: google.maps.LatLngBoundsLiteral;
}

export interface City {
  locality: string;
  province?: string;
  country?: Country;
  /** The locality, with its province where one is known. */
  displayName: string;
  point: Point;
  postalCode?: string;
}

/** A suggestion for a typed text. `getPlaceByPlaceId` gives the place itself. */
export interface PlaceSuggestion {
  place_id: string;
  /** Name and address in one line. */
  description: string;
}

/** A rink, a field, an address: somewhere to meet. */
export interface Place {
  place_id: string;
  name: string;
  formatted_address: string;
  point: Point;
  country?: Country;
}

export interface AddressDetails {
  address: string;
  googleMapsPlaceId: string;
  location: Point;
}

/** Why no place was found for an address: there is none, or the look-up failed and can be tried again. */
export interface AddressFailure {
  error: string;
  noResults: boolean;
}
