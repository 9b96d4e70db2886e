/*
 * Registers the routes that stand in for a maps service: a script, a picture and JSON lookups.
 * Query texts are turned into points and numbers here, and the geocoder and the map drawing do the
 * work. Those two modules are imported inside the handlers, so their data loads at the first
 * request that needs it, not at start-up.
 */
import { build } from 'esbuild';
import { fileURLToPath } from 'node:url';
import tzLookup from 'tz-lookup';
import { Service } from '../service';
import { pointFrom } from './point';

type Query = Record<string, string>;

/** The outside maps service: its client library and what that asks for, answered from data of the whole world. */
export function mapsServiceRoutes({ app }: Service): void {
  // Whatever answer returns, or its promise resolves to, is sent as the reply.
  const route = (path: string, answer: (query: Query) => unknown) =>
    app.get(`/maps/api/${path}`, ({ query }) => answer(query as Query));

  app.get('/maps/api/js', async (_, reply) => reply.type('text/javascript').send(await clientLibrary()));
  app.get('/maps/api/staticmap', async ({ query }, reply) => {
    const { center, zoom, width, height } = query as Query;
    const { drawMap } = await import('./map-drawing');
    const picture = drawMap({
      center: pointFrom(center),
      zoom: Number(zoom),
      width: Number(width),
      height: Number(height),
    });
    return reply.type('image/svg+xml').send(picture);
  });

  route('timezone/json', ({ location }) => {
    const { lat, lng } = pointFrom(location);
    return { status: 'OK', timeZoneId: tzLookup(lat, lng) };
  });
  route('geocode/json', async ({ address, latlng, country }) => {
    const { geocode, reverseGeocode } = await import('./geocoder');
    // With both given, latlng wins and address is ignored.
    return found(latlng ? reverseGeocode(pointFrom(latlng)) : geocode(address, country));
  });
  // Unlike an address, a search that finds nothing isn't refused.
  route('place/search/json', async ({ input, country }) => {
    const { suggest } = await import('./geocoder');
    return { status: 'OK', results: suggest(input, country) };
  });
  route('place/details/json', async ({ id }) => {
    const place = (await import('./geocoder')).placeById(id);
    return place ? found([place]) : { status: 'NOT_FOUND' };
  });
}

/**
 * An empty list changes the status and leaves results out altogether.
 */
const found = (results: unknown[]) => (results.length > 0 ? { status: 'OK', results } : { status: 'ZERO_RESULTS' });

let library: Promise<string> | undefined;

function clientLibrary(): Promise<string> {
  // The promise is kept, not the text, so requests that arrive during the build share it instead
  // of starting another.
  library ??= build({
    entryPoints: [fileURLToPath(new URL('./browser/google-maps.ts', import.meta.url))],
    bundle: true,
    write: false,
  }).then(({ outputFiles }) => outputFiles[0].text);
  return library;
}
