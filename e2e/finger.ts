import type { Locator, Page } from '@playwright/test';

type Point = { x: number; y: number };

/** Slides one finger over the screen, and lifts it at the end. */
export async function slideFinger(page: Page, from: Point, to: Point): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', from);
  for (let step = 1; step <= 10; step++) {
    const way = step / 10;
    await touch('touchMove', { x: from.x + (to.x - from.x) * way, y: from.y + (to.y - from.y) * way });
  }
  await touch('touchEnd');
  await devtools.detach();
}

/** Slides the banner of a notification away, if it is still there: it covers for a while what lies below it. */
export async function slideAway(banner: Locator): Promise<void> {
  const box = await banner.boundingBox({ timeout: 2000 }).catch(() => null);
  if (!box) return;
  const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  await slideFinger(banner.page(), middle, { ...middle, y: 0 });
}
