import { Page } from '@playwright/test';
import type { Service } from '../../local/service';
import { named } from '../screens';
import { Stop } from './tours';
import { Walk } from './walk';

/** Refuses so many times: more than any screen asks. */
const OFTEN = 1000;

const tryAgain = named('button', 'Try again');

/** `mute` where the person is shown nothing of it, `stuck` where "Try again" doesn't mend it. */
export type Outcome = 'not sent' | 'mute' | 'told' | 'recovered' | 'stuck';

/** The reads in a log. The same read of another record counts as the same. */
export const readsIn = (log: string[]): string[] => [
  ...new Set(log.flatMap((line) => /^(?:GET|QUERY) ([^?]+)/.exec(line)?.[1].replace(/\/\d+(?=\/|$)/g, '/\\d+') ?? [])),
];

/** Refuses one read after the other, and sees what the client makes of it. */
export class Refusals {
  constructor(
    private readonly page: Page,
    private readonly walk: Walk,
    private readonly service: Service,
  ) {}

  /** `look` is called while the read is still refused. */
  async try(read: string, stop: Stop, look: () => Promise<void>): Promise<Outcome> {
    const { page, walk, service } = this;
    const refusal = { path: new RegExp(`^${read}(\\?|$)`), status: 503, times: OFTEN };
    await walk.stepAside();
    service.interferences.unshift(refusal);
    await walk.approach(stop, () => this.offersAgain());
    // What is read once in a session is only asked for again by a new one.
    if (refusal.times === OFTEN) {
      await page.reload();
      await walk.rest();
      if (stop.steps.length > 0) await walk.approach(stop, () => this.offersAgain());
    }
    await look();
    service.interferences.shift();
    if (refusal.times === OFTEN) return 'not sent';
    if (await this.offersAgain()) return this.recover(read);
    // A move that fails leaves the person where they can make it again.
    const notice = page.url().endsWith(stop.address)
      ? '[role$=dialog]:is(:has-text("error"), :has-text("could not"))'
      : 'simple-snack-bar';
    return (await page.locator(notice).count()) > 0 ? 'told' : 'mute';
  }

  private async recover(read: string): Promise<Outcome> {
    this.service.log.length = 0;
    // Each row may have a button of its own.
    for (let left = await tryAgain(this.page).count(); left > 0 && (await this.offersAgain()); left--) {
      await this.walk.take(tryAgain);
    }
    return readsIn(this.service.log).includes(read) && !(await this.offersAgain()) ? 'recovered' : 'stuck';
  }

  private offersAgain(): Promise<boolean> {
    return this.walk.targetOf(tryAgain).isVisible();
  }
}
