/*
 * Measures how the web app starts and how quickly its tabs answer. Each visit opens the page,
 * times the first tab, presses six tabs in turn, then reads script size and heap use. The medians
 * over the visits become four rows, of which the two times carry an aim.
 */
import { byTestId, measureVisits, median, pressToPaint, timeToReach } from './browser.ts';

const MEGABYTE = 1024 * 1024;

export default async function measureStart() {
  const visits = await measureVisits(async ({ page, devtools, url }) => {
    await page.goto(url, { waitUntil: 'commit' });
    const firstTab = await timeToReach(page, 'tab_bar_home');

    await page.waitForTimeout(2000);
    const switches: number[] = [];
    for (const tab of ['events', 'boxers', 'news', 'home', 'events', 'home']) {
      switches.push(await pressToPaint(page, byTestId(`tab_bar_${tab}`)));
      await page.waitForTimeout(300);
    }

    const scripts = await page.evaluate(() =>
      performance
        .getEntriesByType('resource')
        .filter((entry) => entry.name.endsWith('.js'))
        .reduce((sum, entry) => sum + (entry as PerformanceResourceTiming).decodedBodySize, 0),
    );
    // Garbage goes first, so that the heap figure counts what the app still holds and not what the
    // next collection would free.
    await devtools.send('HeapProfiler.collectGarbage');
    const { usedSize } = await devtools.send('Runtime.getHeapUsage');
    return { firstTab, tabSwitch: median(switches), scripts, heap: usedSize };
  });
  const of = (name: keyof (typeof visits)[number]) => median(visits.map((visit) => visit[name]));
  return [
    { name: 'navigation to first usable tab', value: Math.round(of('firstTab')), unit: 'ms', aim: 2000 },
    { name: 'tab switch to next paint', value: Math.round(of('tabSwitch')), unit: 'ms', aim: 200 },
    { name: 'script size', value: +(of('scripts') / MEGABYTE).toFixed(2), unit: 'MB' },
    { name: 'memory after start', value: +(of('heap') / MEGABYTE).toFixed(1), unit: 'MB' },
  ];
}
