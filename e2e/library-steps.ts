/*
 * Small helpers that find elements on a page by their text, and pick lines and reported events out
 * of a running service.
 */
import { Locator, Page } from '@playwright/test';
import { Running } from '../local/server';

export const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true };

export const button = (place: Page | Locator, name: string) => place.getByRole('button', { name, exact: true });
export const row = (page: Page, title: string) => page.getByRole('listitem').filter({ hasText: title });
export const asked = ({ service }: Running, path: RegExp) => service.log.filter((line) => path.test(line));
/**
 * The name has to match in full after the prefix; the properties come in the order reported.
 */
export const told = ({ service }: Running, event: string) =>
  service.club.reported.filter((one) => one.event === `Trainora: ${event}`).map(({ properties }) => properties);
