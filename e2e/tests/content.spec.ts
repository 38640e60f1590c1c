import { expect, test } from '../services';

test.describe('on a German phone', () => {
  test.use({ locale: 'de-DE' });

  test('all content is asked for in German from the first request on', async ({ page }) => {
    const asked: string[] = [];
    // What people say has no language, nor has the question whether a slow service is still there.
    const isContent = (url: string) => url.includes('/api/') && !/\/v2\/(chat\/|comments\/|settings$)/.test(url);
    page.on('request', (request) => isContent(request.url()) && asked.push(request.url()));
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
  const titles = page.getByText(/ vs\. /).filter({ visible: true });
  await expect(titles.first()).toBeVisible();
  // The first ones may be over in an hour.
  const shown = await titles.nth(4).innerText();

  let failed = 0;
  await page.route('**/api/**', (route) => {
    failed += 1;
    return route.abort();
  });
  await page.clock.setSystemTime(Date.now() + 3_600_000);
  await page.reload();
  await page.getByTestId('tab_bar_events').click();
  await expect(page.getByText(shown).filter({ visible: true }).first()).toBeVisible();
  expect(failed).toBeGreaterThan(0);
});

test('a slow service: first the events of an hour ago, then its answer', async ({ page, services }) => {
  const response = await fetch(`${services.url}/live/api/v2/mobile/events?lang=en&upcoming=1`);
  // The first ones may be over in an hour.
  const event = ((await response.json()) as { data: { id: number; title: string }[] }).data[4]!;
  const list = page.getByTestId('fights_list_upcoming');
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  await expect(list.getByText(event.title)).toBeVisible();

  await services.control('content', { events: [{ id: event.id, title: 'Late vs. Never' }] });
  const { promise: isTime, resolve: answer } = Promise.withResolvers<void>();
  let asked = 0;
  // Any answer would tell the app what time it is.
  await page.route('**/api/**', async (route) => {
    if (/\/events\?upcoming=1&offset=0&limit=20&lang/.test(route.request().url())) asked += 1;
    await isTime;
    await route.continue();
  });
  await page.clock.install({ time: Date.now() + 3_600_000 });
  await page.reload();
  await page.getByTestId('tab_bar_events').click();
  await expect.poll(() => asked).toBeGreaterThan(0);
  await page.clock.fastForward(10_000);
  await expect(list.getByText(event.title)).toBeVisible();
  await page.clock.fastForward(15_000);
  answer();
  await expect(list.getByText('Late vs. Never')).toBeVisible();
  expect(asked).toBe(1);
});

test('a language that is chosen without a connection comes with it', async ({ page, expectFailedRequests }) => {
  expectFailedRequests();
  await page.goto('/settings');
  const settings = page.getByTestId('settings');
  await settings.getByRole('button', { name: 'Language' }).click();
  await page.context().setOffline(true);
  const german = settings.getByTestId('settings_language_de');
  await german.click();
  await expect(german).toHaveAttribute('aria-selected', 'true');
  await expect(settings).toContainText('Settings');
  await page.context().setOffline(false);
  await expect(settings).toContainText('Einstellungen');
});

test('records that can’t be read cost only themselves', async ({ page, services }) => {
  type Item = { id: number; title?: string; name?: string };
  const listOf = async (path: string) => {
    const response = await fetch(`${services.url}/live/api${path}?lang=en&upcoming=1`);
    return ((await response.json()) as { data: Item[] }).data;
  };
  const [event, lostEvent] = await listOf('/v2/mobile/events');
  const [network, lostNetwork] = await listOf('/networks');
  await page.route(/\/api\/(networks|v2\/mobile\/events)\?/, async (route) => {
    const response = await route.fetch();
    const { data, ...body } = (await response.json()) as { data: Item[] };
    const [first, second, ...others] = data;
    await route.fulfill({
      response,
      json: {
        ...body,
        data: [{ ...first, networks: undefined }, null, { ...second, id: null, name: null }, ...others],
      },
    });
  });

  for (const source of ['the service', 'the store']) {
    await test.step(`from ${source}`, async () => {
      await page.goto('/');
      await page.getByTestId('tab_bar_events').click();
      const list = page.getByTestId('fights_list_upcoming');
      await expect(list.getByText(event?.title ?? '', { exact: true })).toBeVisible();
      await expect(list.getByText(lostEvent?.title ?? '', { exact: true })).toHaveCount(0);
      await page.getByTestId('search_filter').last().click();
      await expect(page.getByTestId('filters').getByText(network?.name ?? '', { exact: true })).toBeVisible();
      await expect(page.getByTestId('filters').getByText(lostNetwork?.name ?? '', { exact: true })).toHaveCount(0);
    });
  }
});
