import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type CDPSession, type Page } from '@playwright/test';
import { afterFirstLaunch } from '../../e2e/firstLaunch.ts';
import { createContentFacility } from '../../local-backend/content/index.ts';
import { createMapFacility } from '../../local-backend/map/index.ts';
import { startServer } from '../../local-backend/server.ts';
import { createUserDataServices } from '../../local-backend/userdata/index.ts';

const RUNS = 5;
const SLOWDOWN = 4;

declare const scheduler: { postTask(task: () => void, options: { priority: 'user-blocking' }): Promise<void> };

export type Visit = { page: Page; devtools: CDPSession; url: string };

export const median = (values: number[]): number =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;

/**
 * Runs a measurement on the production build with services of its own, in a new
 * profile each time, on a phone's screen with a quarter of this processor.
 */
export async function measureVisits<T>(measure: (visit: Visit) => Promise<T>, runs = RUNS): Promise<T[]> {
  const dataDir = mkdtempSync(join(tmpdir(), 'corvane-bench-'));
  const server = await startServer({
    port: 0,
    dataDir,
    webDir: process.env.WEB_DIR ?? 'dist',
    facilities: [createContentFacility, createMapFacility, createUserDataServices],
  });
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM_PATH,
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  });
  const results: T[] = [];
  try {
    for (let run = 0; run < runs; run += 1) {
      const context = await browser.newContext({
        viewport: { width: 390, height: 844 },
        hasTouch: true,
        storageState: afterFirstLaunch(server.url),
      });
      const page = await context.newPage();
      const devtools = await context.newCDPSession(page);
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
      results.push(await measure({ page, devtools, url: server.url }));
      await context.close();
    }
  } finally {
    await browser.close();
    await server.close();
    rmSync(dataDir, { recursive: true, force: true });
  }
  return results;
}

/** Milliseconds from the navigation until a finger would reach it: nothing lies over it any more. */
export async function timeToReach(page: Page, testId: string): Promise<number> {
  const reached = await page.waitForFunction(
    (id) => {
      const target = document.querySelector(`[data-testid="${id}"]`);
      if (!target) return 0;
      const { x, y, width, height } = target.getBoundingClientRect();
      return target.contains(document.elementFromPoint(x + width / 2, y + height / 2)) ? performance.now() : 0;
    },
    testId,
    { polling: 'raf' },
  );
  return Number(await reached.jsonValue());
}

/** An element by its selector, and by its label or text where several match. */
type Target = { selector: string; text?: string };

export const byTestId = (id: string): Target => ({ selector: `[data-testid="${id}"]` });

/** Milliseconds from a press to the first frame drawn after it, or to the first one that shows something. */
export const pressToPaint = (page: Page, pressed: Target, shown?: Target): Promise<number> =>
  page.evaluate(
    ([button, expected]) =>
      new Promise<number>((resolve) => {
        const find = ({ selector, text = '' }: Target) =>
          [...document.querySelectorAll<HTMLElement>(selector)].find((element) =>
            `${element.ariaLabel ?? ''}${element.textContent}`.includes(text),
          );
        const target = find(button);
        const start = performance.now();
        target?.click();
        const look = () => {
          if (expected && !find(expected)) requestAnimationFrame(look);
          // Planned right before a frame is drawn, it runs right after it, ahead of whatever else waits.
          else void scheduler.postTask(() => resolve(performance.now() - start), { priority: 'user-blocking' });
        };
        requestAnimationFrame(look);
      }),
    [pressed, shown] as const,
  );

/** The longest task, in milliseconds, while the page scrolls down so many steps. */
export async function longestTaskOfScroll(page: Page, steps: number): Promise<number> {
  await page.mouse.move(195, 600);
  await page.evaluate(() => {
    const tasks: number[] = [];
    Object.assign(globalThis, { longTasks: tasks });
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
  });
  for (let step = 0; step < steps; step += 1) {
    await page.mouse.wheel(0, 40);
    await page.waitForTimeout(16);
  }
  return page.evaluate(() => Math.max(0, ...(globalThis as unknown as { longTasks: number[] }).longTasks));
}
