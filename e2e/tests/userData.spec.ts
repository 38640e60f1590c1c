import type { Page } from '@playwright/test';
import { expect, test } from '../services';

async function signIn(page: Page, person: string): Promise<void> {
  await page.goto('/gallery?section=user data&os=android');
  await page.getByRole('button', { name: 'Sign in with Google' }).click();
  await page.getByRole('button', { name: new RegExp(`^${person} `) }).click();
  await expect(page.getByTestId('user')).toHaveText(person.toLowerCase());
}

async function say(page: Page, text: string): Promise<void> {
  await page.getByPlaceholder('Your message').fill(text);
  await page.getByRole('button', { name: 'Send' }).click();
}

test('two people see each other’s messages and likes at once', async ({ page: mia, browser, consoleErrors }) => {
  const hiro = await (await browser.newContext()).newPage();
  hiro.on('console', (message) => message.type() === 'error' && consoleErrors.push(message.text()));
  await Promise.all([signIn(mia, 'Mia'), signIn(hiro, 'Hiro')]);

  await say(mia, 'Is anybody else awake?');
  await expect(hiro.getByText('mia Is anybody else awake?')).toBeVisible();
  await say(hiro, 'Wide awake!');
  await expect(mia.getByText('hiro Wide awake!')).toBeVisible();

  const likes = (page: Page, count: number) => page.getByRole('button', { name: `Likes: ${count}` });
  await likes(hiro, 0).click();
  await expect(likes(mia, 1)).toBeVisible();
  await likes(hiro, 1).click();
  await expect(likes(mia, 0)).toBeVisible();
  await hiro.context().close();
});
