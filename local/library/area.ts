import { Area } from '../area';
import { activityRoutes } from './activities';

export const libraryArea: Area = {
  routes: [activityRoutes],
};
