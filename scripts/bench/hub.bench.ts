/*
 * Measures how Home arrives: how long its live section comes after the tab bar, how much the
 * layout shifts meanwhile, and how long the worst task takes when it is scrolled afterwards.
 */
import { longestTaskOfScroll, measureVisits, median, timeToReach, type Visit } from './browser.ts';

async function measureHome({ page, url }: Visit) {
  // Has to be registered before the navigation, so that it runs ahead of the page's own scripts
  // and misses no early shift.
  await page.addInitScript(() => {
    const home = { shift: 0 };
    Object.assign(globalThis, { home });
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) home.shift += (entry as PerformanceEntry & { value: number }).value;
    }).observe({ type: 'layout-shift', buffered: true });
  });
  // Returns once the navigation is committed, so both waits begin while the page is still loading.
  await page.goto(`${url}/?as=mia`, { waitUntil: 'commit' });
  const [tab, section] = await Promise.all([timeToReach(page, 'tab_bar_home'), timeToReach(page, 'home_live')]);
  await page.getByTestId('home_places').waitFor({ state: 'attached' });
  await page.waitForTimeout(2000);
  // Read before the scrolling below, whose shifts would otherwise be added.
  const shift = await page.evaluate(() => (globalThis as unknown as { home: { shift: number } }).home.shift);
  return { wait: Math.max(0, section - tab), shift, task: await longestTaskOfScroll(page, 100) };
}

export default async function measureHub() {
  const visits = await measureVisits(measureHome);
  // Shifts are fractions, so they keep three decimals where the times are rounded.
  const of = (name: keyof (typeof visits)[number]) => median(visits.map((visit) => visit[name]));
  return [
    { name: 'first usable tab to the events on Home', value: Math.round(of('wait')), unit: 'ms', aim: 500 },
    { name: 'layout shift while Home arrives', value: +of('shift').toFixed(3), unit: 'score', aim: 0.1 },
    { name: 'longest task while Home scrolls', value: Math.round(of('task')), unit: 'ms', aim: 100 },
  ];
}
