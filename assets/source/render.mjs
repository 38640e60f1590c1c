// Draws the app's pictures anew (the font Figtree has to be installed): node assets/source/render.mjs
import { chromium } from 'playwright-core';

import { pictures } from './pictures.mjs';

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
for (const [file, [width, drawing]] of Object.entries(pictures)) {
  const own = Number(/width="(\d+)"/.exec(drawing)[1]);
  const page = await browser.newPage({ deviceScaleFactor: width / own });
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${drawing}`);
  await page.locator('svg').screenshot({ path: new URL(`../${file}`, import.meta.url).pathname, omitBackground: true });
  await page.close();
}
await browser.close();
