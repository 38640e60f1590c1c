import { expect, test } from '../services';

test.describe('on a German phone', () => {
  test.use({ locale: 'de-DE' });

  test('all content is asked for in German from the first request on', async ({ page }) => {
    const asked: string[] = [];
    page.on('request', (request) => request.url().includes('/api/') && asked.push(request.url()));
    await page.goto('/');
    await page.getByTestId('tab_bar_events').click();
    await expect
      .poll(() => asked.filter((url) => /networks|divisions|events/.test(url)).length)
      .toBeGreaterThanOrEqual(3);
    expect(asked.filter((url) => !url.includes('lang=de'))).toEqual([]);
  });
});

test('without a network the events of an hour ago are still there', async ({ page, expectFailedRequests }) => {
  expectFailedRequests();
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  await expect(page.getByText(/ vs\. /).first()).toBeVisible();
  // The first ones may be over in an hour.
  const shown = await page
    .getByText(/ vs\. /)
    .nth(4)
    .innerText();

  let failed = 0;
  await page.route('**/api/**', (route) => {
    failed += 1;
    return route.abort();
  });
  await page.clock.setSystemTime(Date.now() + 3_600_000);
  await page.reload();
  await page.getByTestId('tab_bar_events').click();
  await expect(page.getByText(shown).first()).toBeVisible();
  expect(failed).toBeGreaterThan(0);
});
