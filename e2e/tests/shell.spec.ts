/*
 * Covers the frame around the screens: tabs, links, the back button, the keyboard, and the app's
 * start when its services fail. Most tests open an address, move with clicks, keys or the
 * browser's history, and then read the selected tab, the address or the focus. Two loops create
 * tests when the file is loaded, one for every pair of device and colour scheme, one for every bad
 * link. The last test asks the browser itself whether closed screens have left its memory.
 */
import type { JSHandle } from '@playwright/test';
import { eventsOf } from '../content';
import { expect, test } from '../services';

const TABS = ['home', 'events', 'boxers', 'news', 'chat', 'menu'];

for (const { name, query, width, height } of [
  { name: 'phone', query: '?device=phone', width: 390, height: 844 },
  { name: 'tablet', query: '?device=tablet', width: 820, height: 1180 },
]) {
  for (const colorScheme of ['light', 'dark'] as const) {
    test(`every tab opens on a ${name}, ${colorScheme}`, async ({ page }) => {
      await page.setViewportSize({ width, height });
      await page.emulateMedia({ colorScheme });
      await page.goto(`/${query}`);
      for (const tab of TABS) {
        await page.getByTestId(`tab_bar_${tab}`).click();
        await expect(page.getByTestId(`tab_bar_${tab}`)).toHaveAttribute('aria-selected', 'true');
      }
      const bar = await page.getByTestId('tab_bar').boundingBox();
      // On the phone the bar fills the window; on the tablet it stays at 600 although the window
      // is 820 wide.
      expect(bar?.width).toBe(name === 'phone' ? 390 : 600);
    });
  }
}

test.describe('in a phone’s browser', () => {
  test.use({ isMobile: true });

  test('the app is as high as the window', async ({ page }) => {
    await page.goto('/');
    await page.getByTestId('tab_bar_boxers').click();
    await expect(page.getByTestId('boxer_item').first()).toBeVisible();
    // 844 is the height of the window. A greater number would mean that the document itself
    // scrolls, and not the list within it.
    expect(await page.evaluate(() => document.documentElement.scrollHeight)).toBe(844);
  });
});

test('a link opens its screen over the tabs, and back leads to them', async ({ page, services }) => {
  const [event] = await eventsOf(services, 'upcoming');
  await page.goto(`/events/${event!.id}`);
  await expect(page.getByTestId('fight_screen')).toHaveAttribute('aria-label', event!.title);
  await expect(page).toHaveURL(new RegExp(`/events/${event!.id}$`));
  await page.getByTestId('back_button').first().click();
  await expect(page.getByTestId('tab_bar_home')).toHaveAttribute('aria-selected', 'true');
  await expect(page).toHaveURL(/\/$/);
});

test.describe('links to nowhere end on the tabs', () => {
  // `%2F` is an encoded slash: decoded too early, `1%2F2` would become two parts of the path
  // instead of one odd id.
  for (const path of ['/events/1%2F2', '/nowhere', '/user/%2F']) {
    test(path, async ({ page }) => {
      await page.goto(path);
      await expect(page.getByTestId('tab_bar')).toBeVisible();
    });
  }
});

test('the browser’s back button is the phone’s', async ({ page }) => {
  await page.goto('/settings');
  await expect(page.getByTestId('settings_scroll')).toBeVisible();
  // The page was opened right at the settings, so there is a screen of the app to go back to only
  // if the app itself has put one beneath it in the history.
  await page.goBack();
  await expect(page.getByTestId('tab_bar_home')).toBeVisible();
});

test('back closes a search before it leaves the screen, whose address stays', async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  await page.getByTestId('search_input').click();
  await expect(page.getByTestId('search_cancel')).toBeVisible();
  // The first step back is used up by the search. The address checked next proves that the tab was
  // not left with it.
  await page.goBack();
  await expect(page.getByTestId('search_cancel')).toHaveCount(0);
  await expect(page).toHaveURL(/\/bottom-navigation\/fights\/upcoming$/);
  await page.reload();
  await expect(page.getByTestId('tab_bar_events')).toHaveAttribute('aria-selected', 'true');
});

test('back closes the search of the tab in front; a link to the other list ends the filter', async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('tab_bar_boxers').click();
  await page.getByText('All Fighters').click();
  // Tabs visited earlier keep their inputs in the page, so only the visible one is meant. The
  // locator thus changes its target along with the tab in front.
  const search = page.getByTestId('search_input').filter({ visible: true });
  const open = (path: string) =>
    page.evaluate((to) => {
      const { corvaneDevice } = globalThis as unknown as { corvaneDevice: { openLink(link: string): void } };
      corvaneDevice.openLink(location.origin + to);
    }, `/bottom-navigation/${path}`);
  await search.pressSequentially('Ali');
  await open('fights');
  await search.click();
  // Closes the search in the list of fights. The text typed among the boxers must survive this,
  // which the last line checks.
  await page.keyboard.press('Escape');
  const filter = page.getByRole('button', { name: 'Filter', exact: true });
  await filter.click();
  await page.getByTestId('filters_dates_item Today').click();
  // Closes the filter but keeps the choice, as the button to reset it shows.
  await page.keyboard.press('Escape');
  const reset = page.getByRole('button', { name: 'Reset filter' });
  await expect(reset).toBeVisible();
  await open('fights/past');
  await expect(reset).toHaveCount(0);
  await open('boxers-tab');
  await expect(search).toHaveValue('Ali');
});

test('the app opens without any service', async ({ page, services, expectFailedRequests }) => {
  expectFailedRequests();
  // An aborted request fails at once, unlike in the next test, where it stays open.
  await page.route('**/services/**', (route) => route.abort());
  await page.route('**/api/**', (route) => route.abort());
  await page.goto(services.url);
  await expect(page.getByTestId('tab_bar_home')).toBeVisible();
});

test('the app opens by services that never answer', async ({ page }) => {
  // The handler neither answers, continues nor aborts, so each request hangs, and the app has to
  // work while it waits.
  await page.route('**/{services,api}/**', () => {});
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  await expect(page.getByTestId('tab_bar_events')).toHaveAttribute('aria-selected', 'true');
});

test('the keyboard stays on the screen in front', async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  await page
    .getByTestId('fights_list_upcoming')
    .getByTestId(/event_card$/)
    .first()
    .click();
  await expect(page.getByTestId('fight_screen')).toBeVisible();
  // The first stop of the keyboard must be on the opened screen and not on the tabs below it.
  await page.keyboard.press('Tab');
  await expect(page.getByTestId('back_button').first()).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  // Going backwards from the first control is where the focus could slip into the covered screen,
  // which is `inert`.
  await expect(page.locator('[inert] :focus')).toHaveCount(0);
  await page.getByTestId('back_button').first().press('Enter');
  await page.getByTestId('tab_bar_home').press('Enter');
  await expect(page.getByTestId('tab_bar_home')).toHaveAttribute('aria-selected', 'true');
});

test('closed screens are let go of', async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  const cards = page.getByTestId('fights_list_upcoming').getByTestId('event_card');
  const screen = page.getByTestId('fight_screen');
  // Handles to weak references: a handle to the element itself would keep it alive and spoil the
  // count.
  const opened: JSHandle<WeakRef<Element>>[] = [];
  // The mouse comes from each of them to another card, and the last one is still loading.
  for (const index of [0, 1, 2]) {
    // From here on the event's request gets no answer, so the third screen is closed while it
    // still waits for one.
    if (index === 2) await page.route('**/mobile/events/*', () => {});
    await cards.nth(index).click();
    await expect(screen).toBeVisible();
    opened.push(await screen.evaluateHandle((element) => new WeakRef(element)));
    await page.keyboard.press('Escape');
    await expect(screen).toHaveCount(0);
  }
  // React holds what it took away last until it draws something else.
  await page.getByTestId('tab_bar_home').click();
  const browser = await page.context().newCDPSession(page);
  const countKept = async () => {
    // Forces a collection through the browser's debugging protocol, which Playwright offers only
    // for Chromium.
    await browser.send('HeapProfiler.collectGarbage');
    const kept = await Promise.all(opened.map((handle) => handle.evaluate((one) => one.deref() !== undefined)));
    return kept.filter(Boolean).length;
  };
  // Polled, because one collection need not free everything; each try forces another.
  await expect.poll(countKept).toBe(0);
});
