/*
 * Holds a fixed set of made-up sports venues in Canadian cities, each with an address, coordinates
 * and a time zone. The venue function builds every entry, so they share one shape and one way of
 * forming the id. The geocoder turns the values of this object into places that can be searched,
 * while the keys let other code refer to one venue directly.
 */
import type { EventLocation } from '../../src/app/team/events/event';

/**
 * The id is made from the coordinates: 43.65 and -79.38 give "43.65,-79.38". Two venues at exactly
 * the same point would therefore share an id, and a lookup would find only the first. Moving a
 * venue changes its id as well, so an id stored earlier no longer finds it.
 */
function venue(name: string, address: string, lat: number, lng: number, timezone: string): EventLocation {
  return { name, address, google_maps_place_id: `${lat},${lng}`, lat, lng, timezone };
}

/**
 * The time zones are names from the IANA database, which has no zone for every city: Ottawa and
 * Montréal use America/Toronto, and Calgary uses America/Edmonton. Searches list matching venues
 * in the order they have here.
 */
export const venues = {
  harbourRink: venue('Harbour Rink', '65 Queens Quay West, Toronto, Ontario, Canada', 43.65, -79.38, 'America/Toronto'),
  eastGardens: venue(
    'East End Gardens',
    '22 Lakeview Road, Toronto, Ontario, Canada',
    43.68,
    -79.29,
    'America/Toronto',
  ),
  halifaxForum: venue('Citadel Forum', '8 Forum Lane, Halifax, Nova Scotia, Canada', 44.65, -63.57, 'America/Halifax'),
  winnipegDome: venue(
    'Prairie Ice Dome',
    '140 Assiniboine Way, Winnipeg, Manitoba, Canada',
    49.88,
    -97.15,
    'America/Winnipeg',
  ),
  riversidePark: venue(
    'Riverside Park, Field 3',
    '900 River Road, Vancouver, British Columbia, Canada',
    49.26,
    -123.11,
    'America/Vancouver',
  ),
  dufferinArena: venue(
    'Dufferin Twin Pads',
    '1400 Kingsmount Avenue, Toronto, Ontario, Canada',
    43.676,
    -79.452,
    'America/Toronto',
  ),
  highlandPark: venue(
    'Highland Park Diamonds',
    '35 Orchard Hill Road, Toronto, Ontario, Canada',
    43.705,
    -79.39,
    'America/Toronto',
  ),
  westwayDome: venue(
    'Westway Soccer Dome',
    '210 Carrier Drive, Toronto, Ontario, Canada',
    43.74,
    -79.6,
    'America/Toronto',
  ),
  creditArena: venue(
    'Credit Valley Ice Centre',
    '5600 Millrace Boulevard, Mississauga, Ontario, Canada',
    43.58,
    -79.68,
    'America/Toronto',
  ),
  bramptonGym: venue(
    'Chinguacousy Community Gym',
    '77 Founders Way, Brampton, Ontario, Canada',
    43.7,
    -79.75,
    'America/Toronto',
  ),
  hamiltonRink: venue(
    'Escarpment Arena',
    '12 Stonecutters Lane, Hamilton, Ontario, Canada',
    43.24,
    -79.85,
    'America/Toronto',
  ),
  ottawaSportsplex: venue(
    'Rideau Canal Sportsplex',
    '480 Lockmaster Street, Ottawa, Ontario, Canada',
    45.4,
    -75.69,
    'America/Toronto',
  ),
  montrealArena: venue(
    'Aréna du Vieux-Moulin',
    '95 rue des Érables, Montréal, Quebec, Canada',
    45.53,
    -73.6,
    'America/Toronto',
  ),
  kitsilanoField: venue(
    'Seawall Turf Fields',
    '2300 Cornwall Mews, Vancouver, British Columbia, Canada',
    49.273,
    -123.15,
    'America/Vancouver',
  ),
  burnabyComplex: venue(
    'Deer Lake Sports Complex',
    '3700 Heron Way, Burnaby, British Columbia, Canada',
    49.24,
    -122.96,
    'America/Vancouver',
  ),
  richmondFieldhouse: venue(
    'Fraser Delta Fieldhouse',
    '610 Tidewater Road, Richmond, British Columbia, Canada',
    49.17,
    -123.15,
    'America/Vancouver',
  ),
  calgaryBarn: venue(
    'Bow River Barn',
    '18 Cottonwood Crescent, Calgary, Alberta, Canada',
    51.04,
    -114.09,
    'America/Edmonton',
  ),
};
