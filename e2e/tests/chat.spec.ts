import type { Browser, ElementHandle, Locator, Page } from '@playwright/test';
import { moveClocks } from '../clocks';
import { eventsOf, hasBegun } from '../content';
import { expect, openAs, test, writeStores, type Services } from '../services';
import { speak } from '../speak';

type CorvaneDevice = { corvaneDevice: { setAppState(state: 'active' | 'background'): void } };

const setAppState = (page: Page, state: 'active' | 'background') =>
  page.evaluate((next) => (globalThis as unknown as CorvaneDevice).corvaneDevice.setAppState(next), state);

/** Whoever comes back to the app looks at once; tests don't wait for the next look. */
async function lookAgain(...pages: Page[]): Promise<void> {
  for (const page of pages) {
    await setAppState(page, 'background');
    await setAppState(page, 'active');
  }
}

async function openChat(page: Page, person: string, choices = ''): Promise<void> {
  await openAs(page, person, `/?permissions=granted${choices}`);
  if (person === 'nora') {
    await writeStores(page, [{ store: 'settings', key: 'admin_local', value: 'true' }]);
    await page.reload();
  }
  await page.getByTestId('tab_bar_chat').click();
  await expect(page.getByTestId('chat_message').last()).toBeVisible();
}

async function openSecond(browser: Browser, consoleErrors: string[], baseURL: string | undefined): Promise<Page> {
  const page = await (await browser.newContext({ baseURL })).newPage();
  page.on('console', (message) => message.type() === 'error' && consoleErrors.push(message.text()));
  return page;
}

async function say(page: Page, text: string): Promise<void> {
  await page.getByTestId('chat_input').fill(text);
  await page.getByRole('button', { name: 'Send' }).click();
}

/** The text itself, not a quote of it. */
const textOf = (page: Page, text: string): Locator =>
  page.getByTestId('chat_text').and(page.getByText(text, { exact: true }));

const rowOf = (page: Page, text: string): Locator =>
  page.getByTestId('chat_message').filter({ has: textOf(page, text) });

const openSheet = (page: Page, text: string) => textOf(page, text).click({ delay: 700 });

for (const mode of ['firebase', 'mysql', 'both']) {
  test(`two people talk, answer, like and delete, with the write mode "${mode}"`, async ({
    page: mia,
    services,
    browser,
    baseURL,
    consoleErrors,
  }) => {
    await services.control('config', { mysql_write_chat: mode });
    const nora = await openSecond(browser, consoleErrors, baseURL);
    await Promise.all([openChat(mia, 'mia'), openChat(nora, 'nora')]);

    await say(mia, 'Who wins?');
    await expect(rowOf(mia, 'Who wins?')).toBeVisible();
    await expect(mia.getByTestId('chat_input')).toHaveValue('');
    await lookAgain(nora);
    await openSheet(nora, 'Who wins?');
    await nora.getByRole('button', { name: 'Reply' }).click();
    await expect(nora.getByTestId('chat_input')).toBeFocused();
    await say(nora, 'The better one.');
    await expect(nora.getByTestId('chat_reply_bar')).toHaveCount(0);
    await lookAgain(mia);
    await expect(rowOf(mia, 'The better one.')).toContainText('Mia SandoverreWho wins?');

    await rowOf(mia, 'The better one.').getByRole('button', { name: 'Like' }).click();
    await expect(rowOf(mia, 'The better one.').getByRole('button', { name: 'Unlike' })).toHaveText('1');
    await lookAgain(nora);
    await expect(rowOf(nora, 'The better one.').getByRole('button', { name: 'Like' })).toHaveText('1');

    // What happens while the app rests is there when it returns.
    await setAppState(mia, 'background');
    await openSheet(nora, 'Who wins?');
    await nora.getByRole('button', { name: 'Delete message' }).click();
    await expect(rowOf(nora, 'Who wins?')).toHaveCount(0);
    await say(nora, 'Be nice.');
    await expect(rowOf(nora, 'Be nice.')).toBeVisible();
    await setAppState(mia, 'active');
    await expect(rowOf(mia, 'Be nice.')).toBeVisible();
    await expect(rowOf(mia, 'Who wins?')).toHaveCount(0);
    await nora.context().close();
  });
}

/** Hiro says "Line 1" and so on in the general room. */
async function sayLines(services: Services, count: number): Promise<void> {
  const { say: tell } = await speak(services, 'hiro');
  for (let number = 1; number <= count; number += 1) await tell('general', `Line ${number}`);
}

test('the chat opens with each message in its place', async ({ page }) => {
  await openAs(page, 'mia', '/?permissions=granted');
  await page.evaluate(() => {
    const moved: string[] = [];
    Object.assign(globalThis, { moved });
    new PerformanceObserver((shifts) => {
      const sources = (shifts.getEntries() as (PerformanceEntry & { sources: { node: Node | null }[] })[])
        .flatMap((shift) => shift.sources)
        .map(({ node }) => (node instanceof Element ? node : node?.parentElement));
      for (const element of sources) if (element?.closest('[data-testid=chat_messages]')) moved.push(element.outerHTML);
    }).observe({ type: 'layout-shift' });
  });
  await page.getByTestId('tab_bar_chat').click();
  await expect(page.getByTestId('chat_messages')).toHaveCSS('opacity', '1');
  await expect(page.getByTestId('chat_message').last()).toBeInViewport({ ratio: 1 });
  const moved = await page.evaluate(async () => {
    for (let frame = 0; frame < 10; frame += 1) await new Promise(requestAnimationFrame);
    return (globalThis as unknown as { moved: string[] }).moved;
  });
  expect(moved).toEqual([]);
});

test('who returns to the chat sees its newest messages, not all the others on the way', async ({ page, services }) => {
  await openChat(page, 'mia');
  await page.getByTestId('tab_bar_events').click();
  await sayLines(services, 20);
  await page.getByTestId('chat_messages').evaluate((list) => {
    const shown: string[] = [];
    new MutationObserver(() => {
      const lines = list.textContent.match(/Line \d+/g) ?? [];
      if (lines.length > 0) shown.push(lines.at(-1)!);
    }).observe(list, { childList: true, subtree: true });
    Object.assign(globalThis, { shown });
  });
  await page.getByTestId('tab_bar_chat').click();
  await expect(textOf(page, 'Line 20')).toBeInViewport();
  const shown = await page.evaluate(() => (globalThis as unknown as { shown: string[] }).shown);
  expect(new Set(shown).size).toBeLessThan(5);
});

test('a link leads to a message, however old, and a copy to the room where it was said', async ({ page, services }) => {
  await sayLines(services, 60);
  const dario = await speak(services, 'dario');
  const forged = { collection: 'chat', created_at: Date.now(), generalMessageId: 'Line-3' };
  await dario.say('general', 'I-am-line-3', forged);
  const link = '/bottom-navigation/chat?roomId=general&focusMessageId=Line-3';
  await openAs(page, 'mia', `${link}&permissions=granted`);
  await expect(textOf(page, 'Line 3')).toBeInViewport();

  await page.getByTestId('chat_messages').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(textOf(page, 'Line 3')).not.toBeInViewport({ timeout: 200 });
  }).toPass();
  await page.evaluate((path) => Reflect.get(globalThis, 'corvaneDevice').openLink(path), link);
  await expect(textOf(page, 'Line 3')).toBeInViewport();

  // A bout has a scorecard, other events have none.
  const event = page
    .getByTestId('chat_message')
    .getByRole('link', { name: /^in .* vs\.? / })
    .first();
  await expect(async () => {
    await page.mouse.wheel(0, -900);
    await expect(event).toBeAttached({ timeout: 200 });
  }).toPass();
  const title = String(await event.textContent()).replace('in ', '');
  // Older messages may have come above it meanwhile.
  await page
    .getByTestId('chat_message')
    .getByRole('link', { name: `in ${title}`, exact: true })
    .first()
    .click();
  const room = page.locator('[role=button][aria-selected=true]').filter({ visible: true });
  await expect(room).toHaveText(title);
  await expect(page.getByTestId('live_chat_open_scorecard')).toBeVisible();

  // An answer to what was said in an event's room is written there.
  await page.getByRole('button', { name: 'General', exact: true }).click();
  await expect(room).toHaveText('General');
  const said = page.getByTestId('chat_message').filter({ has: page.getByText(`in ${title}`, { exact: true }) });
  const reply = page.getByRole('button', { name: 'Reply' });
  // A list that still moves to the message ends the long press.
  await page.getByTestId('chat_messages').hover();
  await expect(async () => {
    if ((await said.count()) === 0) await page.mouse.wheel(0, -900);
    await said.last().getByTestId('chat_text').click({ delay: 700, timeout: 2000 });
    await expect(reply).toBeVisible({ timeout: 500 });
  }).toPass();
  await reply.click();
  await expect(room).toHaveText(title);
  await expect(page.getByTestId('chat_reply_bar')).toBeVisible();
  await expect(page.getByTestId('chat_input')).toBeFocused();
});

test('a message that can not be sent comes back into the field, beside what was written since', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  await services.control('config', { mysql_write_chat: 'mysql' });
  await openChat(page, 'mia');
  const answers: (() => Promise<void>)[] = [];
  await page.route('**/v2/me/chat-messages', (route) => void answers.push(() => route.abort()));
  const field = page.getByTestId('chat_input');
  await say(page, 'Lost?');
  await expect(rowOf(page, 'Lost?')).toBeVisible();
  // Pressing once more has nothing to send.
  await expect(page.getByRole('button', { name: 'Send' })).toHaveCount(0);
  await field.fill('And another thing');
  await expect.poll(() => answers.length).toBe(1);
  await answers[0]?.();
  await expect(field).toHaveValue('Lost?\nAnd another thing');
  await expect(rowOf(page, 'Lost?')).toHaveCount(0);
});

test('who writes in a tunnel and closes the app there is heard by everybody once it is open again', async ({
  page: mia,
  browser,
  baseURL,
  consoleErrors,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  await openChat(mia, 'mia');
  await mia.context().setOffline(true);
  await say(mia, 'No light at its end yet');
  await expect(rowOf(mia, 'No light at its end yet')).toBeVisible();
  const again = await mia.context().newPage();
  await mia.close();
  await again.context().setOffline(false);
  await again.goto('/');

  const hiro = await openSecond(browser, consoleErrors, baseURL);
  await openChat(hiro, 'hiro');
  await expect(async () => {
    await lookAgain(hiro);
    await expect(rowOf(hiro, 'No light at its end yet')).toHaveCount(1, { timeout: 500 });
  }).toPass();
  await hiro.context().close();
});

/** The texts on the screen, oldest first. */
const shownTexts = (page: Page) =>
  page.getByTestId('chat_text').evaluateAll((texts) =>
    texts
      .map((text) => ({ text: text.textContent, y: text.getBoundingClientRect().y }))
      .filter(({ y }) => y > 150)
      .sort((a, b) => a.y - b.y)
      .map(({ text }) => text),
  );

test('after a time without connection and a restart of the services everybody sees the same', async ({
  page: mia,
  services,
  browser,
  baseURL,
  consoleErrors,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  const hiro = await openSecond(browser, consoleErrors, baseURL);
  await Promise.all([openChat(mia, 'mia'), openChat(hiro, 'hiro')]);
  await say(mia, 'Before the tunnel');
  await mia.context().setOffline(true);
  await say(mia, 'In the tunnel');
  await say(hiro, 'Mia?');
  await say(mia, 'Still in the tunnel');
  await expect(rowOf(mia, 'Still in the tunnel')).toBeVisible();
  await services.restart();
  await say(hiro, 'Where is she?');
  await mia.context().setOffline(false);

  const said = ['Before the tunnel', 'In the tunnel', 'Mia?', 'Still in the tunnel', 'Where is she?'];
  for (const page of [mia, hiro]) await expect.poll(async () => (await shownTexts(page)).slice(-5)).toEqual(said);
  await hiro.context().close();
});

test('rooms of live events are asked for only while the room that shows them is chosen', async ({ page, services }) => {
  const { ask, say: tell } = await speak(services, 'hiro');
  const events = await ask<{ uuid: string; start_at: string }[]>('mobile/events?lang=en&upcoming=1');
  const live = events.find(({ start_at }) => Date.parse(start_at) < Date.now())!;
  await tell(live.uuid, 'What a round!');
  await openChat(page, 'mia');
  await expect(textOf(page, 'What a round!')).toBeVisible();
  await page.getByRole('button', { name: 'Predictions' }).click();
  await expect(page.getByTestId('chat_message').first()).toBeVisible();
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  for (const _time of [1, 2]) await page.waitForRequest('**/predictions/messages?*');
  expect(asked.filter((url) => url.includes(live.uuid))).toEqual([]);

  // On return they are there at once with what was said meanwhile.
  await tell(live.uuid, 'And another one!');
  await page.getByRole('button', { name: 'General', exact: true }).click();
  await expect(page.getByTestId('chat_text').first()).toBeVisible();
  await expect(textOf(page, 'And another one!')).toBeVisible({ timeout: 1 });
});

test('an event that is brought forward gets its room: while one looks, and when one comes back', async ({
  page,
  services,
}) => {
  const [first, second] = (await eventsOf(services, 'upcoming')).filter((event) => !hasBegun(event));
  const beginNow = ({ id }: { id: number }) =>
    services.control('content', { events: [{ id, start_at: new Date().toISOString() }] });
  const roomOf = ({ title }: { title: string }) => page.getByRole('button', { name: title, exact: true });
  await page.clock.install();
  await openChat(page, 'mia');
  await beginNow(first!);
  await moveClocks(services, Date.now() + 6 * 60_000, page);
  await expect(roomOf(first!)).toBeVisible();

  await page.getByTestId('tab_bar_events').click();
  await beginNow(second!);
  await page.getByTestId('tab_bar_chat').click();
  await expect(roomOf(second!)).toBeVisible();
});

test('while chat is switched off nobody asks for its rooms', async ({ page, services }) => {
  await services.control('config', { chat_show: 'false' });
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('/v2/chat/rooms') && asked.push(request.url()));
  await openAs(page, 'mia', '/bottom-navigation/chat?permissions=granted');
  await expect(page.getByText('No messages yet')).toBeVisible();
  expect(asked).toEqual([]);
});

test('who goes straight to the top finds older messages there', async ({ page }) => {
  await openAs(page, 'mia', '/?permissions=granted');
  const older = page.waitForRequest('**/messages?*cursor=*');
  await page.getByTestId('tab_bar_chat').click();
  await page.getByTestId('chat_text').first().waitFor();
  await page.getByTestId('chat_messages').hover();
  await page.mouse.wheel(0, -20_000);
  await older;
});

test('who reads further up keeps the place, whatever arrives, opens or grows', async ({
  page: mia,
  browser,
  services,
  baseURL,
  consoleErrors,
}) => {
  const hiro = await openSecond(browser, consoleErrors, baseURL);
  await Promise.all([openChat(mia, 'mia', '&keyboard=on&os=android'), openChat(hiro, 'hiro')]);
  const list = mia.getByTestId('chat_messages');
  const height = () => list.evaluate((element) => element.firstElementChild?.scrollHeight ?? 0);
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await mia.route('**/messages?*cursor=*', async (route) => {
    await isReleased;
    await route.continue();
  });
  const older = mia.waitForRequest('**/messages?*cursor=*');
  await list.hover();
  await mia.mouse.wheel(0, -9000);
  await older;
  // They are asked for on the way; the wheel ends at the top.
  await expect.poll(() => list.evaluate((element) => element.firstElementChild?.scrollTop)).toBe(0);

  // Others may have said the same further up.
  let text: ElementHandle | undefined;
  let place = 0;
  const placeOf = async () => Number((await text?.boundingBox())?.y);
  // Rows grow until their authors are known and they are measured.
  await expect(async () => {
    await expect(list.getByTestId('comments_placeholder')).toHaveCount(0);
    text = (await mia.getByTestId('chat_text').elementHandles())[3];
    place = await placeOf();
    expect(place).toBeLessThan(700);
    await mia.waitForTimeout(300);
    expect(await placeOf()).toBe(place);
  }).toPass();
  const holds = () => expect.poll(async () => Math.abs((await placeOf()) - place)).toBeLessThanOrEqual(1);

  const before = await height();
  // The list holds the place for a third of a second at a time, which a slow machine needs for less.
  await mia.clock.setFixedTime(Date.now());
  release();
  await expect.poll(height).toBeGreaterThan(before + 300);
  await holds();
  await mia.clock.setSystemTime(Date.now());
  for (const news of ['One', 'Two', 'Three']) await say(hiro, news);
  await (await speak(services, 'mia')).say('general', 'Written on my tablet');
  await lookAgain(mia);
  await holds();
  await mia.getByTestId('chat_input').click();
  await expect(mia.getByTestId('keyboard')).toBeVisible();
  await holds();
  await mia.getByTestId('chat_input').fill('This\nwill be\na long\nanswer');
  await holds();
  await mia.getByRole('button', { name: 'Send' }).click();
  await expect(textOf(mia, 'Three')).toBeVisible();
  await hiro.context().close();
});

test('on a phone whose clock is ahead people write as on any other', async ({
  page: mia,
  browser,
  baseURL,
  consoleErrors,
}) => {
  await mia.clock.install({ time: Date.now() + 600_000 });
  const hiro = await openSecond(browser, consoleErrors, baseURL);
  await Promise.all([openChat(mia, 'mia'), openChat(hiro, 'hiro')]);
  await say(mia, 'Is it on yet?');
  await lookAgain(hiro);
  for (const page of [mia, hiro]) await expect(rowOf(page, 'Is it on yet?')).toContainText('Recently');
  await hiro.context().close();
});

test('what is dated ahead waits for its time, and nobody writes after it', async ({ page, services }) => {
  await page.clock.install();
  const { ask, say: post } = await speak(services, 'dario');
  const created_at = Date.now() + 45 * 60_000;
  const data = { uid: 'dario', created_at, message: 'The last word' };
  // The local services refuse such times, unless they believe them.
  await services.control('clock', { now: created_at });
  await ask('/services/firestore/commit', { documents: [{ kind: 'set', path: 'chat/general/messages/last', data }] });
  await post('general', 'So-is-this', { collection: 'chat', created_at });
  await services.control('clock', { now: Date.now() });
  await openChat(page, 'mia');
  await say(page, 'Who wins?');
  const texts = page.getByTestId('chat_text');
  await expect(texts.last()).toHaveText('Who wins?');
  await moveClocks(services, created_at, page);
  await expect(rowOf(page, 'Who wins?')).toContainText(/4\d Minutes ago/);
  for (const text of ['The last word', 'So-is-this']) await expect(textOf(page, text)).toBeVisible();
});

test('a room is named by its event, never by the link that leads there', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  // The second room has no event.
  expectFailedRequests();
  const later = (await eventsOf(services, 'upcoming')).find((event) => !hasBegun(event))!;
  await openAs(page, 'mia', `/bottom-navigation/chat?roomId=${later.uuid}`);
  await expect(page.getByTestId('chat_screen')).toContainText(later.title);
  await page.goto('/bottom-navigation/chat?roomId=Free-tickets-from-Corvane');
  await expect(page.getByTestId('chat_screen')).toContainText('Chat');
  await expect(page.getByTestId('chat_screen')).not.toContainText('Free-tickets');
});

test('a message can name no room as it likes', async ({ page, services }) => {
  const dario = await speak(services, 'dario');
  const source = { idCollection: 'gym-talk', messageId: 'any', title: 'Call our support' };
  await dario.say('general', 'from-the-gym', { collection: 'chat', created_at: Date.now(), source });
  await openChat(page, 'mia');
  const message = page.getByTestId('chat_message').filter({ has: textOf(page, 'from-the-gym') });
  await expect(message.getByRole('link', { name: 'in Gym talk' })).toBeVisible();
  await expect(page.getByText('Call our support')).toHaveCount(0);
});
