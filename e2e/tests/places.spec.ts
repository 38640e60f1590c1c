/*
 * Checks the map of bars against the cards below it, mostly by arithmetic: the map publishes its
 * region as JSON in `data-region`, and the helpers turn that region and a place's coordinates into
 * positions in the window. The tests steer permission, position and links through the global
 * `corvaneDevice`, which exists only in the page and is therefore reached through `page.evaluate`.
 * Most of them begin in `openEvent`, which hands back the button that leads to the map. Since the
 * map moves gradually, positions are polled until they fit.
 */
import type { Locator, Page } from '@playwright/test';
import { slideFinger } from '../finger';
import { expect, test, type Services } from '../services';

type Region = { latitude: number; longitude: number; latitudeDelta: number; longitudeDelta: number };
type Place = { name: string; lat: string; lng: string };
type Device = {
  setPermission(subject: 'location', status: 'granted' | 'denied'): void;
  setPosition(position: object | 'searching' | 'unavailable'): void;
  openLink(link: string): void;
  outside(): { value: unknown }[];
};
declare const corvaneDevice: Device;

/**
 * Tests that open with `permissions=granted` and set no position expect the map around this point
 * as well.
 */
const USER = { latitude: 30.2672, longitude: -97.7431 };

/**
 * The type is only asserted, not checked: an answer of another shape shows up later, where its
 * fields are used.
 */
async function get<T>(services: Services, path: string): Promise<T[]> {
  const response = await fetch(`${services.url}/live/api${path}`);
  return ((await response.json()) as { data: T[] }).data;
}

/** Opens the event that the most networks and so the most bars show, on a device that is somewhere. */
async function openEvent(
  page: Page,
  services: Services,
  position: Parameters<Device['setPosition']>[0],
  address = '/',
) {
  type Shown = { id: number; networks: { total_count: number } };
  const events = await get<Shown>(services, '/v2/mobile/events?lang=en&upcoming=1');
  // On a tie the earlier event stays, because only a greater count replaces it. An empty list
  // makes `reduce` throw, so at least one upcoming event is needed.
  const { id } = events.reduce((most, event) =>
    event.networks.total_count > most.networks.total_count ? event : most,
  );
  await page.goto(address);
  // The tab bar shows that the app is up before the device is touched.
  await page.getByTestId('tab_bar_home').waitFor();
  await page.evaluate((where) => {
    // Permission and position are set before the link opens, so the event's screen finds both in
    // place.
    corvaneDevice.setPermission('location', 'granted');
    corvaneDevice.setPosition(where);
  }, position);
  await page.evaluate((event) => corvaneDevice.openLink(`/events/${event}`), id);
  return page.getByTestId('fight_location');
}

/** The map of the screen in front, not the one on Home. */
const mapOf = (page: Page) => page.locator('[data-region]:not([data-testid="home_map"] *)');

/**
 * Without the attribute the region is empty and the sums below give NaN, which equals no expected
 * number, so a poll just tries again.
 */
const regionOf = async (page: Page): Promise<Region> =>
  JSON.parse((await mapOf(page).getAttribute('data-region')) ?? '{}') as Region;

/** Where a place stands in the map's window: 0.25 is a quarter from the top. */
async function heightOf(page: Page, { latitude }: { latitude: number }): Promise<number> {
  const region = await regionOf(page);
  // With the region's centre at 30, a delta of 0.4 and a place at 30.1, this is -0.1 / 0.4 + 0.5 =
  // 0.25. Rounding to two decimals lets the tests compare with `toBe`.
  return +((region.latitude - latitude) / region.latitudeDelta + 0.5).toFixed(2);
}

/** Presses the pin in front of all others. */
async function pressPin(page: Page, places: Place[]): Promise<string> {
  const region = await regionOf(page);
  const box = (await mapOf(page).boundingBox())!;
  // The region's centre falls on the middle of the box, hence the 0.5. Latitude grows upwards and
  // y downwards, so the two subtractions run in opposite directions. On a box 390 wide, a pin a
  // quarter of the delta east of the centre lies 0.75 * 390 = 292.5 from its left edge.
  const pins = places.map(({ name, lat, lng }) => ({
    name,
    x: box.x + ((Number(lng) - region.longitude) / region.longitudeDelta + 0.5) * box.width,
    y: box.y + ((region.latitude - Number(lat)) / region.latitudeDelta + 0.5) * box.height,
  }));
  // Leaves out pins near the edges of the window or beyond them. If none remains, the `reduce`
  // below throws.
  const seen = pins.filter(({ x, y }) => x > 30 && x < 340 && y > 200 && y < 480);
  // Of overlapping pins the one lowest on the screen counts as the front one. The click goes 20
  // pixels above its coordinate, to hit the pin's body and not the point it marks.
  const front = seen.reduce((first, pin) => (pin.y > first.y ? pin : first));
  await page.mouse.click(front.x, front.y - 20);
  return front.name;
}

/**
 * The active card is known only by this colour in an inline style. If the colour changes, this
 * locator finds nothing, and every test that follows the active card fails.
 */
const activeCard = (page: Page) =>
  page.getByTestId('bar_card').filter({ has: page.locator('[style*="rgb(223, 79, 60)"]') });

/**
 * A negative `by` drags to the left: -80 goes from 200 over 160 to 120. The small steps make it a
 * drag with many move events and not one jump.
 */
async function dragMap(page: Page, by: number) {
  await page.mouse.move(200, 300);
  await page.mouse.down();
  await page.mouse.move(200 + by / 2, 300, { steps: 4 });
  await page.mouse.move(200 + by, 300, { steps: 4 });
  await page.mouse.up();
}

test('leads from an event to a bar that shows it; the map and the cards follow each other', async ({
  page,
  services,
}) => {
  const places = await get<Place>(services, '/v2/places?limit=1000');
  const bars = await openEvent(page, services, USER);
  await expect(bars).toContainText(/\d+ in your area/);
  await bars.click();

  // The town lies above the cards.
  await expect.poll(() => heightOf(page, USER)).toBe(0.25);
  const { latitudeDelta } = await regionOf(page);
  expect(latitudeDelta).toBeLessThan(0.5);

  // A card in the middle moves the map; that leaves the cards as they are.
  const cards = page.getByTestId('bars_card');
  const names = () => page.getByTestId('bar_card').evaluateAll((all) => all.map((card) => card.ariaLabel));
  // Which node inside the row scrolls is left open, so all of them are set back to the start.
  await cards.evaluate((row) => [row, ...row.querySelectorAll('*')].forEach((node) => (node.scrollLeft = 0)));
  const nearest = page.getByTestId('bar_card').first();
  // The row draws its first cards once it is there.
  await expect(nearest).toBeInViewport({ ratio: 0.9 });
  const name = await nearest.getAttribute('aria-label');
  const { lat } = places.find((place) => place.name === name)!;
  await expect.poll(() => heightOf(page, { latitude: Number(lat) })).toBe(0.25);
  await expect(activeCard(page)).toHaveAttribute('aria-label', name!);
  // The names are kept to tell two kinds of movement apart: the location button moves the map and
  // must leave the cards alone, while a drag must replace them.
  const before = await names();
  await page.getByTestId('map_my_location').click();
  await expect.poll(() => heightOf(page, USER)).toBe(0.25);
  expect(await names()).toEqual(before);

  // A hand on the map chooses new ones.
  await dragMap(page, -80);
  await expect.poll(names).not.toEqual(before);

  // Where there is no place there are no cards, until the map is back at the user.
  await expect(async () => {
    // Each try drags further in the same direction. The short timeout gives up on a stretch that
    // still has places, so that the next drag can follow.
    await dragMap(page, -130);
    await expect.poll(names, { timeout: 2500 }).toEqual([]);
  }).toPass();
  await page.getByTestId('map_my_location').click();
  await expect(nearest).toHaveAttribute('aria-label', name!);

  await page.getByTestId('bar_card').first().getByRole('button').first().click();
  await expect(page.getByTestId('map_bar_title')).toBeVisible();
  await expect(page.getByTestId('map_bar_warning')).toContainText(/this (bar|fight)/i);
  await page.getByTestId('map_bar_buttons_directions').click();
  // Until something has been opened outside, the value reads "undefined", which doesn't contain
  // the path, and the poll goes on.
  await expect.poll(() => page.evaluate(() => String(corvaneDevice.outside().at(-1)?.value))).toContain('/maps/dir/');
});

test('opens without a position and flies there once it is known', async ({ page, services }) => {
  const bars = await openEvent(page, services, 'searching');
  await bars.click();
  // All places, for nobody knows yet which are near.
  await expect(page.getByTestId('bar_card').first()).toBeVisible();
  // Over 50 degrees of longitude is far wider than a town, so the map can't have settled around a
  // position yet.
  expect((await regionOf(page)).longitudeDelta).toBeGreaterThan(50);
  await page.evaluate((where) => corvaneDevice.setPosition(where), USER);
  await expect.poll(() => heightOf(page, USER)).toBe(0.25);

  const places = await get<Place>(services, '/v2/places?limit=1000');
  const name = await pressPin(page, places);
  const { lat } = places.find((place) => place.name === name)!;
  await expect.poll(() => heightOf(page, { latitude: Number(lat) })).toBe(0.25);
  await expect(activeCard(page)).toHaveAttribute('aria-label', name);

  await page.getByTestId('map_bars_title').getByRole('button').first().click();
  await expect(bars).toContainText(/\d+ in your area/);
});

test('shows the continent, and asks bar owners to join, where no place is near', async ({ page, services }) => {
  const bars = await openEvent(page, services, 'searching');
  await bars.click();
  await mapOf(page).waitFor();
  await page.evaluate(() => corvaneDevice.setPosition({ latitude: -48, longitude: -123 }));
  // At zoom 4 the whole world is 256 * 16 = 4096 pixels wide. A window of 390 pixels shows 390 /
  // 4096 of 360 degrees, about 34.277.
  await expect.poll(async () => (await regionOf(page)).longitudeDelta).toBeCloseTo((390 / (256 * 2 ** 4)) * 360, 3);
  await page.getByTestId('map_bars_title').getByRole('button').first().click();
  await bars.click();
  await expect(page.getByTestId('spread_the_word_qr').locator('svg').first()).toBeVisible();
});

test('asks for the location once, and does without it', async ({ page, services }) => {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const bars = await openEvent(page, services, USER);
  await expect(bars).toContainText('in your area');
  await page.evaluate(() => corvaneDevice.setPermission('location', 'denied'));
  await bars.click();
  // The locator and its map both ask.
  await press("Don't allow");
  await press('Next time');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await expect(mapOf(page)).toBeVisible();

  const [event] = await get<{ id: number }>(services, '/v2/mobile/events?lang=en&upcoming=1');
  await page.evaluate((id) => corvaneDevice.openLink(`/events/${id}`), event!.id);
  // The first event's screen can still be in the page under this one, so `last()` picks the button
  // of the screen opened last.
  await expect(bars.last()).toContainText('Enable location');
  await bars.last().click();
  await press('Next time');
  await page.evaluate(() => {
    corvaneDevice.setPermission('location', 'granted');
    // Permission alone isn't enough: with no position to be had, the button has to offer the same
    // as before.
    corvaneDevice.setPosition('unavailable');
  });
  await bars.last().click();
  await expect(bars.last()).toContainText('Enable location');

  // A link may name a type of place, and nothing else.
  await page.evaluate(() => corvaneDevice.openLink('/map?placeType=pub'));
  await expect(mapOf(page)).toBeVisible();
});

test('a finger slides from card to card, and the map follows; other places begin at the nearest', async ({ page }) => {
  await page.goto('/?permissions=granted');
  await page.getByTestId('tab_bar_menu').click();
  await page.getByTestId('menu_bars').click();
  await expect.poll(() => heightOf(page, USER)).toBe(0.25);
  // 133 is half a card's width, so this is the x of its centre. A card that isn't drawn gives NaN,
  // which keeps the poll going.
  const middle = async (card: Locator) => ((await card.boundingBox())?.x ?? NaN) + 133;
  const slide = async () => {
    // `activeCard` is looked up anew at each use: here it is the card before the slide, in the
    // last check the one that took its place.
    const { y } = (await activeCard(page).boundingBox())!;
    const before = await activeCard(page).getAttribute('aria-label');
    await slideFinger(page, { x: 60, y: y + 100 }, { x: 300, y: y + 100 });
    await expect(activeCard(page)).not.toHaveAttribute('aria-label', before!);
    await expect.poll(() => middle(activeCard(page))).toBeCloseTo(390 / 2, 0);
  };
  await slide();
  await slide();

  // Read after the slides have moved the map. Choosing another type of place has to bring its
  // first card to the middle without moving the map's centre again.
  const { latitude, longitude } = await regionOf(page);
  const filter = page.getByTestId('map_place_type_tabs').filter({ visible: true });
  await filter.getByRole('button', { name: 'Stores' }).click();
  await expect.poll(() => middle(page.getByTestId('bar_card').first())).toBeCloseTo(390 / 2, 0);
  expect(await regionOf(page)).toMatchObject({ latitude, longitude });
});

test('opens around the user from the menu; on a tablet every place can come to the middle', async ({ page }) => {
  await page.setViewportSize({ width: 1112, height: 834 });
  await page.goto('/?device=tablet&frame=off&permissions=granted');
  await page.getByTestId('tab_bar_menu').click();
  // Nothing has asked for the places before.
  await page.getByTestId('menu_bars').click();
  await expect.poll(() => heightOf(page, USER)).toBe(0.25);
  // The browser cuts 1e6 down to the furthest scroll position, so the two rounds test the last
  // card and then the first.
  for (const end of [1e6, 0]) {
    await page.getByTestId('bars_card').evaluate((row, left) => {
      for (const node of [row, ...row.querySelectorAll('*')]) node.scrollLeft = left;
    }, end);
    const last = end ? page.getByTestId('bar_card').last() : page.getByTestId('bar_card').first();
    // Has to hold before the box is read, since `boundingBox` throws when the locator matches
    // several cards.
    await expect(activeCard(page)).toHaveCount(1);
    // A centred card has its left edge at 556 - 133 = 423.
    await expect.poll(async () => (await activeCard(page).boundingBox())?.x).toBeCloseTo(1112 / 2 - 133, 0);
    expect(await activeCard(page).getAttribute('aria-label')).toBe(await last.getAttribute('aria-label'));
  }
});
