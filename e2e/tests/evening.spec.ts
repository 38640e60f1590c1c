import type { BrowserContextOptions, Locator, Page } from '@playwright/test';
import { moveClocks } from '../clocks';
import { ask, isFight, type EventItem, type WholeEvent } from '../content';
import { expect, test, type Services } from '../services';

test.use({ hadAds: false });

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** So many texts of a list are there on every device; how far it is drawn below them is chance. */
const LISTED = 20;

type Evening = EventItem & {
  start: number;
  finish: number;
  /** Sets the clocks of the services and of devices. */
  moveTo(time: number, ...devices: Page[]): Promise<void>;
};

/** The next great event with a card of its own that is more than an hour away. It is an hour before it now. */
async function beginEvening(services: Services): Promise<Evening> {
  const moveTo = (time: number, ...devices: Page[]) => moveClocks(services, time, ...devices);
  for (const event of await ask<EventItem[]>(services, 'mobile/events?upcoming=1&featured=1')) {
    const { card } = await ask<WholeEvent>(services, `mobile/events/${event.id}`);
    const start = Date.parse(event.start_at);
    if (!card || !isFight(event) || start < Date.now() + HOUR) continue;
    await moveTo(start - HOUR);
    return { ...event, start, finish: Date.parse(event.finish_at), moveTo };
  }
  throw new Error('No event to come');
}

async function openAt(time: number, page: Page, address: string, options = ''): Promise<Page> {
  await page.clock.install({ time });
  await page.goto(`${address}?as=mia&ads=none&frame=off${options}`);
  return page;
}

/** What a part says from top to bottom, also behind another tab; without what tells an age. */
const read = (part: Locator): Promise<string[]> =>
  part.evaluateAll(([root]) =>
    [...(root?.querySelectorAll('*') ?? [])]
      .filter(({ childNodes }) => [...childNodes].some(({ nodeType }) => nodeType === Node.TEXT_NODE))
      .map((element) => ({ text: element.textContent ?? '', place: element.getBoundingClientRect() }))
      .filter(({ text }) => !/\bago\b/i.test(text))
      .sort((a, b) => a.place.top - b.place.top || a.place.left - b.place.left)
      .map(({ text }) => text),
  );

test('an evening goes on, on every screen that was left open', async ({ browser, services }) => {
  test.setTimeout(600_000);
  const { id, title, start, finish, moveTo } = await beginEvening(services);
  const turnOn = async (time: number, address: string, options?: BrowserContextOptions) => {
    const page = await (await browser.newContext(options)).newPage();
    return openAt(time, page, address, options && '&device=tablet');
  };
  const open = async (time: number) => {
    const [event, list, home] = await Promise.all([
      turnOn(time, `/events/${id}`),
      turnOn(time, '/', { viewport: { width: 1180, height: 820 } }),
      turnOn(time, '/'),
    ]);
    await list.getByTestId('tab_bar_events').click();
    return { event, list, home };
  };
  type Devices = Awaited<ReturnType<typeof open>>;
  const look = async ({ event, list, home }: Devices, sections: string[]) =>
    Promise.all([
      ...['fight_screen', 'fight_buttons', 'fight_event_live_chat'].map((part) => read(event.getByTestId(part))),
      ...['fights_list_upcoming', 'fights_list_past'].map(async (part) =>
        (await read(list.getByTestId(part))).slice(0, LISTED),
      ),
      ...sections.map((part) => read(home.getByTestId(part))),
    ]);

  const kept = await open(start - HOUR);
  const { event, list, home } = kept;
  const devices = Object.values(kept);
  /** Everything is as on devices that are switched on now. */
  const compareAt = async (time: number, sections = ['home_live', 'home_major']) => {
    await moveTo(time, ...devices);
    const fresh = await open(time);
    const compare = async () => expect(await look(kept, sections)).toEqual(await look(fresh, sections));
    await expect(compare).toPass({ timeout: 120_000 });
    await Promise.all(Object.values(fresh).map((page) => page.context().close()));
  };
  await expect(event.getByTestId('fight_buttons')).toBeVisible();
  await expect(list.getByTestId('fights_list_upcoming')).toContainText(title);
  await expect(home.getByTestId('home_major')).toContainText(title);

  await moveTo(start - SECOND, ...devices);
  await expect(event.getByTestId('fight_live_indicator')).toBeVisible();
  await expect(home.getByTestId('home_live')).toContainText(title);
  await compareAt(start + MINUTE);

  await moveTo(finish - SECOND, ...devices);
  await expect(event.getByTestId('fight_live_indicator')).toHaveCount(0);
  await compareAt(finish + MINUTE);
  await expect(list.getByTestId('fights_list_past')).toContainText(title);

  await compareAt(finish + 9 * HOUR, ['home_live', 'home_major', 'home_stories', 'home_news']);
});

test('what is over leaves Home while the services are busy, and stands under the past events once they answer', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  const { title, start, finish, moveTo } = await beginEvening(services);
  await openAt(start - HOUR, page, '/');
  await page.getByTestId('tab_bar_events').click();
  const past = page.getByTestId('fights_list_past');
  await expect(past).toContainText('vs.');
  await page.getByTestId('tab_bar_home').click();
  const major = page.getByTestId('home_major');
  await expect(major).toContainText(title);

  await page.route('**/api/v2/**', (route) => route.fulfill({ status: 503 }));
  await moveTo(finish + MINUTE, page);
  await expect(major).not.toContainText(title);
  await page.clock.fastForward(MINUTE);
  await page.unrouteAll();
  await page.clock.fastForward(MINUTE);
  await expect(past).toContainText(title);
});

test('results that were left open tell in the end who won', async ({ page, services, expectFailedRequests }) => {
  expectFailedRequests();
  const { id, title, start, finish, moveTo } = await beginEvening(services);
  await openAt(start - HOUR, page, `/events/${id}`);
  await expect(page.getByTestId('fight_buttons')).toBeVisible();
  await moveTo(start + 3 * HOUR, page);
  await page.getByTestId('fight_see_results').click();
  const results = page.getByTestId('event_results');
  await expect(results).toContainText('beats');
  const boxers = title.split(':')[0]!.split(' vs. ').join('|');
  const outcome = results.getByText(new RegExp(`(${boxers}) (beats|and)`));
  await expect(outcome).toHaveCount(0);
  await moveTo(finish + MINUTE, page);
  await expect(outcome).toBeVisible();
});

test('who writes in the room of an event sees it chosen when the event ends', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  const { title, finish, moveTo } = await beginEvening(services);
  await moveTo(finish - MINUTE);
  await openAt(finish - MINUTE, page, '/');
  await page.getByTestId('tab_bar_chat').click();
  const chat = page.getByTestId('chat_screen');
  const room = chat.getByRole('button', { name: title });
  await room.click();
  await chat.getByRole('textbox').fill('What a fight');
  await moveTo(finish + MINUTE, page);
  await expect(chat.getByRole('button', { name: title })).toBeInViewport({ ratio: 1 });
  await expect(chat.getByRole('textbox')).toHaveValue('What a fight');
});

test('a fight comes to who rests at the top of Home, and moves nobody who has scrolled on', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  const { id, title, start, moveTo } = await beginEvening(services);
  type Answer = { data: EventItem[] };
  // Nothing is live before, and no other event is great.
  await page.route(/events\?upcoming=1&offset=0&limit=(20|12)/, async (route) => {
    const answer = (await (await route.fetch()).json()) as Answer;
    await route.fulfill({ json: { ...answer, data: answer.data.filter((event) => event.id === id) } });
  });
  await openAt(start - HOUR, page, '/');
  const live = page.getByTestId('home_live');
  const major = page.getByTestId('home_major');
  await expect(page.getByTestId('home_places')).toBeVisible();
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 250);
  await expect.poll(async () => (await major.boundingBox())!.y).toBeLessThan(200);
  const place = await major.boundingBox();
  await moveTo(start + MINUTE, page);
  await expect(major.getByTestId('event_chat')).toBeVisible();
  expect(await major.boundingBox()).toEqual(place);

  await page.mouse.wheel(0, -250);
  await expect(live).toContainText(title);
  // Who reads them keeps the great events until Home is opened again.
  await expect(major).toContainText(title);
  await page.getByTestId('tab_bar_news').click();
  await page.getByTestId('tab_bar_home').click();
  await expect(live).toBeVisible();
  await expect(major).toHaveCount(0);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});
