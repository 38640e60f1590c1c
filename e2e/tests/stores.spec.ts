import type { Page } from '@playwright/test';
import { expect, test, writeStores } from '../services';

/** The colour behind the tab bar tells which theme is in force. */
const barColour = (page: Page) => page.getByTestId('tab_bar').evaluate((bar) => getComputedStyle(bar).backgroundColor);

async function chooseTheme(page: Page, theme: string) {
  await page.goto('/gallery');
  await page.getByTestId(`gallery_theme_${theme}`).click();
}

test('a setting is there after a reload', async ({ page }) => {
  await page.goto('/');
  const before = await barColour(page);
  await chooseTheme(page, 'purple');
  await page.goto('/');
  const purple = await barColour(page);
  expect(purple).not.toBe(before);
  await page.reload();
  expect(await barColour(page)).toBe(purple);
});

test('a damaged entry costs only itself', async ({ page }) => {
  await chooseTheme(page, 'purple');
  await page.goto('/');
  const purple = await barColour(page);
  await writeStores(page, [
    { store: 'settings', key: 'countEntry', value: 'many' },
    { store: 'settings', key: 'lastLocation', value: '{"lat' },
    { store: 'settings', key: 'admin_chat', value: { not: 'a text' } },
    { store: 'fetch_cache', key: 'broken', value: '{' },
    { store: 'device', key: 'installation_id', value: '' },
  ]);
  await page.reload();
  expect(await barColour(page)).toBe(purple);
});

/** Stores answers of every size until the browser has no room for another byte. */
const fillCache = (page: Page) =>
  page.evaluate(async () => {
    const database = await new Promise<IDBDatabase>((resolve) => {
      const request = indexedDB.open('corvane');
      request.onsuccess = () => resolve(request.result);
    });
    const put = (key: string, value: string) =>
      new Promise<string | undefined>((resolve) => {
        const transaction = database.transaction('values', 'readwrite');
        transaction.oncomplete = () => resolve(undefined);
        transaction.onabort = () => resolve(transaction.error?.name);
        transaction.objectStore('values').put({ store: 'fetch_cache', key, value });
      });
    // The database packs its texts, and random ones take up all their length.
    const text = Array.from({ length: 100_000 }, () => Math.random().toString(36).slice(2, 12)).join('');
    let error: string | undefined;
    for (let size = 1_000_000, count = 0; size > 10; count += 1) {
      error = await put(`answer ${count}`, text.slice(0, size));
      if (error) size /= 4;
    }
    database.close();
    return error;
  });

test.describe('on a device without much room', () => {
  // Whoever has used the database before the quota is set keeps the old one for half a minute, and a gigabyte fits in.
  test.use({ storageState: { cookies: [], origins: [] } });

  test('a full response cache never costs a setting', async ({ page, context, services }) => {
    const devtools = await context.newCDPSession(page);
    await devtools.send('Storage.overrideQuotaForOrigin', { origin: services.url, quotaSize: 4_000_000 });
    await page.goto('/?onboarding=done');
    const before = await barColour(page);
    expect(await fillCache(page)).toBe('QuotaExceededError');
    // The next launch finds no room to be counted, and makes some.
    await page.reload();
    expect(await barColour(page)).toBe(before);
    await chooseTheme(page, 'purple');
    await page.goto('/');
    expect(await barColour(page)).not.toBe(before);
  });
});

test('the app opens where the browser keeps nothing', async ({ page }) => {
  await page.addInitScript(() => {
    Object.defineProperty(globalThis, 'indexedDB', { get: () => undefined });
    Object.defineProperty(globalThis, 'localStorage', {
      get: () => {
        throw new DOMException('denied', 'SecurityError');
      },
    });
  });
  await page.goto('/?onboarding=done');
  await expect(page.getByTestId('tab_bar_home')).toBeVisible();
});
