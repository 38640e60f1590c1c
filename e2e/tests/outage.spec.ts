/*
 * Runs one outage from start to recovery. The route handler reads the mutable pattern `broken` on
 * each request, so reassigning it moves the scenario on: first only pictures fail, then everything
 * the route covers, then nothing. The handler also counts refused requests for the chosen event,
 * which shows that the app goes on asking by itself.
 */
import type { Page } from '@playwright/test';
import { eventsOf } from '../content';
import { expect, test } from '../services';

const arePicturesThere = (page: Page) =>
  page.evaluate(() => {
    const seen = [...document.images].filter((image) => {
      const { top, bottom, left, right } = image.getBoundingClientRect();
      const isInWindow = bottom > 0 && top < innerHeight && right > 0 && left < innerWidth;
      return isInWindow && image.checkVisibility({ visibilityProperty: true });
    });
    // `every` is true for an empty list, so at least two pictures must be in view. A picture that
    // failed is `complete` too; only a width above zero proves that it loaded.
    return seen.length > 1 && seen.every(({ complete, naturalWidth }) => complete && naturalWidth > 0);
  });

test('what the services failed to bring comes by itself once they are back', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  const event = (await eventsOf(services, 'past'))[5]!;
  let broken = /\/media\//;
  let tries = 0;
  await page.route(/\/(services|api|media)\//, (route) => {
    const url = route.request().url();
    if (!broken.test(url)) return route.continue();
    if (url.includes(`/events/${event.id}?`)) tries += 1;
    return route.fulfill({ status: 500, json: { error: 'Out of order' } });
  });
  // Must come before the page loads, so that the app's timers run on the clock that `runFor`
  // moves.
  await page.clock.install();
  await page.goto('/');
  await page.getByTestId('tab_bar_boxers').click();
  await expect(page.getByTestId('boxer_item').first()).toBeVisible();

  broken = /./;
  await page.evaluate(`corvaneDevice.openLink('${services.url}/events/${event.id}')`);
  const problem = page.getByTestId('fight_absent');
  await expect(problem).toContainText('Check your connection');
  await expect(async () => {
    await page.clock.runFor(10_000);
    expect(tries).toBeGreaterThanOrEqual(5);
  }).toPass();

  // No address is empty, so this pattern matches none and every request goes through.
  broken = /^$/;
  // Who returns to the app doesn't wait for the next question.
  for (const state of ['background', 'active']) await page.evaluate(`corvaneDevice.setAppState('${state}')`);
  await expect(page.getByTestId('fight_buttons')).toBeVisible();
  await expect(problem).toHaveCount(0);
  await page.getByTestId('back_button').click();
  await expect.poll(() => arePicturesThere(page)).toBe(true);
});
