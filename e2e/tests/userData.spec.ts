/*
 * Tests data that users share, with up to two people signed in side by side in the gallery's user
 * data section. What one person writes or likes has to appear on the other's page, straight away
 * or once a lost connection is back. The last two tests follow one page through changes of who is
 * signed in, read from the element with the test id "user".
 */
import type { Page } from '@playwright/test';
import { expect, openAs, test } from '../services';

const GALLERY = '/gallery?section=user data&os=android';

async function say(page: Page, text: string): Promise<void> {
  await page.getByPlaceholder('Your message').fill(text);
  await page.getByRole('button', { name: 'Send' }).click();
}

test('two people see each other’s messages and likes at once', async ({ page: mia, browser, consoleErrors }) => {
  // A context of its own has its own storage, so signing in hiro leaves mia signed in.
  const hiro = await (await browser.newContext()).newPage();
  // This page is opened by hand, so its console errors are added to the list by hand too.
  hiro.on('console', (message) => message.type() === 'error' && consoleErrors.push(message.text()));
  await Promise.all([openAs(mia, 'mia', GALLERY), openAs(hiro, 'hiro', GALLERY)]);

  await say(mia, 'Is anybody else awake?');
  await expect(hiro.getByText('mia Is anybody else awake?')).toBeVisible();
  await say(hiro, 'Wide awake!');
  await expect(mia.getByText('hiro Wide awake!')).toBeVisible();

  // The count is part of the button's name: hiro presses "Likes: 0", mia sees "Likes: 1", and a
  // second press by hiro brings back "Likes: 0".
  const likes = (page: Page, count: number) => page.getByRole('button', { name: `Likes: ${count}` });
  await likes(hiro, 0).click();
  await expect(likes(mia, 1)).toBeVisible();
  await likes(hiro, 1).click();
  await expect(likes(mia, 0)).toBeVisible();
  await hiro.context().close();
});

test('a message written without a connection shows at once and arrives later, also after a restart', async ({
  page: mia,
  browser,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  const hiro = await (await browser.newContext()).newPage();
  await Promise.all([openAs(mia, 'mia', GALLERY), openAs(hiro, 'hiro', GALLERY)]);
  // Proves that messages pass between the two before the connection is cut.
  await say(mia, 'Still connected');
  await expect(hiro.getByText('mia Still connected')).toBeVisible();

  await mia.context().setOffline(true);
  await say(mia, 'Lost in the tunnel');
  await expect(mia.getByText('mia Lost in the tunnel')).toBeVisible();
  // Sent while mia is offline, so she can only get it by catching up afterwards.
  await say(hiro, 'Where is Mia?');
  await mia.context().setOffline(false);
  await expect(hiro.getByText('mia Lost in the tunnel')).toBeVisible();
  await expect(mia.getByText('hiro Where is Mia?')).toBeVisible();

  // The page loads, but its socket finds nobody.
  await mia.routeWebSocket('**/services/socket', (socket) => socket.close());
  // A route catches only sockets opened after it is set, so the page has to load again.
  await mia.reload();
  await say(mia, 'Written before the restart');
  await expect(mia.getByText('mia Written before the restart')).toBeVisible();
  // The route belongs to the old page alone. A new page in the same context shares its storage but
  // gets a working socket, and with the old one closed only the stored message can reach hiro.
  const restarted = await mia.context().newPage();
  await mia.close();
  await restarted.goto(GALLERY);
  await expect(hiro.getByText('mia Written before the restart')).toBeVisible();
  await hiro.context().close();
});

test('the window of Google signs in whom it is told to', async ({ page }) => {
  await openAs(page, 'nora', GALLERY);
  await expect(page.getByTestId('user')).toHaveText('nora');
  await page.getByRole('button', { name: 'Sign in with Google' }).click();
  await page.getByRole('button', { name: /^Mia / }).click();
  await expect(page.getByTestId('user')).toHaveText('mia');
});

test('who the address names stays signed in through the app’s start', async ({ page }) => {
  await openAs(page, 'nora');
  await expect(page.getByRole('tab').first()).toBeVisible();
  // This address names nobody, so nora has to come from what the browser kept.
  await page.goto(GALLERY);
  await expect(page.getByTestId('user')).toHaveText('nora');
  await openAs(page, 'nobody', GALLERY);
  await expect(page.getByTestId('user')).toHaveText('Nobody is signed in');
});
