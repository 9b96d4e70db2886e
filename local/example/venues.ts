/*
 * Holds the places where example events can happen, under names by which other code can pick them.
 * They lie in four time zones, which lets events show times that differ from the team's own.
 */
import type { EventLocation } from '../../src/app/schedule/event';

/**
 * The place id is simply the coordinates joined by a comma: 1.5 and -2 give "1.5,-2". Two venues
 * at the same coordinates would share it.
 */
function venue(name: string, address: string, lat: number, lng: number, timezone: string): EventLocation {
  return { name, address, google_maps_place_id: `${lat},${lng}`, lat, lng, timezone };
}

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
};
