import type { Page } from '@playwright/test';
import type { Services } from './services';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/**
 * For every test in which hours pass: moves the clocks of the services and of devices (`await page.clock.install()`
 * before they open the app) to one moment. What the app asks meanwhile is answered afterwards: in between it would
 * learn a false time.
 */
export async function moveClocks({ control }: Services, time: number, ...devices: Page[]): Promise<void> {
  // What an event's start or end leads to comes within the last minute.
  for (const moment of [time - MINUTE, time]) {
    await control('clock', { stopped: true });
    const times = await Promise.all(devices.map((page) => page.evaluate(() => Date.now())));
    // A slow machine's devices may be past it, and go on until they stand still: nobody's patience ends before the answer.
    const now = Math.max(moment, ...times.map((shown) => shown + 10 * SECOND));
    await Promise.all(devices.map((page) => page.clock.pauseAt(now)));
    await control('clock', { now });
  }
  await Promise.all(devices.map((page) => page.clock.resume()));
}
