import type { BrowserContextOptions, Locator, Page } from '@playwright/test';
import { expect, test, type Services } from '../services';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

type EventItem = { id: number; title: string; start_at: string; finish_at: string };
type Device = { name: string; open(time: number): Promise<Page>; parts(page: Page): Locator[] };

/** The next great event that is more than an hour away, with a card of several bouts. */
async function nextEvening(services: Services): Promise<EventItem> {
  const ask = async (path: string) => {
    const response = await fetch(`${services.url}/live/api/v2/mobile/events${path}`);
    return ((await response.json()) as { data: unknown }).data;
  };
  for (const event of (await ask('?upcoming=1&featured=1')) as EventItem[]) {
    const { card } = (await ask(`/${event.id}`)) as { card: unknown };
    if (card && event.title.includes('vs.') && Date.parse(event.start_at) > Date.now() + HOUR) return event;
  }
  throw new Error('No event to come');
}

/** The texts of a part from top to bottom, also behind another tab; without those that tell an age. */
const read = (part: Locator): Promise<string[]> =>
  part.evaluateAll((roots) =>
    roots
      .flatMap((root) => [...root.querySelectorAll('*')])
      .filter(({ childNodes }) => [...childNodes].some(({ nodeType }) => nodeType === Node.TEXT_NODE))
      .map((element) => ({ text: element.textContent ?? '', place: element.getBoundingClientRect() }))
      .filter(({ text }) => !/\bago\b/i.test(text))
      .sort((a, b) => a.place.top - b.place.top || a.place.left - b.place.left)
      .slice(0, 60)
      .map(({ text }) => text),
  );

test('an evening goes on, on every screen that was left open', async ({ browser, services }) => {
  test.setTimeout(150_000);
  const event = await nextEvening(services);
  const start = Date.parse(event.start_at);
  const finish = Date.parse(event.finish_at);

  const device = (
    name: string,
    address: string,
    parts: Device['parts'],
    { tab, ...options }: BrowserContextOptions & { tab?: string } = {},
  ): Device => ({
    name,
    parts,
    async open(time) {
      const page = await (await browser.newContext(options)).newPage();
      await page.clock.install({ time });
      await page.goto(`${address}?as=mia&ads=none&frame=off${options.viewport ? '&device=tablet' : ''}`);
      if (tab) await page.getByTestId(tab).click();
      return page;
    },
  });
  const devices = [
    device('the event', `/events/${event.id}`, (page) =>
      ['fight_screen', 'fight_buttons', 'fight_event_live_chat'].map((id) => page.getByTestId(id)),
    ),
    device('the list', '/', (page) => ['upcoming', 'past'].map((type) => page.getByTestId(`fights_list_${type}`)), {
      tab: 'tab_bar_events',
      viewport: { width: 1180, height: 820 },
    }),
    device('Home', '/', (page) => ['home_live', 'home_major'].map((id) => page.getByTestId(id))),
  ];

  const open = (time: number) => Promise.all(devices.map((one) => one.open(time)));
  const moveTo = async (time: number) => {
    await services.control('clock', { now: time });
    const move = async (page: Page) => page.clock.fastForward(time - (await page.evaluate(() => Date.now())));
    await Promise.all(kept.map(move));
  };
  const look = async (pages: Page[]) =>
    Object.fromEntries(
      await Promise.all(
        devices.map(async ({ name, parts }, index) => [name, await Promise.all(parts(pages[index]!).map(read))]),
      ),
    );
  /** Everything is as on devices that are switched on now. */
  const compare = async (time: number) => {
    const fresh = await open(time);
    await expect(async () => expect(await look(kept)).toEqual(await look(fresh))).toPass({ timeout: 20_000 });
    await Promise.all(fresh.map((page) => page.context().close()));
  };

  await services.control('clock', { now: start - HOUR });
  const kept = await open(start - HOUR);
  const [page, list, home] = kept as [Page, Page, Page];
  await compare(start - HOUR);

  await moveTo(start - 2 * SECOND);
  await expect(page.getByTestId('fight_live_indicator')).toBeVisible();
  await expect(home.getByTestId('home_live')).toContainText(event.title);
  await moveTo(start + MINUTE);
  await compare(start + MINUTE);

  await moveTo(finish - 2 * SECOND);
  await expect(page.getByTestId('fight_live_indicator')).toHaveCount(0);
  await moveTo(finish + MINUTE);
  await compare(finish + MINUTE);
  await expect(list.getByTestId('fights_list_past')).toContainText(event.title);

  await moveTo(finish + 9 * HOUR);
  await compare(finish + 9 * HOUR);
});
