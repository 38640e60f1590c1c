import type { Page } from '@playwright/test';
import { ask, eventsOf, hasBegun, type EventItem } from '../content';
import { expect, test, type Services } from '../services';

declare const corvaneDevice: { openLink(link: string): void };

const list = (page: Page, type = 'upcoming') => page.getByTestId(`fights_list_${type}`);
const cards = (page: Page, type?: string) => list(page, type).getByTestId(/event_card$/);

/** Titles from top to bottom, whatever the order in which the list keeps its rows. */
const shownTitles = (page: Page, type?: string) =>
  cards(page, type).evaluateAll((all) =>
    all
      .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
      .map((card) => card.firstElementChild?.textContent),
  );

async function openEvents(page: Page, query = '') {
  await page.goto(`/${query}`);
  await page.getByTestId('tab_bar_events').click();
  await expect(cards(page).first()).toBeVisible();
}

/** Titles as the service sends them. */
async function titles(services: Services, query: string): Promise<string[]> {
  return (await ask<EventItem[]>(services, `mobile/events?lang=en&${query}`)).map(({ title }) => title);
}

/** Turns the wheel over the list as far as `distance`. */
async function scroll(page: Page, distance: number) {
  await page.mouse.move(195, 600);
  const step = 100 * Math.sign(distance);
  for (let done = 0; done !== distance; done += step) {
    await page.mouse.wheel(0, step);
    await page.waitForTimeout(16);
  }
}

async function filterToNetwork(page: Page, name: string) {
  await page.getByTestId('search_filter').last().click();
  await page.getByTestId('filters_deselect_all').click();
  await page.getByTestId(`filters_networks_toggle ${name}`).click();
  await page.getByTestId('filters_reset').click();
}

test('finds an event by its name', async ({ page, services }) => {
  const title = (await titles(services, 'upcoming=1'))[6] ?? '';
  await openEvents(page);
  await page.getByTestId('search_input').fill(title.toUpperCase());
  const found = cards(page, 'upcoming_search');
  await expect(found).toHaveCount((await titles(services, `upcoming=1&name=${encodeURIComponent(title)}`)).length);
  await found.first().click();
  await expect(page).toHaveURL(/\/events\//);
  await page.getByTestId('back_button').first().click();

  await page.getByTestId('search_input').fill('nobody of that name');
  await expect(page.getByTestId('fights_search_list_not_find')).toBeVisible();
  await page.getByTestId('search_clear').click();
  // At once, not only with the next answer.
  expect(await page.getByTestId('fights_search_list_not_find').count()).toBe(0);
  await page.getByTestId('search_cancel').click();
  await expect(page.getByTestId('fights_search_list_not_find')).toHaveCount(0);
  await expect(cards(page).first()).toBeInViewport();
});

test('keeps the filter and the place while an event is open', async ({ page, services }) => {
  await openEvents(page);
  await filterToNetwork(page, 'Northlamp');
  const expected = await titles(services, 'upcoming=1&networks=3');
  await expect.poll(async () => (await shownTitles(page)).slice(0, 5)).toEqual(expected.slice(0, 5));

  await scroll(page, 900);
  const card = cards(page).filter({ has: page.getByText(expected[9] ?? '', { exact: true }) });
  // A click would move one at the edge.
  await card.scrollIntoViewIfNeeded();
  const place = await card.boundingBox();
  await card.click();
  await expect(page).toHaveURL(/\/events\//);
  await page.getByTestId('back_button').first().click();
  // The event's screen stays until it has slid away.
  await expect(page.getByTestId('fight_screen')).toHaveCount(0);
  await expect(card).toBeInViewport();
  expect(await card.boundingBox()).toEqual(place);
  expect(expected).toEqual(expect.arrayContaining(await shownTitles(page)));
});

test('a date filter asks for no more pages than its dates need', async ({ page }) => {
  await openEvents(page);
  const asked: string[] = [];
  // The past events load on their own.
  page.on('request', (request) => {
    const offset = /\/events\?upcoming=1&offset=(\d+)/.exec(request.url())?.[1];
    if (offset) asked.push(offset);
  });
  await page.evaluate(() => corvaneDevice.openLink('/events-filter'));
  await page.getByTestId(/^filters_dates_item Tomorrow/).click();
  await page.getByTestId('filters_reset').click();
  await expect(list(page).getByText('This is all we have at this moment')).toBeVisible();
  expect(asked).toEqual([]);
});

test('the other list begins without the filter', async ({ page, services }) => {
  await openEvents(page);
  await filterToNetwork(page, 'Northlamp');
  await expect(page.getByTestId('search_filter')).toHaveCount(2);

  const first = async (type: string) => (await shownTitles(page, type))[0];
  await page.getByTestId('switch_titles_Past').click();
  await expect(cards(page, 'past').first()).toBeInViewport();
  const [latest] = await titles(services, 'past=1');
  await expect.poll(() => first('past')).toBe(latest);
  await expect(page.getByTestId('search_filter')).toHaveCount(1);

  await page.getByTestId('switch_titles_Upcoming').click();
  const [next] = await titles(services, 'upcoming=1');
  await expect.poll(() => first('upcoming')).toBe(next);
});

test('a refresh shows what changed in an event', async ({ page, services }) => {
  await openEvents(page);
  const [, event] = await eventsOf(services, 'upcoming');
  await services.control('content', { events: [{ id: event!.id, title: 'A new opponent' }] });
  await scroll(page, -1000);
  await expect(page.getByRole('button', { name: /^A new opponent/ })).toBeVisible();
});

for (const [asking, ask] of [
  ['filter', (page: Page) => page.getByTestId('search_filter').last().click()],
  ['refresh', (page: Page) => scroll(page, -1000)],
] as const) {
  test(`networks that the start couldn’t load come with the next ${asking}`, async ({
    page,
    services,
    expectFailedRequests,
  }) => {
    expectFailedRequests();
    const next = (await eventsOf(services, 'upcoming')).find((event) => !hasBegun(event))!;
    await services.control('content', { events: [{ id: next.id, main_network_id: 3 }] });
    await page.route(/\/api\/networks\?/, (route) => route.abort());
    await openEvents(page);
    const name = page.getByText(/^Northlamp/).filter({ visible: true });
    await expect(name).toHaveCount(0);
    await page.unrouteAll();
    await ask(page);
    await expect(name.first()).toBeVisible();
  });
}

test('a card opens wherever it is pressed, but for its buttons', async ({ page }) => {
  await openEvents(page);
  const card = cards(page).nth(2);
  const box = (await card.boundingBox())!;
  const picture = () => page.touchscreen.tap(box.x - 50, box.y);
  for (const open of [picture, () => card.tap(), () => card.press('Enter')]) {
    await open();
    await expect(page).toHaveURL(/\/events\//);
    await page.getByTestId('back_button').first().click();
    await expect(page.getByTestId('fight_screen')).toHaveCount(0);
  }

  const bell = list(page).getByTestId('event_reminder').nth(2);
  const cancel = page.getByRole('button', { name: 'Cancel' });
  for (const press of [() => bell.tap(), () => bell.press('Enter')]) {
    await press();
    await cancel.click();
    await expect(cancel).toHaveCount(0);
  }
  await expect(page).not.toHaveURL(/\/events\//);
  await expect(page.locator('button button')).toHaveCount(0);
});

test('a tablet that is turned keeps the place', async ({ page }) => {
  await page.setViewportSize({ width: 820, height: 1180 });
  await openEvents(page, '?device=tablet&frame=off');
  // The ad above it is as wide as the screen, and higher the wider it is. Turned, the tablet gets another one.
  const getHeader = async () => {
    const titles = await page.getByTestId('fights_switch_titles').filter({ visible: true }).boundingBox();
    const ad = await page.getByTestId(/^banner_schedule_/).boundingBox();
    return Math.round(titles!.y - ad!.height);
  };
  const shown = await getHeader();
  await scroll(page, 2000);
  const hidden = await getHeader();
  const ad = await page.getByTestId(/^banner_schedule_/).boundingBox();
  const reading = await cards(page).evaluateAll((all, top) => {
    const isRead = (card: Element) => card.getBoundingClientRect().top >= top;
    const [first] = all.filter(isRead).sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top);
    return first?.firstElementChild?.textContent ?? '';
  }, ad!.y + ad!.height);
  const title = page.getByText(reading, { exact: true });
  await page.setViewportSize({ width: 1180, height: 820 });
  await expect(list(page).getByTestId('event_block').filter({ has: title })).toBeInViewport();
  await expect.poll(getHeader).toBe(hidden);
  await page.setViewportSize({ width: 820, height: 1180 });
  await expect(cards(page).filter({ has: title })).toBeInViewport();

  await scroll(page, -2500);
  await page.setViewportSize({ width: 1180, height: 820 });
  await expect(list(page).getByTestId('event_block').first()).toBeInViewport();
  await expect.poll(getHeader).toBe(shown);
});
