import type { Page } from '@playwright/test';
import { measureVisits, median, pressToPaint } from './browser.ts';

const MEGABYTE = 1024 * 1024;

/** Milliseconds from the navigation until a finger would reach the tab: nothing lies over it any more. */
async function timeToTab(page: Page, testId: string): Promise<number> {
  const reached = await page.waitForFunction(
    (id) => {
      const tab = document.querySelector(`[data-testid="${id}"]`);
      if (!tab) return 0;
      const { x, y, width, height } = tab.getBoundingClientRect();
      return tab.contains(document.elementFromPoint(x + width / 2, y + height / 2)) ? performance.now() : 0;
    },
    testId,
    { polling: 'raf' },
  );
  return Number(await reached.jsonValue());
}

export default async function measureStart() {
  const visits = await measureVisits(async ({ page, devtools, url }) => {
    await page.goto(url, { waitUntil: 'commit' });
    const firstTab = await timeToTab(page, 'tab_bar_home');

    await page.waitForTimeout(2000);
    const switches: number[] = [];
    for (const tab of ['events', 'boxers', 'news', 'home', 'events', 'home']) {
      switches.push(await pressToPaint(page, `tab_bar_${tab}`));
      await page.waitForTimeout(300);
    }

    const scripts = await page.evaluate(() =>
      performance
        .getEntriesByType('resource')
        .filter((entry) => entry.name.endsWith('.js'))
        .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).decodedBodySize, 0),
    );
    await devtools.send('HeapProfiler.collectGarbage');
    const { usedSize } = await devtools.send('Runtime.getHeapUsage');
    return { firstTab, tabSwitch: median(switches), scripts, heap: usedSize };
  });
  const of = (name: keyof (typeof visits)[number]) => median(visits.map((visit) => visit[name]));
  return [
    { name: 'navigation to first usable tab', value: Math.round(of('firstTab')), unit: 'ms', aim: 3000 },
    { name: 'tab switch to next paint', value: Math.round(of('tabSwitch')), unit: 'ms', aim: 200 },
    { name: 'script size', value: +(of('scripts') / MEGABYTE).toFixed(2), unit: 'MB' },
    { name: 'memory after start', value: +(of('heap') / MEGABYTE).toFixed(1), unit: 'MB' },
  ];
}
