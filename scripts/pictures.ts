// Makes the pictures that must be made of pixels from their drawings: npx tsx scripts/pictures.ts
import { readFile } from 'node:fs/promises';
import { chromium } from 'playwright-core';
import { chromium as program } from './chromium';

const images = 'assets/themes/kestrune4/images';
const pictures = [
  { drawing: 'default-team-banner', picture: `${images}/default-team-banner.jpg`, width: 1500, height: 300 },
  { drawing: 'app-icon', picture: 'assets/root/apple-touch-icon.png', width: 180, height: 180 },
  { drawing: 'app-icon', picture: 'phone/res/icon.png', width: 1024, height: 1024 },
  { drawing: 'phone-splash', picture: 'phone/res/Default@2x~universal~anyany.png', width: 2732, height: 2732 },
];

const browser = await chromium.launch({ executablePath: program() });
for (const { drawing, picture, width, height } of pictures) {
  const svg = await readFile(`assets/drawings/${drawing}.svg`, 'base64');
  const page = await browser.newPage({ viewport: { width, height } });
  await page.setContent(
    `<body style="margin: 0"><img width="${width}" height="${height}" src="data:image/svg+xml;base64,${svg}">`,
  );
  await page.screenshot({ path: picture, ...(picture.endsWith('.jpg') && { quality: 85 }) });
  await page.close();
}
await browser.close();
