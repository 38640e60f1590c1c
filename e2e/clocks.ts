import type { Page } from '@playwright/test';
import type { Services } from './services';

const MINUTE = 60_000;

/**
 * For every test in which hours pass: sets the clocks of the services and of devices (`await page.clock.install()`
 * before they open the app) to one moment. What the app asks meanwhile is answered afterwards: in between it would
 * learn a false time.
 */
export async function moveClocks({ control }: Services, time: number, ...devices: Page[]): Promise<void> {
  const nowOn = (page: Page) => page.evaluate(() => Date.now());
  // What an event's start or end leads to comes within the last minute.
  for (const moment of [time - MINUTE, time]) {
    await control('clock', { stopped: true });
    const times = devices.map(async (page) => {
      await page.clock.fastForward(Math.max(0, moment - (await nowOn(page))));
      return nowOn(page);
    });
    // A slow machine's devices may be past it.
    await control('clock', { now: Math.max(moment, ...(await Promise.all(times))) });
  }
}
