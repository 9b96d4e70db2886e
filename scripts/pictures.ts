// Makes the pictures that must be made of pixels: npm run build && npx tsx scripts/pictures.ts
import { readFile } from 'node:fs/promises';
import { chromium } from 'playwright-core';
import { signIn } from '../e2e/support/sign-in';
import { Club } from '../local/club';
import { startService } from '../local/server';
import { chromium as program } from './chromium';

const images = 'assets/themes/kestrune4/images';
const promoted = (name: string, width: number, height: number) => ({
  drawing: `promoted_content/${name}`,
  picture: `${images}/promoted_content/${name}.png`,
  width,
  height,
});
/**
 * Drawings are named from assets/drawings and without .svg, so the one with '../' lies elsewhere
 * in assets. A drawing may serve several pictures: app-icon is made at 180, 128 and 1024 pixels.
 */
const drawings = [
  { drawing: 'default-team-banner', picture: `${images}/default-team-banner.jpg`, width: 1500, height: 300 },
  ...['v3', 'bw'].map((name) => ({
    drawing: `vx-header-${name}`,
    picture: `${images}/vx-header-${name}.jpg`,
    width: 1600,
    height: 400,
  })),
  ...['hockey', 'soccer', 'lacrosse'].map((sport) => ({
    drawing: `vx-${sport}-header`,
    picture: `${images}/vx-${sport}-header.jpg`,
    width: 800,
    height: 400,
  })),
  { drawing: 'vantreo-cta', picture: `${images}/vantreo-cta.png`, width: 1200, height: 400 },
  {
    drawing: '../themes/kestrune4/images/vantreo_logo_blue',
    picture: `${images}/vx-logo-dark.png`,
    width: 500,
    height: 60,
  },
  ...['floodlight-fridays', 'summit-dash', 'first-skates'].map((name) => promoted(name, 1200, 600)),
  ...['larkwave', 'frostfizz', 'alderbrook'].map((name) => promoted(name, 280, 280)),
  {
    drawing: 'contest',
    picture: 'assets/root/themes/kestrune4/images/kestrune_contest_social.jpg',
    width: 1200,
    height: 600,
  },
  { drawing: 'app-icon', picture: 'assets/root/apple-touch-icon.png', width: 180, height: 180 },
  {
    drawing: 'app-icon',
    picture: 'assets/root/themes/kestrune4/images/vantreo_blue_small.jpg',
    width: 128,
    height: 128,
  },
  { drawing: 'app-icon', picture: 'phone/res/icon.png', width: 1024, height: 1024 },
  { drawing: 'phone-splash', picture: 'phone/res/Default@2x~universal~anyany.png', width: 2732, height: 2732 },
];
/**
 * What opens returns is the path to visit; the rest of each entry is used as the viewport.
 */
const screens = [
  { opens: nextEvent, width: 1280, height: 800 },
  { opens: () => '/home', width: 390, height: 844 },
];

/**
 * draw and sideBySide use this constant, so they can't be called above this line.
 */
const browser = await chromium.launch({ executablePath: program() });
for (const { drawing, picture, width, height } of drawings) {
  // Goes into the page's HTML as base64, so the page has no file to load.
  const svg = await readFile(`assets/drawings/${drawing}.svg`, 'base64');
  await draw(
    picture,
    { width, height },
    `<img width="${width}" height="${height}" src="data:image/svg+xml;base64,${svg}">`,
  );
}
// The height is that of the screenshots, 600, plus 32 of padding above and below. Change it
// together with the styles in sideBySide.
await draw('assets/readme.jpg', { width: 1332, height: 664 }, await sideBySide());
await browser.close();

/**
 * Photographs just the viewport, so that sets the picture's size. The path's ending chooses the
 * format: quality is an option for JPEG only, while a PNG keeps its transparent parts.
 */
async function draw(path: string, viewport: { width: number; height: number }, content: string): Promise<void> {
  const page = await browser.newPage({ viewport });
  // Without this, the browser's default margin would shift the drawing and cut off its edges.
  await page.setContent(`<body style="margin: 0">${content}`);
  await page.screenshot({ path, ...(path.endsWith('.jpg') ? { quality: 85 } : { omitBackground: true }) });
  await page.close();
}

/**
 * Gives the path of the first team's soonest event that is still to come. There must be one, or
 * reading its id throws. The filter makes a new array, so sorting leaves the club's own events in
 * their order.
 */
function nextEvent({ teams: [{ team, events }] }: Club): string {
  const coming = events.filter(({ start_time }) => Date.parse(start_time) > Date.now());
  const [{ id }] = coming.sort((a, b) => Date.parse(a.start_time) - Date.parse(b.start_time));
  return `/teams/${team.token}/events/${id}`;
}

/** The example club on a computer and on a phone. */
async function sideBySide(): Promise<string> {
  const { address, service, stop } = await startService();
  const pictures: string[] = [];
  // One screen after the other, so the pictures keep the order of the list: computer, then phone.
  for (const { opens, ...viewport } of screens) {
    const page = await browser.newPage({ baseURL: address, viewport });
    await signIn(page, service.club, 'morgan@example.com', opens(service.club));
    await page.waitForLoadState('networkidle');
    pictures.push((await page.screenshot()).toString('base64'));
    await page.close();
  }
  // The screenshots are already held as text, so the service can stop before they are put
  // together.
  await stop();
  // The height alone is set, and the width follows: 1280 by 800 becomes 960 wide, and 390 by 844
  // about 277.
  const look = 'height: 600px; border-radius: 12px; box-shadow: 0 2px 12px #20243650';
  return `<div style="display: flex; gap: 32px; padding: 32px; background: #e0e3f4">
    ${pictures.map((picture) => `<img style="${look}" src="data:image/png;base64,${picture}">`).join('')}
  </div>`;
}
