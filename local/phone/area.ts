/*
 * Adds the routes of the phone app and of its frame, and links to the frame.
 */
import { Area } from '../area';
import { phoneApp } from './app';
import { phoneFrame } from './frame';

export const phoneArea: Area = {
  routes: [phoneApp, phoneFrame],
  links: { '/local/phone': 'The client as a phone app' },
};
