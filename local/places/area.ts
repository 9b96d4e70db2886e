/*
 * Adds the maps service's routes and hands the client their address as mapsURL.
 */
import { Area } from '../area';
import { mapsServiceRoutes } from './maps-service';

export const placesArea: Area = {
  routes: [mapsServiceRoutes],
  settings: (address) => ({ mapsURL: address }),
};
