import { byTestId, measureVisits, median, pressToPaint, type Visit } from './browser.ts';

const ROW = '[data-testid="boxers_list_all"] [data-testid="boxer_item"]';

/** Milliseconds from a press on the tab to the first row on the screen. */
async function pressToRows({ page, url }: Visit): Promise<number> {
  const press = () => pressToPaint(page, byTestId('tab_bar_boxers'), byTestId('boxer_item'));
  await page.goto(url);
  await page.getByTestId('tab_bar_boxers').waitFor();
  await press();
  // The next start has the answers at hand.
  await page.waitForTimeout(1000);
  await page.goto(url);
  await page.getByTestId('tab_bar_boxers').waitFor();
  await page.waitForTimeout(3000);
  return press();
}

const createBoxers = (url: string, count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: index + 1,
    uuid: `00000000-0000-4000-a000-${String(index).padStart(12, '0')}`,
    first_name: 'Dawid',
    last_name: `${String.fromCharCode(65 + Math.floor((index * 26) / count))}strzebewicz ${index + 1}`,
    nickname: 'Bulldozer',
    won: 14 + (index % 20),
    lost: index % 5,
    draw: index % 2,
    division: 'Heavyweight',
    image_thumb: `${url}/media/boxers/thumb_${1 + (index % 100)}.jpg`,
  }));

/** Scrolls through everybody. */
async function scrollThrough({ page, url }: Visit, count: number) {
  const data = createBoxers(url, count);
  await page.route('**/v2/mobile/boxers?*type=all*', (route) =>
    route.fulfill({ json: { data, meta: { pagination: { total: count, offset: 0, limit: count } } } }),
  );
  await page.goto(url);
  await page.getByTestId('tab_bar_boxers').click();
  await page.getByTestId('switch_titles_All Fighters').click();
  await page.locator(ROW).first().waitFor();
  await page.waitForTimeout(3000);

  await page.evaluate(() => {
    const tasks: number[] = [];
    Object.assign(globalThis, { longTasks: tasks });
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
  });
  await page.mouse.move(195, 600);
  let rows = 0;
  for (let step = 0; step < 150; step += 1) {
    await page.mouse.wheel(0, 120);
    await page.waitForTimeout(16);
    if (step % 15 === 0) rows = Math.max(rows, await page.locator(ROW).count());
  }
  const tasks = await page.evaluate(() => (globalThis as unknown as { longTasks: number[] }).longTasks);
  return { rows, longest: Math.max(0, ...tasks) };
}

export default async function measureBoxersList() {
  const opening = await measureVisits(pressToRows);
  const visits = await measureVisits((visit) => scrollThrough(visit, 1000), 3);
  return [
    { name: 'boxers tab to first rows', value: Math.round(median(opening)), unit: 'ms', aim: 300 },
    { name: 'rows mounted of 1000 boxers', value: median(visits.map(({ rows }) => rows)), unit: 'rows', aim: 60 },
    {
      name: 'longest task while 1000 boxers scroll',
      value: Math.round(median(visits.map(({ longest }) => longest))),
      unit: 'ms',
      aim: 100,
    },
  ];
}
