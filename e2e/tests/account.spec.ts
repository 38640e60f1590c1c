import type { Page } from '@playwright/test';
import { liveFight } from '../content';
import { expect, linkTo, openAs, test } from '../services';

declare const corvaneDevice: { openLink(link: string): void };

const profileOf = (page: Page) => page.getByTestId('user_profile').last();
const openMenu = (page: Page) => page.getByTestId('tab_bar_menu').click();

/** Another person's phone. */
async function openPhone(page: Page): Promise<Page> {
  return (await page.context().browser()!.newContext({ viewport: page.viewportSize() })).newPage();
}

test('a visitor who wants to chat signs in on the way', async ({ page, services }) => {
  const { id, title } = await liveFight(services);
  await page.goto(`/events/${id}?os=android`);
  // The polls and the links push the chat down when they come, from under a pointer.
  await page.getByTestId('fight_event_chat_open').press('Enter');
  // Nothing changes for who closes the window.
  await page.getByTestId('sign_in').getByTestId('sign_in_google').click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByTestId('fight_event_chat_open').click();
  await page.getByTestId('sign_in').getByTestId('sign_in_google').click();
  await page.getByRole('button', { name: /^Lena/ }).click();
  await expect(page.getByTestId('chat_screen')).toContainText(title);
  await openMenu(page);
  await expect(page.getByTestId('sign_in_username')).toContainText('Lena Frischholt');
  await page.getByRole('button', { name: 'Sign Out' }).click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
});

test('fans see each other’s new name and photo after a refresh', async ({ page: hiro }) => {
  const mia = await openPhone(hiro);
  await Promise.all([openAs(hiro, 'hiro', '/user/hiro?os=android'), openAs(mia, 'mia', '/user/hiro')]);
  await expect(profileOf(mia)).toContainText('Hiro Takemitsuda');
  await expect(mia.getByTestId('user_profile_name_edit')).toHaveCount(0);

  await hiro.getByTestId('user_profile_name_edit').click();
  await hiro.getByTestId('user_profile_name_input').fill('Hiro of Osaka');
  await hiro.getByTestId('user_profile_name_edit').click();
  await expect(profileOf(hiro)).toContainText('Hiro of Osaka');

  await hiro.getByRole('button', { name: 'Upload new photo' }).click();
  const chooser = hiro.waitForEvent('filechooser');
  await hiro.getByTestId('upload_image_actions').getByRole('button', { name: 'Upload new photo' }).click();
  await (await chooser).setFiles('assets/splash-icon.png');
  const photo = (page: Page) => profileOf(page).locator('img[src*="/usersPublic/hiro/hiro"]').first();
  await expect(hiro.getByTestId('upload_image_actions')).toHaveCount(0);
  await expect(photo(hiro)).toHaveJSProperty('naturalWidth', 512);

  await mia.mouse.move(195, 400);
  await expect(async () => {
    await mia.mouse.wheel(0, -400);
    await expect(profileOf(mia)).toContainText('Hiro of Osaka', { timeout: 500 });
  }).toPass();
  await expect(photo(mia)).toHaveJSProperty('naturalWidth', 512);
  await mia.context().close();
});

test('whoever leaves the profile keeps what they wrote, and waits for no upload', async ({ page }) => {
  await page.clock.install();
  await openAs(page, 'hiro');
  await openMenu(page);
  await page.getByTestId('sign_in_username').click();
  await page.getByTestId('user_profile_bio_edit').click();
  await page.getByTestId('user_profile_bio_input').fill('Southpaw since 1999');

  // It arrives, but nobody hears of that.
  await page.route('**/storage/files/**', async (route) => {
    if (route.request().method() === 'PUT') await route.fetch();
    else await route.continue();
  });
  await page.getByRole('button', { name: 'Upload new photo' }).click();
  const sheet = page.getByTestId('upload_image_actions');
  const chooser = page.waitForEvent('filechooser');
  await sheet.getByRole('button', { name: 'Upload new photo' }).click();
  const upload = page.waitForRequest('**/storage/files/**');
  await (await chooser).setFiles('assets/splash-icon.png');
  await upload;
  await expect(sheet.getByRole('button', { name: 'Cancel' })).toBeDisabled();
  await page.clock.fastForward(10_000);
  await sheet.getByRole('button', { name: 'Cancel' }).click();
  await expect(sheet).toHaveCount(0);
  // Others see the new photo by now.
  await page.clock.fastForward(5000);
  await expect(profileOf(page).locator('img[src*="/usersPublic/hiro/hiro"]').first()).toBeVisible();

  await profileOf(page).getByRole('button', { name: 'Back' }).first().click();
  await page.getByTestId('sign_in_username').click();
  await expect(profileOf(page)).toContainText('Southpaw since 1999');
});

test('a link by e-mail signs in where it was asked for; a removed account is gone', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  // The account is gone before its device can say goodbye.
  expectFailedRequests();
  await page.goto('/magic-link?os=ios&permissions=granted');
  await page.getByTestId('magic_link_email').fill('june@mail.example');
  await page.getByTestId('magic_link_email').press('Enter');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.goto(`${services.url}/services/mails`);
  const link = (await page.getByRole('link').getAttribute('href'))!;

  const stranger = await openPhone(page);
  await stranger.goto(`${services.url}${link}`);
  await expect(stranger.getByTestId('magic_link_token')).toHaveValue(link.split('=')[1]!);
  await expect(stranger.getByTestId('magic_link_complete')).toBeEnabled();

  await page.getByRole('link').click();
  await openMenu(page);
  await expect(page.getByTestId('sign_in_username')).toContainText('June');
  await stranger.getByTestId('magic_link_complete').click();
  await expect(stranger.getByText('Invalid link')).toBeVisible();

  await page.getByTestId('remove_account').click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await stranger.goto(`${services.url}/user/june`);
  await expect(profileOf(stranger)).toContainText('Anonymous');
  await stranger.context().close();
});

test('what somebody has open on the profile is theirs, also when another account takes the phone', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  await openAs(page, 'mia', '/user/mia?os=android&permissions=granted');
  await page.getByTestId('user_profile_bio_edit').click();
  await page.getByTestId('user_profile_bio_input').fill('Southpaw since 1999');
  await page.evaluate((link) => corvaneDevice.openLink(link), await linkTo(services, 'dario@mail.example'));
  const complete = async () => {
    await page.getByTestId('magic_link_complete').click();
    await page.getByRole('button', { name: 'Complete sign-in' }).last().click();
  };
  await page.route('**/auth/sign-in', (route) => route.abort());
  await complete();
  await expect(page.getByText('Could not complete magic-link sign-in.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.unrouteAll();
  // She is still there, and the link still good.
  await expect(page.getByTestId('user_profile_bio_input')).toHaveValue('Southpaw since 1999');
  await complete();
  await expect(page.getByTestId('magic_link_complete')).toHaveCount(0);
  await expect(page.getByTestId('user_profile_bio_input')).toHaveCount(0);
  await expect(profileOf(page)).toContainText('Southpaw since 1999');
  await page.evaluate(() => corvaneDevice.openLink('/user/dario'));
  await expect(page.getByTestId('user_profile_bio_edit')).toBeVisible();
  await expect(profileOf(page)).toContainText('Dario');
  await expect(profileOf(page)).not.toContainText('Southpaw since 1999');
});

test('a link on a slow line asks whoever has signed in meanwhile', async ({ page, services }) => {
  await page.goto('/bottom-navigation/menu?os=android&permissions=granted');
  const link = await linkTo(services, 'dario@mail.example');
  let answer = () => {};
  const isSlow = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/magic-link/consume', async (route) => {
    const response = await route.fetch();
    await isSlow;
    await route.fulfill({ response });
  });
  const signIn = page.getByRole('button', { name: 'Sign in' });
  await expect(signIn).toBeVisible();
  await page.evaluate((url) => corvaneDevice.openLink(url), link);
  await page.getByTestId('magic_link_complete').click();
  await page.getByTestId('magic_link').getByRole('button', { name: 'Back' }).first().click();

  await signIn.click();
  await page.getByTestId('sign_in').getByTestId('sign_in_google').click();
  await page.getByRole('button', { name: /^Mia/ }).click();
  await expect(page.getByTestId('sign_in_username')).toContainText('Mia');
  answer();
  await expect(page.getByText('You are signed in as Mia Sandoverre.')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByTestId('sign_in_username')).toContainText('Mia');
});

test('who opens something else during a slow sign-in stays there, and is back where they were after it', async ({
  page,
}) => {
  await page.goto('/bottom-navigation/menu?os=android');
  let answer = () => {};
  const isSlow = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/auth/sign-in', async (route) => {
    await isSlow;
    await route.continue();
  });
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByTestId('sign_in').getByTestId('sign_in_google').click();
  await page.getByRole('button', { name: /^Lena/ }).click();
  await page.evaluate(() => corvaneDevice.openLink('/user/mia'));
  await expect(profileOf(page)).toContainText('Mia');
  answer();
  await expect(page.getByTestId('sign_in_google')).toHaveCount(0);
  await profileOf(page).getByRole('button', { name: 'Back' }).first().click();
  await expect(page.getByTestId('sign_in_username')).toContainText('Lena');
});

test('a ban closes the own profile at once', async ({ page, services }) => {
  await openAs(page, 'tom', '/user/tom');
  await expect(profileOf(page)).toContainText('Tom');
  const { session } = (await services.control('userdata', { person: 'nora' })) as { session: { idToken: string } };
  const ban = { kind: 'update', path: 'usersPublic/tom', data: { ban: Math.floor(Date.now() / 1000) + 3600 } };
  await fetch(`${services.url}/services/firestore/commit`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${session.idToken}` },
    body: JSON.stringify({ documents: [ban] }),
  });
  await expect(profileOf(page)).toContainText('This profile is not available.');
});

test('a link that somebody else has sent signs nobody in by itself', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  // Who leaves as soon as they came takes a phone along that the service may not know yet.
  expectFailedRequests();
  const name = page.getByTestId('sign_in_username');
  await page.goto('/magic-link?os=android&permissions=granted');
  await page.getByTestId('magic_link_email').fill('mia@mail.example');
  await page.getByTestId('magic_link_email').press('Enter');
  await page.getByRole('button', { name: 'OK' }).click();
  // She finds another way in, and leaves again.
  await page.goto('/sign-in');
  await page.getByTestId('sign_in').getByTestId('sign_in_google').click();
  await page.getByRole('button', { name: /^Mia/ }).click();
  await openMenu(page);
  await page.getByRole('button', { name: 'Sign Out' }).click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();

  await page.goto(await linkTo(services, 'dario@mail.example'));
  await expect(page.getByTestId('magic_link_complete')).toBeEnabled();
  await openAs(page, 'mia', '/bottom-navigation/menu');
  await expect(name).toContainText('Mia');
  await page.goto(await linkTo(services, 'dario@mail.example'));
  await page.getByTestId('magic_link_complete').click();
  await expect(page.getByText('You are signed in as Mia Sandoverre.')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.goto('/bottom-navigation/menu');
  await expect(name).toContainText('Mia');
  await page.goto(await linkTo(services, 'dario@mail.example'));
  await page.getByTestId('magic_link_complete').click();
  await page.getByRole('button', { name: 'Complete sign-in' }).last().click();
  await openMenu(page);
  await expect(name).toContainText('Dario');
});

test('nothing that somebody typed or chose reaches the next person on the same phone', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  test.slow();
  // A removed account's device can't say goodbye.
  expectFailedRequests();
  const open = (link: string) => page.evaluate((address) => corvaneDevice.openLink(address), link);
  const search = page.getByTestId('search_input').filter({ visible: true });
  const boxers = page.getByTestId('switch_titles_All Fighters');
  const sales = page.getByTestId('shop').getByRole('button', { name: 'On sale', exact: true });
  const advice = page.getByTestId('user_survey_advices_item_input').first();
  const email = page.getByTestId('magic_link_email').last();

  /** Goes through the app, and gives what stands there; with a text, it is typed and other things are chosen. */
  async function walk(text?: string) {
    const found: unknown[] = [];
    const field = async (input: typeof search) => {
      found.push(await input.inputValue());
      if (text) await input.fill(text);
    };
    const choice = async (button: typeof search) => {
      found.push(await button.getAttribute('aria-selected'));
      if (!text) return;
      await button.click();
      await expect(button).toHaveAttribute('aria-selected', 'true');
    };
    await page.getByTestId('tab_bar_events').click();
    await field(search);
    if (text) await page.getByTestId('search_cancel').waitFor();
    await page.getByTestId('tab_bar_boxers').click();
    await choice(boxers);
    await open('/shop');
    await choice(sales);
    await open('/user-survey');
    await page.getByTestId('user_survey_congratulations').getByRole('button', { name: 'Continue' }).click();
    await page.getByTestId('user_survey_rates').getByRole('button', { name: 'Continue' }).click();
    await field(advice);
    await open('/magic-link');
    await field(email);
    await open('/bottom-navigation/menu');
    return found;
  }
  const name = page.getByTestId('sign_in_username');
  const signInAs = async (person: RegExp) => {
    await page.getByRole('button', { name: 'Sign in' }).click();
    await page.getByTestId('sign_in').getByTestId('sign_in_google').click();
    await page.getByRole('button', { name: person }).click();
    await expect(name).toContainText(person);
  };
  const untouched = ['', 'false', 'false', '', ''];

  await openAs(page, 'mia', '/?os=android&permissions=granted');
  expect(await walk('Mia')).toEqual(untouched);
  expect(await walk()).toEqual(['Mia', 'true', 'true', 'Mia', '']);
  await page.getByRole('button', { name: 'Sign Out' }).click();
  await signInAs(/^Hiro/);
  expect(await walk('Hiro')).toEqual(untouched);

  await open(await linkTo(services, 'dario@mail.example'));
  await page.getByTestId('magic_link_complete').click();
  await page.getByRole('button', { name: 'Complete sign-in' }).last().click();
  await expect(name).toContainText('Dario');
  expect(await walk('Dario')).toEqual(untouched);

  await page.getByTestId('remove_account').click();
  await page.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  expect(await walk()).toEqual(untouched);
});
