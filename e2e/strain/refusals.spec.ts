import { expect } from '../support/journey';
import { Outcome, Refusals, readsIn } from './refusals';
import { test } from './strained';
import { Stop, narrowTours } from './tours';

/** Requests that may fail without a message. */
const extras = [
  /survey|contest/,
  // A failure means that there is no such event.
  /events\/.+\/(next|previous)Event/,
  // "Pay Now" asks for these again, or an answer that is already there stays.
  /serviceFee|attendances\/membership/,
  // The person's own marks and habits, and the name of a division.
  /like|default-(division|media-filter)|savedSearch|activities\/hockey/,
];
const isExtra = (read: string) => extras.some((extra) => extra.test(read));

/** Many screens send these, known by their last word. They are refused on the one that needs them. */
const neededOn: Record<string, string | undefined> = {
  activities: 'trainora.home',
  invoices: 'user.fees',
  jwt: 'team.dashboard',
  positions: 'team.players',
  profile: 'team.edit',
  refreshments_and_gear: 'team.refreshmentsAndGear',
};
const belongsOn = (read: string, { state }: Stop, otherwise: string) =>
  (neededOn[read.slice(read.lastIndexOf('/') + 1)] ?? otherwise) === state;

test.describe.configure({ timeout: 600_000 });

for (const [name, tour] of Object.entries(narrowTours)) {
  test.describe(`every screen of ${name}`, () => {
    test.use({ tour });

    test('tells of each refused read, and recovers', async ({ page, running, stops, walk, start, judge }) => {
      const { log } = running.service;
      const refusals = new Refusals(page, walk, running.service);
      const outcomes = new Map<string, Outcome>();
      const isNew = (read: string) => !outcomes.has(read);
      // The request may be for a later screen, or for a panel that is still closed.
      const isUntold = (read: string) => outcomes.get(read) === 'mute' && !isExtra(read);

      await start();
      const ofSession = readsIn(log);
      const sentSince = () => readsIn(log.splice(0)).filter((read) => !ofSession.includes(read));

      /** Opens the stop, and gives the reads to refuse there. */
      async function dueAt(stop: Stop): Promise<string[]> {
        log.length = 0;
        await walk.enter(stop);
        const ofPage = [
          ...ofSession.filter((read) => belongsOn(read, stop, 'user.home')),
          ...sentSince().filter((read) => belongsOn(read, stop, stop.state)),
        ];
        for (const step of stop.steps) await walk.take(step);
        const isManagersToo = tour.role !== 'manager' && stop.roles.includes('manager');
        const isFirst = stop.steps.length === 0 && !isManagersToo;
        return [
          ...ofPage.filter((read) => isUntold(read) || (isFirst && isNew(read))),
          ...sentSince().filter((read) => stop.shows || isNew(read)),
        ];
      }

      // Not for steps with text: what typing brings comes after a pause, and the walk can't know when it ends.
      for (const stop of stops.filter(({ steps }) => !steps.some(({ text }) => text))) {
        for (const read of new Set(await dueAt(stop))) {
          const outcome = await refusals.try(read, stop, () => judge(`${stop.name} without ${read}`));
          if (outcome === 'stuck') await judge(stop.name, [`"Try again" doesn't bring ${read}`]);
          if (outcome !== 'not sent') outcomes.set(read, outcome);
        }
      }
      expect([...outcomes.keys()].filter(isUntold), 'Reads of whose failure nobody is told').toEqual([]);
      expect([...outcomes.values()]).toContain('recovered');
    });
  });
}
