import { Area } from '../area';
import { phoneApp } from './app';

export const phoneArea: Area = {
  routes: [phoneApp],
  links: { '/phone/index.html': 'The client as a phone app' },
};
