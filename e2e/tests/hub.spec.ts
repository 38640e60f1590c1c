/*
 * Walks through Home, the menu and the settings as a user would. The Home tests cover the order of
 * the sections, what is shown while the content service fails, and whether late sections push the
 * rest about. They steer the services through their control calls or by holding back and rewriting
 * the answer for the settings. The device is reached through an object on the page, which opens
 * links and lists what was handed to other apps.
 */
import type { Page } from '@playwright/test';
import { expect, openAs, test } from '../services';

type Device = {
  corvaneDevice: { openLink(link: string): void; outside(): Array<{ kind: string; value: unknown }> };
};

/**
 * The values come in the order in which the device noted them, without their kinds.
 */
const outside = (page: Page) =>
  page.evaluate(() => (globalThis as unknown as Device).corvaneDevice.outside().map(({ value }) => value));
const back = (page: Page) => page.keyboard.press('Escape');

/**
 * From top to bottom, as Home must show them; the test relies on this order.
 */
const SECTIONS = [
  'home_tv',
  'home_live',
  'home_major',
  'home_general_chat',
  'home_memorable',
  'home_poll',
  'home_stories',
  'home_news',
  'home_boxers',
  'home_products',
  'home_places',
];

test('Home has everything in its order, and leads on', async ({ page }) => {
  await openAs(page, 'mia', '/?permissions=granted');
  const home = page.getByTestId('home');
  await expect(home.getByTestId('home_places')).toBeVisible();
  // The tops are measured in the listed order, so they must already be sorted: 10, 300, 200 would
  // differ from its sorted copy and fail.
  const tops = await Promise.all(SECTIONS.map(async (id) => (await home.getByTestId(id).boundingBox())?.y ?? NaN));
  expect(tops).toEqual(tops.toSorted((a, b) => a - b));

  // Once the position is known, the nearest place comes first.
  await home.getByTestId('home_share_location').click();
  await expect(home.getByTestId('home_share_location')).toHaveCount(0);
  const miles = await home
    .getByTestId('home_places')
    .getByText(/^[\d.]+ mi$/)
    .allTextContents();
  // "0.4 mi" is read as 0.4. parseFloat takes a single argument, so the index that map passes
  // along does no harm.
  expect(miles.map(parseFloat)).toEqual(miles.map(parseFloat).toSorted((a, b) => a - b));
  await home.getByTestId('home_places').getByRole('button', { name: 'Gyms' }).click();
  await home.getByTestId('home_map').click();
  await expect(page.getByTestId('map_bars_title')).toBeVisible();
  // Home has a button of this name too, so the last one is taken for that of the map.
  await expect(page.getByRole('button', { name: 'Gyms' }).last()).toHaveAttribute('aria-selected', 'true');
  await back(page);

  const poll = home.getByTestId('home_poll');
  const question = await poll.getByTestId('quiz_title').first().textContent();
  await poll.getByRole('radio').first().click();
  await poll.getByTestId('home_poll_next').click();
  // An answer and a press on next must bring another question than the one remembered above.
  await expect(poll.getByTestId('quiz_title').first()).not.toHaveText(question!);

  const boxer = home.getByTestId('home_boxer').first();
  const name = await boxer.getAttribute('aria-label');
  await boxer.click();
  await expect(page.getByTestId('boxer_profile')).toHaveAttribute('aria-label', name!);
  await back(page);
  await home.getByTestId('home_stories').getByTestId('section_more').click();
  await expect(page.getByTestId('tab_bar_news')).toHaveAttribute('aria-selected', 'true');
});

test('Home waits for no service for long, and keeps what it knew', async ({ page, services, expectFailedRequests }) => {
  expectFailedRequests();
  // Nothing has been kept on this first visit, so the sections that live on this content must be
  // absent rather than empty, while the chat still comes.
  await services.control('content', { fail: 'status:500' });
  await page.goto('/');
  const home = page.getByTestId('home');
  await expect(home.getByTestId('home_general_chat')).toBeVisible();
  for (const id of ['home_live', 'home_major']) await expect(home.getByTestId(id)).toHaveCount(0);

  await services.control('content', { fail: null });
  await page.getByTestId('refresh_control').first().press('Enter');
  const expectSections = async () => {
    for (const id of ['home_live', 'home_stories', 'home_boxers', 'home_places']) {
      await expect(home.getByTestId(id)).toBeVisible();
    }
  };
  await expectSections();
  // What has just been refreshed is kept once it is there.
  await page.waitForLoadState('networkidle');

  // Now the service cannot be reached at all. What the sections show after the reload can come
  // only from what was kept.
  await services.control('content', { fail: 'network' });
  await page.reload();
  await expectSections();
});

test('a section that comes late moves nothing that somebody reads', async ({ page }) => {
  let answer = () => {};
  // The promise runs its function at once, so `answer` is the real resolver before the route below
  // can be asked. Until it is called, every request for the settings hangs.
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/v2/settings*', async (route) => {
    await isAnswered;
    await route.continue();
  });
  await page.goto('/');
  const home = page.getByTestId('home');
  const chat = home.getByTestId('home_general_chat');
  await expect(home.getByTestId('home_places')).toBeVisible();
  const place = await chat.boundingBox();
  answer();
  // Attached is enough here: the videos are in the document, but their section must not yet push
  // the chat down.
  await expect(home.getByTestId('home_video').first()).toBeAttached();
  expect(await chat.boundingBox()).toEqual(place);

  // Once its place is out of sight it comes, and still nothing moves.
  const poll = home.getByTestId('home_poll');
  await poll.scrollIntoViewIfNeeded();
  // Measured after scrolling, for this is now the reader's place. The section that then appears
  // stands above it and must not shift it; being visible does not mean being within the viewport.
  const reading = await poll.boundingBox();
  await expect(home.getByTestId('home_tv')).toBeVisible();
  expect(await poll.boundingBox()).toEqual(reading);
});

test('live TV plays by itself only as long as the user lets it', async ({ page }) => {
  await page.route('**/v2/settings*', async (route) => {
    // The real answer is fetched and passed on with one field changed, so that the rest of Home
    // gets its usual settings.
    const answer = (await (await route.fetch()).json()) as { data: object };
    await route.fulfill({ json: { data: { ...answer.data, app_home_live_youtube_autoplay: true } } });
  });
  await page.goto('/');
  const player = page.getByTestId('home_tv').locator('iframe');
  await expect(player).toBeVisible();
  // Opening the settings over Home must take the player away, so that it does not play on unseen.
  await page.evaluate(() => (globalThis as unknown as Device).corvaneDevice.openLink('corvane://settings'));
  await expect(player).toHaveCount(0);
  await page.getByRole('button', { name: 'Additional' }).click();
  await page.getByTestId('home_live_autoplay_switch').click();
  await back(page);
  // Home is in front again with the video in view, and still no player may start, because the
  // switch was turned off in between.
  await expect(page.getByTestId('home_tv').getByTestId('home_video').first()).toBeInViewport();
  await expect(player).toHaveCount(0);
});

test('the menu leads out of the app and back, and signs out', async ({ page }) => {
  await openAs(page, 'nora', '/bottom-navigation/menu?permissions=granted');
  const menu = page.getByTestId('menu');
  // The order matters, for the list expected below has one entry for each row in the same
  // sequence, followed by what was shared.
  for (const row of ['menu_contact_support', 'menu_privacy_policy', 'menu_terms_of_use', 'menu_strovik_store']) {
    await menu.getByTestId(row).click();
    await page.getByRole('button', { name: 'Back to Corvane' }).click();
  }
  await menu.getByTestId('menu_share').click();
  await page.getByRole('button', { name: 'Messages' }).click();
  // The four rows hand over plain addresses, while sharing hands over an object with a message.
  // Its text starts with the app's name and ends with the store's link on a line of its own.
  expect(await outside(page)).toEqual([
    expect.stringMatching(/^mailto:.+@/),
    expect.stringMatching(/\/privacy-policy$/),
    expect.stringMatching(/\/terms-of-use$/),
    expect.stringMatching(/play\.google\.com.+strovik/),
    expect.objectContaining({
      message: expect.stringMatching(/^Corvane.*\nhttps:\/\/play\.google\.com.+id=app\.corvane$/),
    }),
  ]);

  await menu.getByTestId('menu_sign_out').click();
  await expect(menu.getByTestId('menu_sign_in')).toBeVisible();
  // A row that was there for the signed-in user must be gone, not just the button to sign out.
  await expect(menu.getByTestId('menu_contact_support')).toHaveCount(0);
  await menu.getByTestId('menu_sign_in').click();
  await expect(page.getByTestId('sign_in_google')).toBeVisible();
});

test('each setting survives a restart', async ({ page }) => {
  await page.goto('/settings?permissions=granted');
  const settings = page.getByTestId('settings');
  /** By its place, for the language changes. */
  const open = (tab: number) => settings.locator('[role=button][aria-selected]').nth(tab).click();
  const topic = settings.getByTestId('settings_notifications_weekly_upcoming').getByRole('switch');
  const autoplay = settings.getByTestId('home_live_autoplay_switch');
  await settings.getByTestId('notification_enable').getByRole('switch').click();
  // The test does not count on how the topic starts: it reads the state and expects the opposite,
  // both now and after the restart.
  const wasOn = await topic.getAttribute('aria-checked');
  const changed = wasOn === 'true' ? 'false' : 'true';
  await topic.click();
  await expect(topic).toHaveAttribute('aria-checked', changed);
  await open(1);
  await settings.getByTestId('settings_theme_green').click();
  await open(3);
  await autoplay.click();
  await open(2);
  await settings.getByTestId('settings_language_de').click();
  // Waits until the choice is shown before the page is reloaded.
  await expect(settings.getByTestId('settings_language_de')).toHaveAttribute('aria-selected', 'true');

  await page.reload();
  // No tab is opened first, since the topics stand on the one that the settings start with.
  await expect(topic).toHaveAttribute('aria-checked', changed);
  await open(1);
  await expect(settings.getByTestId('settings_theme_green')).toHaveAttribute('aria-selected', 'true');
  await open(2);
  await expect(settings.getByTestId('settings_language_de')).toHaveAttribute('aria-selected', 'true');
  await open(3);
  await expect(autoplay).toHaveAttribute('aria-checked', 'false');
});
