import { Area } from '../area';
import { pictureRoutes } from './pictures';

declare module '../club' {
  interface Club {
    /** Uploaded pictures by their file names. */
    pictures: Map<string, Buffer>;
  }
}

export const picturesArea: Area = {
  clubData: () => ({ pictures: new Map() }),
  routes: [pictureRoutes],
};
