import { Page, Request, expect } from '@playwright/test';
import { Screen } from '../screens';

/** Moves from screen to screen inside the running client, and knows when one has come to rest. */
export class Walk {
  private readonly underWay = new Set<Request>();
  private asked = 0;

  /** `aside` is a light page, from which every other is entered anew. */
  constructor(
    private readonly page: Page,
    private readonly aside: string,
  ) {
    page.on('request', (request) => {
      // What the page before this one had asked for is never heard of again.
      if (request.isNavigationRequest() && !request.frame().parentFrame()) this.underWay.clear();
      this.underWay.add(request);
      this.asked++;
    });
    page.on('requestfinished', (request) => this.underWay.delete(request));
    page.on('requestfailed', (request) => this.underWay.delete(request));
  }

  async open({ address, steps }: Screen): Promise<void> {
    if (this.page.url().endsWith(address)) await this.stepAside();
    await this.move(address);
    for (const step of steps) {
      await step(this.page);
      await this.rest();
    }
  }

  async stepAside(): Promise<void> {
    await this.move(this.aside);
  }

  /** Goes towards a screen only until something has happened: the way on may be gone then. */
  async provoke({ address, steps }: Screen, hasHappened: () => boolean): Promise<void> {
    await this.move(address);
    // What is read once in a session is only asked for again by a new one.
    const anew = () => this.page.goto(address);
    for (const step of [...steps, anew]) {
      if (hasHappened()) return;
      await step(this.page);
      await this.rest();
    }
  }

  /** Until nothing spins and nothing more is asked for. What spins for ever fails here. */
  async rest(): Promise<void> {
    const spinning = this.page.locator('.starting, [role=progressbar]:not([aria-valuenow]), [aria-busy=true]');
    const unrest = async () => {
      const before = this.asked;
      const waiting = [...this.underWay].map((request) => request.url());
      await this.page.evaluate(drawn);
      const signs = await spinning.filter({ visible: true }).evaluateAll((all) => all.map((one) => one.outerHTML));
      return [...waiting, ...signs, ...(this.asked > before ? ['more requests'] : [])];
    };
    await expect.poll(unrest, { message: `${this.page.url()} comes to rest`, intervals: [20, 20, 50] }).toEqual([]);
  }

  private async move(address: string): Promise<void> {
    await this.page.evaluate((to) => {
      history.pushState(null, '', to);
      dispatchEvent(new PopStateEvent('popstate'));
    }, address);
    await this.rest();
  }
}

/** Runs in the page. What fades or slides is at its end afterwards. */
async function drawn(): Promise<void> {
  await new Promise(requestAnimationFrame);
  await new Promise((idle) => requestIdleCallback(idle, { timeout: 1000 }));
  for (const animation of document.getAnimations()) {
    if (animation.effect?.getComputedTiming().endTime !== Infinity) animation.finish();
  }
}
