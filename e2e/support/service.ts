import { Route } from '@playwright/test';
import { Running } from '../../local/server';

/** The requests so far whose line, such as "GET /api/v1/teams", matches. */
export const asked = ({ service }: Running, path: RegExp) => service.log.filter((line) => path.test(line));

/** What analytics were told of an event in the training library, each time. */
export const told = ({ service }: Running, event: string) =>
  service.club.reported.filter((one) => one.event === `Trainora: ${event}`).map(({ properties }) => properties);

/** For `page.route`: the service does what it was asked, and its answer gets lost. */
export async function loseAnswer(route: Route): Promise<void> {
  await route.fetch();
  await route.abort();
}
