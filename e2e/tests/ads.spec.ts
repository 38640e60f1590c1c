/*
 * Checks the room that banners take in their slots, the full-page ads after a visit to the ticket
 * shop, and that a reader's place on the page holds when a banner appears. The device object in
 * the page decides what the next ad will be, and sending the app to the background and back
 * prompts a slot to take it. Results are mostly read as rounded heights and positions, polled
 * until the layout has settled.
 */
import type { Locator, Page } from '@playwright/test';
import { findEvent, hasBegun, liveFight } from '../content';
import { expect, openAs, test } from '../services';

/**
 * The argument of setAds is either a word such as none, shown or late, or a size such as 320x100.
 */
type Device = {
  setAds(play: string): void;
  setAppState(state: string): void;
  openLink(link: string): void;
  outside(): { value: unknown }[];
};
declare const corvaneDevice: Device;

const openLink = (page: Page, link: string) => page.evaluate((path) => corvaneDevice.openLink(path), link);
const openTab = (page: Page, tab: string) => page.getByTestId(`tab_bar_${tab}`).click();
/**
 * An element without a visible box counts as zero high. Rounding lets 49.6 pass as 50.
 */
const heightOf = async (slot: Locator) => Math.round((await slot.boundingBox())?.height ?? 0);

test('every placement holds what comes: no ad, the usual one, a higher one, one that is late, and none after it', async ({
  page,
  services,
}) => {
  const { id: event } = await liveFight(services);
  const post = await (await fetch(`${services.url}/live/api/v2/mobile/posts?lang=en&limit=1`)).json();
  // The order matters: the results are opened by a button on the event screen, which the entry
  // before has opened. News comes twice, once for the list and once for a single post.
  const places: [string, () => Promise<unknown>][] = [
    ['schedule', () => openTab(page, 'events')],
    ['boxers', () => openTab(page, 'boxers')],
    ['news', () => openTab(page, 'news')],
    ['live_chat', () => openTab(page, 'chat')],
    ['menu', () => openTab(page, 'menu')],
    ['scorecards', () => openLink(page, '/bottom-navigation/menu').then(() => page.getByText('My Scorecards').click())],
    ['bar_details', () => openLink(page, '/map')],
    ['event', () => openLink(page, `/events/${event}`)],
    ['event_results', () => page.getByTestId('fight_see_results').click()],
    ['news', () => openLink(page, `/posts/${(post as { data: { id: number }[] }).data[0]!.id}`)],
  ];
  const comeBack = () =>
    page.evaluate(() => {
      corvaneDevice.setAppState('background');
      corvaneDevice.setAppState('active');
    });
  await openAs(page, 'mia', '/?permissions=granted');
  await openTab(page, 'home');
  // The first ad of a device has its room before it comes.
  await openLink(page, `/events/${event}`);
  // Read once without polling, because the room must be there at once. The digit in the pattern
  // keeps banner_event_results out.
  expect(await heightOf(page.getByTestId(/^banner_event_\d/).last())).toBe(50);
  await page.keyboard.press('Escape');
  for (const [placement, open] of places) {
    await test.step(placement, async () => {
      // Set before the screen opens, so that its slot starts without an ad and shrinks to nothing.
      await page.evaluate(() => corvaneDevice.setAds('none'));
      await open();
      const slot = page.getByTestId(new RegExp(`^banner_${placement}_`)).last();
      await expect.poll(() => heightOf(slot)).toBe(0);

      const play = async (next: string, height: number) => {
        await page.evaluate((ads) => corvaneDevice.setAds(ads), next);
        await comeBack();
        await expect.poll(() => heightOf(slot)).toBe(height);
        await expect(slot.getByRole('link', { name: /^Ad: / }).last()).toBeVisible();
      };
      await play('shown', 50);
      // The slot can be higher than the ad: one of 100 takes 122 here.
      await play('320x100', 122);
      // The ad before stays until the late one comes, which is now.
      await play('late', 122);
      // There is no return from the background this time; the slot has to change from 122 to 50 on
      // its own.
      await page.evaluate(() => corvaneDevice.setAds('468x60'));
      await expect.poll(() => heightOf(slot)).toBe(50);
      // With no new ad the slot keeps the height of the last one, unlike at the start, where it
      // fell to 0.
      await play('none', 50);
    });
  }
});

test('those who come back from buying tickets see an ad; then it is the sponsor’s turn', async ({ page, services }) => {
  const { id: event } = await findEvent(services, 'upcoming', (one) => one.tickets_url && !hasBegun(one));
  const sponsor = {
    title: 'Ironbell',
    scriptSrc: `${services.url}/media/ads/sponsor.js`,
    scriptSrcHorizontal: `${services.url}/media/ads/sponsor_wide.js`,
    countries: 'US',
    showForViews: 1,
  };
  // The sponsor is stored as JSON text under the name of the occasion, and before the page loads,
  // so that the app starts with it.
  await services.control('config', { sponsorInterstitialAd: JSON.stringify({ get_tickets: sponsor }) });
  await page.goto(`/events/${event}`);
  const comeBack = async () => {
    await page.getByTestId('fight_get_tickets').click();
    await page.getByRole('button', { name: 'Back to Corvane' }).click();
  };
  // The order is part of the test: the first return brings the usual ad, the second the sponsor's
  // page.
  await comeBack();
  await expect(page.getByTestId('interstitial')).toBeVisible();
  await page.getByRole('button', { name: 'Close ad' }).click();
  await expect(page.getByTestId('interstitial')).toHaveCount(0);

  await comeBack();
  const shown = page.getByTestId('sponsor_page');
  // The sponsor's link lives in an iframe, which locators of the page itself don't enter.
  const offer = shown.frameLocator('iframe').getByRole('link');
  await offer.click();
  // The page stays; what it leads to opens outside.
  await page.getByRole('button', { name: 'Back to Corvane' }).click();
  // The values are picked out in the page, and only the latest is compared, whatever was opened
  // outside before.
  const outside = await page.evaluate(() => corvaneDevice.outside().map(({ value }) => value));
  expect(outside.at(-1)).toBe('https://ironbell.example/offer');
  await expect(offer).toBeVisible();

  // Only its button closes it.
  await page.keyboard.press('Escape');
  await expect(offer).toBeVisible();
  await shown.getByTestId('sponsor_close').click();
  await expect(shown).toHaveCount(0);
  await expect(page.getByTestId('fight_get_tickets')).toBeVisible();
});

for (const [name, below] of [
  ['the news', 'Polls'],
  ['a post', 'Comments'],
] as const) {
  test(`who reads ${name} isn’t moved by the ad that comes above`, async ({ page }) => {
    await openAs(page, 'nobody', '/?ads=none');
    await openTab(page, 'news');
    if (name === 'a post') await page.getByTestId('news_item_featured').first().click();
    const slot = page.getByTestId(/^banner_news_\d/).last();
    await expect.poll(() => heightOf(slot)).toBe(0);
    const line = page.getByText(below, { exact: true }).last();
    // Scrolls in steps of 200 until the line is in view. The short inner timeout and the zero
    // interval keep each failed step from costing the usual wait.
    await expect(async () => {
      await page.mouse.move(200, 500);
      await page.mouse.wheel(0, 200);
      await expect(line).toBeInViewport({ timeout: 200 });
    }).toPass({ intervals: [0] });
    const topOf = async () => Math.round((await line.boundingBox())!.y);
    let before = 0;
    // The left side is read before the assignment, so this compares the previous position with the
    // new one. Readings of 480, 455 and 455 end the wait at the third, with 455 kept as the
    // resting place.
    await expect.poll(async () => before === (before = await topOf())).toBe(true);
    await page.evaluate(() => {
      corvaneDevice.setAds('shown');
      corvaneDevice.setAppState('background');
      corvaneDevice.setAppState('active');
    });
    await expect.poll(() => heightOf(slot)).toBe(50);
    // The slot above has grown by 50, so without a matching scroll the line would now be 50 lower.
    expect(await topOf()).toBe(before);
  });
}
