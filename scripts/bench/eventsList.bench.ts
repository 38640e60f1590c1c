/*
 * Measures whether scrolling the events tab stays cheap as its list grows. For 500, 1000 and 5000
 * generated events, scrollThrough answers the upcoming list, opens the tab and turns the wheel
 * while it samples mounted rows and gathers long tasks. The aims are the same for each length, so
 * neither figure is allowed to grow with the list.
 */
import type { MobileEventListItem } from '../../src/services/content/payloads.ts';
import { measureVisits, median, type Visit } from './browser.ts';

const HOUR = 3_600_000;
const ROW = '[data-testid="fights_list_upcoming"] [data-testid$="event_card"]';

const createEvents = (url: string, count: number): MobileEventListItem[] =>
  Array.from({ length: count }, (_, index) => {
    // Starts lie five hours apart, beginning 15 hours ago, and each event lasts six. Indexes 0 and
    // 1 are therefore over, index 2 ends in an hour and index 3 starts now.
    const start = Date.now() + (index - 3) * 5 * HOUR;
    return {
      id: index + 1,
      uuid: `00000000-0000-4000-a000-${String(index).padStart(12, '0')}`,
      title: `Ravenridge vs. Haverworthy ${index + 1}`,
      location: 'The Foundry, Manchester, United Kingdom',
      postponed: 0,
      main_network_id: 1 + (index % 9),
      networks: { id: 1 + (index % 9), total_count: 2 },
      start_at: new Date(start).toISOString(),
      finish_at: new Date(start + 6 * HOUR).toISOString(),
      image_thumb: `${url}/media/events/thumb_${400_000 + (index % 50)}.jpg`,
      image_width: 1080,
      image_height: 1350,
    };
  });

/** Opens the events tab on a list of that length, and scrolls through it. */
async function scrollThrough({ page, devtools, url }: Visit, count: number) {
  const data = createEvents(url, count);
  // The whole list comes in one answer, with a limit equal to the total, so no second page is left
  // to fetch.
  await page.route('**/v2/mobile/events?*upcoming=1*', (route) =>
    route.fulfill({ json: { data, meta: { pagination: { total: count, offset: 0, limit: count } } } }),
  );
  await page.goto(url);
  await page.getByTestId('tab_bar_events').click();
  await page.locator(ROW).first().waitFor();
  await page.waitForTimeout(2000);

  // The aim is one for a whole processor.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await page.evaluate(() => {
    const tasks: number[] = [];
    Object.assign(globalThis, { longTasks: tasks });
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
  });
  // Wheel events go to whatever lies under the pointer, so it has to be over the list first.
  await page.mouse.move(195, 600);
  let rows = 0;
  // 150 turns of 120 pixels make 18,000 pixels.
  for (let step = 0; step < 150; step += 1) {
    await page.mouse.wheel(0, 120);
    await page.waitForTimeout(16);
    // Rows are counted at every fifteenth step only, ten times in all, as each count is work for
    // the page too.
    if (step % 15 === 0) rows = Math.max(rows, await page.locator(ROW).count());
  }
  const tasks = await page.evaluate(() => (globalThis as unknown as { longTasks: number[] }).longTasks);
  return { rows, longest: Math.max(0, ...tasks) };
}

export default async function measureEventsList() {
  const figures = [];
  for (const count of [500, 1000, 5000]) {
    const visits = await measureVisits((visit) => scrollThrough(visit, count), 3);
    figures.push(
      { name: `rows mounted of ${count} events`, value: median(visits.map(({ rows }) => rows)), unit: 'rows', aim: 60 },
      {
        name: `longest task while ${count} events scroll`,
        value: Math.round(median(visits.map(({ longest }) => longest))),
        unit: 'ms',
        aim: 100,
      },
    );
  }
  return figures;
}
