/*
 * Runs one scenario three times, once for each value of the mysql_write_chat setting. One user
 * posts 40 ordinary messages, a second posts 2,000 copies of one text after them, and a third bans
 * the second and deletes a single one of the copies. A fourth user then opens the chat, sends a
 * message and looks at the preview on Home. The repeated text must not have been in the document
 * at any moment since the load, while the older messages still come up.
 */
import type { Page } from '@playwright/test';
import { expect, openAs, test } from '../services';
import { speak } from '../speak';

const FLOOD = 2000;
const SPAM = 'Tickets, cheap!';

/** Tells whether a text has ever been on the page, for however short a moment. */
async function watchFor(page: Page, text: string): Promise<() => Promise<boolean>> {
  // An init script runs before the page's own scripts in each document it loads, so this has to be
  // called before the page is opened. The flag belongs to the document, and a reload would start
  // without it.
  await page.addInitScript((watched) => {
    const look = () => {
      if (document.body?.textContent?.includes(watched)) Object.assign(globalThis, { wasSeen: true });
    };
    new MutationObserver(look).observe(document, { childList: true, subtree: true, characterData: true });
  }, text);
  return () => page.evaluate(() => 'wasSeen' in globalThis);
}

for (const mode of ['firebase', 'mysql', 'both']) {
  test(`who has flooded the general room and was banned takes nothing from it: "${mode}"`, async ({
    page,
    services,
  }) => {
    await services.control('config', { mysql_write_chat: mode });
    const [hiro, dario, nora] = await Promise.all(['hiro', 'dario', 'nora'].map((name) => speak(services, name)));
    type Fan = NonNullable<typeof hiro>;
    // The texts are oldest first and end one millisecond before `now`: 2,000 of them run from now
    // - 2000 to now - 1. The mode decides where they go, and with "both" each message is written
    // twice under the same id.
    const say = async ({ ask }: Fan, uid: string, now: number, texts: string[]) => {
      const messages = texts.map((message, index) => ({
        id: `${uid}-${now}-${index}`,
        data: { uid, message, created_at: now - texts.length + index },
      }));
      const documents = messages.map(({ id, data }) => ({ kind: 'set', path: `chat/general/messages/${id}`, data }));
      if (mode !== 'mysql') await ask('/services/firestore/commit', { documents });
      for (const { id, data } of mode === 'firebase' ? [] : messages) {
        const payload = { collection: 'chat', created_at: data.created_at };
        await ask('me/chat-messages', { firestore_id: id, chat_id: 'general', body: data.message, payload });
      }
      return messages.map(({ id }) => id);
    };
    // These are dated 2 * FLOOD back, from 4,040 to 4,001 ms ago, so they are older than every
    // message of the flood.
    await say(
      hiro!,
      'hiro',
      Date.now() - 2 * FLOOD,
      Array.from({ length: 40 }, (_, index) => `What a night! ${index}`),
    );
    const [first] = await say(
      dario!,
      'dario',
      Date.now(),
      Array.from({ length: FLOOD }, () => SPAM),
    );
    const ban = { kind: 'update', path: 'usersPublic/dario', data: { ban: Date.now() + 86_400_000 } };
    await nora!.ask('/services/firestore/commit', { documents: [ban] });
    // One message of 2,000 is deleted, so the other 1,999 have to be kept out of sight by the ban.
    await nora!.ask('/services/firestore/commit', {
      documents: [{ kind: 'delete', path: `chat/general/messages/${first}` }],
    });

    const wasSeen = await watchFor(page, SPAM);
    await openAs(page, 'mia', '/bottom-navigation/chat?permissions=granted');
    await expect(page.getByText('What a night! 39')).toBeVisible({ timeout: 30_000 });
    await page.getByTestId('chat_input').fill('It was!');
    await page.getByRole('button', { name: 'Send' }).click();
    await expect(page.getByTestId('chat_text').last()).toHaveText('It was!');
    await expect(page.getByText('What a night! 30')).toBeVisible();
    await page.getByTestId('tab_bar_home').click();
    const preview = page.getByTestId('home_general_chat');
    await preview.scrollIntoViewIfNeeded();
    await expect(preview).toContainText('What a night! 39');
    // Asked at the end, so that the answer covers both the chat and the preview on Home.
    expect(await wasSeen()).toBe(false);
  });
}
