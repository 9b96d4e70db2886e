import { Locator, Page, expect } from '@playwright/test';
import type { TeamFile } from '../../local/club';
import type { TeamEvent } from '../../src/app/team/events/event';

export const addressOf = ({ team }: TeamFile, { id }: TeamEvent): string => `/teams/${team.token}/events/${id}`;

/** The example club's next game, which is also open to people from outside. */
export function nextGame({ events }: TeamFile): TeamEvent {
  const game = events.find(({ is_open_event }) => is_open_event);
  if (!game) throw new Error('The team has no open event');
  return game;
}

export async function chooseAction(page: Page, action: string): Promise<void> {
  await page.getByRole('button', { name: 'Event Actions' }).click();
  await page.getByRole('menuitem', { name: action }).click();
}

export const cardOf = (page: Page, name: string): Locator => page.getByRole('region', { name });

export const rowOf = (page: Page, name: string): Locator =>
  page.getByRole('table', { name: 'Roster' }).getByRole('row', { name });

export const answerIn = (place: Locator): Locator => place.getByRole('button', { pressed: true });

/** Presses "In" or "Out", and waits until the service has taken it. */
export async function answer(place: Locator, label: 'In' | 'Out'): Promise<void> {
  const saved = place.page().waitForResponse((response) => /attendances.*member_id/.test(response.url()));
  await place.getByRole('button', { name: label, exact: true }).click();
  expect((await saved).ok()).toBe(true);
}
