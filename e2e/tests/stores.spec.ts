import type { Page } from '@playwright/test';
import { expect, test } from '../services';

/** The colour behind the tab bar tells which theme is in force. */
const barColour = (page: Page) =>
  page.getByTestId('tab_bar').evaluate((bar) => getComputedStyle(bar).backgroundColor);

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

/** Changes the stores as another version, or a fault, may have left them. */
async function damage(page: Page, entries: Array<{ store: string; key: string; value: unknown }>) {
  await page.evaluate(
    (values) =>
      new Promise<void>((resolve, reject) => {
        const request = indexedDB.open('corvane');
        request.onerror = () => reject(request.error);
        request.onsuccess = () => {
          const transaction = request.result.transaction('values', 'readwrite');
          for (const value of values) transaction.objectStore('values').put(value);
          transaction.oncomplete = () => {
            request.result.close();
            resolve();
          };
        };
      }),
    entries,
  );
}

test('a damaged entry costs only itself', async ({ page }) => {
  await chooseTheme(page, 'purple');
  await page.goto('/');
  const purple = await barColour(page);
  await damage(page, [
    { store: 'settings', key: 'countEntry', value: 'many' },
    { store: 'settings', key: 'lastLocation', value: '{"lat' },
    { store: 'settings', key: 'admin_chat', value: { not: 'a text' } },
    { store: 'fetch_cache', key: 'broken', value: '{' },
    { store: 'device', key: 'installation_id', value: '' },
  ]);
  await page.reload();
  expect(await barColour(page)).toBe(purple);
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
  await page.goto('/');
  await expect(page.getByTestId('tab_bar_home')).toBeVisible();
});
