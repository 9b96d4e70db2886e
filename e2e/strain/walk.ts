import { Locator, Page, Request, expect } from '@playwright/test';
import { Screen, Step } from '../screens';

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
      // Requests of the page before never end here.
      if (request.isNavigationRequest() && !request.frame().parentFrame()) this.underWay.clear();
      this.underWay.add(request);
      this.asked++;
    });
    page.on('requestfinished', (request) => this.underWay.delete(request));
    page.on('requestfailed', (request) => this.underWay.delete(request));
  }

  async open(screen: Screen): Promise<void> {
    await this.enter(screen);
    for (const step of screen.steps) await this.take(step);
  }

  /** Goes towards a screen as far as there is a way: what the service left out can't be pressed. */
  async approach(screen: Screen, isFarEnough?: () => Promise<boolean>): Promise<void> {
    await this.enter(screen);
    for (const step of screen.steps) {
      const target = this.targetOf(step);
      if ((await isFarEnough?.()) || !(await target.isVisible()) || !(await target.isEnabled())) return;
      await this.take(step);
    }
  }

  async enter({ address }: Screen): Promise<void> {
    if (this.page.url().endsWith(address)) await this.stepAside();
    await this.move(address);
  }

  async stepAside(): Promise<void> {
    await this.move(this.aside);
  }

  async take(step: Step): Promise<void> {
    const target = this.targetOf(step);
    await (step.text ? target.pressSequentially(step.text) : target.click());
    await this.rest();
  }

  targetOf(step: Step): Locator {
    return step(this.page).filter({ visible: true }).first();
  }

  /** Waits until nothing is loading any more. A page that never stops loading fails here. */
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
      for (const dialog of document.querySelectorAll('dialog')) dialog.close();
      for (const backdrop of document.querySelectorAll<HTMLElement>('.cdk-overlay-transparent-backdrop'))
        backdrop.click();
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
