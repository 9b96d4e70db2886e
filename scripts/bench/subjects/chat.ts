/*
 * Measures how fast a new message reaches someone who has scrolled far back in a chat, and how
 * many older messages it redraws. One page loads the whole history, and a second person then sends
 * a message from another page. Both pages note the time by Date.now(), because their performance
 * clocks start at different moments.
 */
import { Page } from 'playwright-core';
import { signIn } from '../../../e2e/support/sign-in';
import { addChatter } from '../../../local/chat/example';
import { Figures, Measurement, Visit } from '../measurement';

const ROW = 'qz-vivev-row';

export const chat: Measurement[] = [
  { title: 'A chat scrolled back through 1,000 messages', fill: (club) => addChatter(club, 1000), measure: oneMore },
];

async function oneMore({ page, service, signInAs }: Visit): Promise<Figures> {
  await signInAs('morgan@example.com', '/chat');
  // Waits for the last row of those held, then scrolls to the top to bring in 50 more. Going from
  // 50 to 950 makes 19 scrolls and ends with 1,000 rows.
  for (let held = 50; held < 1000; held += 50) {
    await page
      .locator(ROW)
      .nth(held - 1)
      .waitFor();
    await page.locator('qz-chat-window').evaluate((view) => view.scrollTo(0, 0));
  }
  await page.locator(ROW).nth(999).waitFor();

  const sender = await secondPage(page);
  await signIn(sender, service.club, 'sam@example.com', '/chat');
  await sender.getByLabel('Your vivev').fill('One more');
  // Must watch before the message is sent, or its arrival could be missed.
  const arrival = await watchArrival(page);
  // The promise is wrapped in an object, because evaluateHandle would wait for a bare one and the
  // key would never be pressed.
  const sending = await sender.evaluateHandle(() => ({
    at: new Promise<number>((resolve) => addEventListener('keydown', () => resolve(Date.now()), true)),
  }));
  await sender.keyboard.press('Enter');
  const { at, redrawn } = await arrival.evaluate(({ shown }) => shown);
  const sentAt = await sending.evaluate((sent) => sent.at);
  await sender.close();
  return { 'ms until the other person sees a message': at - sentAt, 'other messages redrawn by it': redrawn };
}

/**
 * A page made by the browser itself gets its own context, so the second sign-in doesn't replace
 * the first.
 */
function secondPage(page: Page): Promise<Page> {
  const browser = page.context().browser();
  if (!browser) throw new Error('The browser has gone');
  return browser.newPage({ baseURL: new URL(page.url()).origin });
}

/** When the next picture with a new message stands, and how many of those before it were changed or put in anew. */
function watchArrival(page: Page) {
  return page.locator('qz-chat-window').evaluateHandle(
    (view, row) => ({
      shown: new Promise<{ at: number; redrawn: number }>((resolve) => {
        const touched = new Set<Element | null>();
        new MutationObserver((changes) => {
          // Looks at added nodes as well as changed ones, since a row put in anew shows up only as
          // an addition to its parent. Text nodes are looked up through their parent element.
          for (const node of changes.flatMap(({ target, addedNodes }) => [target, ...addedNodes])) {
            touched.add((node instanceof Element ? node : node.parentElement)?.closest(row) ?? null);
          }
          // Changes outside the rows leave a null, which is no message.
          touched.delete(null);
          // Takes away the new message itself: if only its row was touched, the result is 0.
          requestAnimationFrame(() => setTimeout(() => resolve({ at: Date.now(), redrawn: touched.size - 1 })));
        }).observe(view, { attributes: true, characterData: true, childList: true, subtree: true });
      }),
    }),
    ROW,
  );
}
