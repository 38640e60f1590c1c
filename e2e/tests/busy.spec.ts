import type { Locator, Page } from '@playwright/test';
import { moveClocks } from '../clocks';
import { expect, openAs, test, writeStores } from '../services';
import { speak } from '../speak';

type Event = { id: number; uuid: string; title: string; start_at: string; finish_at: string };

async function enter(page: Page, person: string, address: string) {
  await openAs(page, person, address);
  if (person !== 'nora') return;
  await writeStores(page, [{ store: 'settings', key: 'admin_local', value: 'true' }]);
  await page.reload();
}

const textOf = (page: Page, text: string): Locator =>
  page.getByTestId('chat_text').and(page.getByText(text, { exact: true }));

/** A list that still moves ends the long press. */
const openSheet = (page: Page, text: string) =>
  expect(async () => {
    await textOf(page, text).click({ delay: 700 });
    await expect(page.getByTestId('chat_message_action')).toBeVisible({ timeout: 500 });
  }).toPass();

for (const person of ['mia', 'nora']) {
  test(`the sheet of a chat message stays while others write, as ${person}`, async ({ page, services }) => {
    const { say, ask } = await speak(services, 'hiro');
    await say('general', 'Who wins?');
    await enter(page, person, '/bottom-navigation/chat?permissions=granted');
    const sheet = page.getByTestId('chat_message_action');
    await openSheet(page, 'Who wins?');
    for (let line = 1; line <= 40; line += 1) await say('general', `Line ${line}`);
    await expect(textOf(page, 'Line 40')).toBeInViewport();
    await expect(sheet).toContainText('Who wins?');

    if (person === 'nora') {
      await sheet.getByRole('button', { name: 'Delete message' }).click();
      await expect(sheet).toHaveCount(0);
      const left = (await ask<{ body: string }[]>('chat/general/messages?limit=50')).map(({ body }) => body);
      expect(left).toContain('Line 1');
      expect(left).not.toContain('Who wins?');
      return;
    }
    const bar = page.getByTestId('chat_reply_bar');
    const field = page.getByTestId('chat_input');
    await sheet.getByRole('button', { name: 'Reply' }).click();
    await expect(bar).toContainText('Who wins?');
    await expect(field).toBeFocused();
    // Once more, also after a look at the others.
    for (const _time of [1, 2]) {
      await openSheet(page, 'Line 40');
      await sheet.getByRole('button', { name: 'Reply' }).click();
      await expect(bar).toContainText('Line 40');
      await expect(field).toBeFocused();
      await field.blur();
    }
  });
}

const room = (page: Page) => page.locator('[role=button][aria-selected=true]').filter({ visible: true });

for (const way of ['a reply from the general room', 'a push message']) {
  test(`who came by ${way} writes on when the event ends`, async ({ page, services }) => {
    const { ask, say } = await speak(services, 'hiro');
    const events = await ask<Event[]>('mobile/events?lang=en&upcoming=1');
    const event = events.find(({ start_at }) => Date.parse(start_at) < Date.now())!;
    await say(event.uuid, 'What a round!');
    await page.clock.install();
    await enter(page, 'mia', '/bottom-navigation/chat?permissions=granted&os=android');
    await expect(textOf(page, 'What a round!')).toBeVisible();
    const field = page.getByTestId('chat_input');
    if (way === 'a push message') {
      const data = { type: 'chat_reply', chatId: event.uuid };
      await services.push({ message: { notification: { title: 'Hiro' }, data } });
      await page.getByTestId('shown_notification').click();
    } else {
      await field.fill('Two to one');
      await openSheet(page, 'What a round!');
      await page.getByRole('button', { name: 'Reply' }).click();
    }
    await expect(room(page)).toHaveText(event.title);
    if (way !== 'a push message') await expect(field).toHaveValue('Two to one');
    await field.fill('Two to one for her');

    // By then the rooms are asked for anew.
    const over = Date.parse(event.finish_at) + 80_000;
    await moveClocks(services, over, page);
    await expect(room(page)).toHaveText(event.title);
    await expect(field).toHaveValue('Two to one for her');
    if (way !== 'a push message') await expect(page.getByTestId('chat_reply_bar')).toContainText('What a round!');
    await page.getByRole('button', { name: 'Send' }).click();
    await expect(textOf(page, 'Two to one for her')).toBeVisible();

    // The room closes an hour later, also for who is about to answer.
    await openSheet(page, 'Two to one for her');
    const reply = page.getByTestId('chat_message_action').getByRole('button', { name: 'Reply' });
    await expect(reply).toBeVisible();
    await moveClocks(services, over + 3_600_000, page);
    await expect(reply).toHaveCount(0);
  });
}

test('an evening of messages moves nobody who reads further up, and all of it can be read again', async ({
  page,
  services,
}) => {
  const { say } = await speak(services, 'hiro');
  for (let line = 1; line <= 20; line += 1) await say('general', `Early ${line}`);
  await enter(page, 'mia', '/bottom-navigation/chat?permissions=granted');
  await expect(textOf(page, 'Early 20')).toBeInViewport();
  const list = page.getByTestId('chat_messages');
  await list.hover();
  const early = textOf(page, 'Early 5');
  await expect(async () => {
    await page.mouse.wheel(0, -200);
    await expect(early).toBeInViewport({ timeout: 200 });
  }).toPass();
  const told = page.waitForResponse(async (response) => {
    return /general\/messages/.test(response.url()) && (await response.text()).includes('Late 400');
  });
  for (let line = 1; line <= 400; line += 1) await say('general', `Late ${line}`);
  await told;
  await expect(early).toBeInViewport();

  await expect(async () => {
    await page.mouse.wheel(0, 20_000);
    await expect(textOf(page, 'Late 400')).toBeInViewport({ timeout: 200 });
  }).toPass();
  // What was let go by then comes again.
  await say('general', 'Good night!');
  await expect(textOf(page, 'Good night!')).toBeInViewport();
  await expect(async () => {
    await page.mouse.wheel(0, -400);
    await expect(early).toBeInViewport({ timeout: 200 });
  }).toPass();
});
