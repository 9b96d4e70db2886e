/*
 * Adds the weather routes to the local service and points the app's weather and icon addresses at
 * it.
 */
import { Area } from '../area';
import { weatherRoutes } from './weather-service';

export const weatherArea: Area = {
  routes: [weatherRoutes],
  settings: (address) => ({ weatherURL: address, weatherIconsURL: address, weatherTables: 'local' }),
};
