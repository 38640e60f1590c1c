import type { Locator, Page } from '@playwright/test';
import { moveClocks } from '../clocks';
import { eventsOf, postsOf } from '../content';
import { expect, openAs, test, writeStores, type Services } from '../services';
import { speak } from '../speak';

test.use({ hadAds: false });

type Said = { id: string; body: string };
type Device = { corvaneDevice: { setAppState(status: string): void } };

const setAppState = (page: Page, status: string) =>
  page.evaluate((next) => (globalThis as unknown as Device).corvaneDevice.setAppState(next), status);

/** What was said about a post or an event, or in answer to a comment on it. */
const saidOn = async (services: Services, target: object) => {
  const { ask } = await speak(services, 'hiro');
  return ask<Said[]>(`comments?${new URLSearchParams({ limit: '50', ...target })}`);
};

const say = (page: Page, text: string) =>
  page
    .getByRole('textbox')
    .last()
    .fill(text)
    .then(() => page.getByRole('button', { name: 'Send', exact: true }).click());
/** The place of an ad that doesn't come closes, and moves the button from under the finger. */
const openComments = (page: Page, card: Locator) =>
  expect(async () => {
    if (await page.locator('textarea:not([inert] *)').isVisible()) return;
    await card.getByTestId('news_comments').click({ timeout: 5000 });
    await expect(page.locator('textarea:not([inert] *)')).toBeVisible({ timeout: 5000 });
  }).toPass();
const edgeOf = async (element: Locator) => (await element.boundingBox())!.y;
const commentOf = (page: Page, text: string): Locator => page.getByTestId('comment').filter({ hasText: text }).last();

for (const answered of ['Who wins?', 'The better one.']) {
  test(`an answer reaches whom it was begun for, though others write on: "${answered}"`, async ({ page, services }) => {
    const { ask, comment } = await speak(services, 'hiro');
    const [event] = await eventsOf(services, 'upcoming');
    const target = { target_type: 'event', target_id: event!.uuid };
    const question = await comment('Who wins?', target);
    const answer = await comment('The better one.', { ...target, parent_id: question });
    const parent_id = answered === 'Who wins?' ? question : answer;
    await openAs(page, 'mia', `/events/${event!.id}?permissions=denied&os=android&keyboard=on`);
    await page.getByTestId('comments_header').scrollIntoViewIfNeeded();
    await commentOf(page, answered).getByRole('button', { name: 'Reply' }).click();
    for (let line = 1; line <= 5; line += 1) await ask('comments', { ...target, body: `Line ${line}` });
    await expect(commentOf(page, 'Line 5')).toBeVisible();
    // Who is being answered stays, also out of sight; the others go.
    await page.getByTestId('fight_image').scrollIntoViewIfNeeded();
    await expect(commentOf(page, 'Line 2')).toHaveCount(0);
    await expect(commentOf(page, answered)).toHaveCount(1);
    await say(page, 'She does.');
    await expect(commentOf(page, 'She does.')).toBeInViewport();
    await expect
      .poll(async () => (await saidOn(services, { ...target, parent_id })).map(({ body }) => body))
      .toContain('She does.');
    await expect(page.getByRole('textbox')).toHaveValue('');
  });
}

test('who reads and writes answers keeps the place when a dozen others write', async ({ page, services }) => {
  const { ask, comment, commentOften } = await speak(services, 'hiro');
  const post = (await postsOf(services)).find(({ is_featured }) => !is_featured)!;
  const target = { target_type: 'post', target_id: post.uuid };
  await commentOften(target);
  const parent_id = await comment('Who wins?', target);
  for (const body of ['Red.', 'Blue.', 'Nobody.']) await comment(body, { ...target, parent_id });
  await openAs(page, 'mia', '/?permissions=denied');
  await page.getByTestId('tab_bar_news').click();
  await openComments(page, page.getByTestId('news_item').filter({ hasText: post.title }));
  await commentOf(page, 'Nobody.').getByRole('button', { name: 'Reply' }).click();
  await say(page, 'Both.');
  const own = commentOf(page, 'Both.');
  await own.hover();
  await page.mouse.wheel(0, 200);
  const scrolled = () =>
    own.evaluate((row) => {
      let list = row.parentElement;
      while (list && !list.scrollTop) list = list.parentElement;
      return list?.scrollTop ?? 0;
    });
  await expect.poll(scrolled).toBeGreaterThan(150);
  const place = await edgeOf(own);
  for (let line = 1; line <= 12; line += 1) await ask('comments', { ...target, body: `Line ${line}` });
  await expect.poll(scrolled).toBeGreaterThan(1000);
  expect(await edgeOf(own)).toBe(place);
});

test('the window of a comment stays its own while others write, and acts on that one', async ({ page, services }) => {
  const { ask } = await speak(services, 'hiro');
  const post = (await postsOf(services)).find(({ is_featured }) => is_featured)!;
  const target = { target_type: 'post', target_id: post.uuid };
  for (let line = 1; line <= 12; line += 1) await ask('comments', { ...target, body: `Line ${line}` });
  await openAs(page, 'nora', '/?permissions=denied&ads=none');
  await writeStores(page, [{ store: 'settings', key: 'admin_local', value: 'true' }]);
  await page.reload();
  await page.getByTestId('tab_bar_news').click();
  await openComments(page, page.getByTestId('news_item_featured').filter({ hasText: post.title }));
  await page.getByRole('combobox', { name: 'Most popular' }).selectOption('Most recent');
  await commentOf(page, 'Line 11').getByTestId('comment_text').click({ delay: 700 });
  const actions = page.getByTestId('comment_modal_action');
  await expect(actions).toContainText('Line 11');
  const isTold = page.waitForResponse(async (response) => {
    return /comments\?/.test(response.url()) && (await response.text()).includes('Line 40');
  });
  for (let line = 13; line <= 40; line += 1) await ask('comments', { ...target, body: `Line ${line}` });
  await isTold;
  await expect(actions).toContainText('Line 11');
  await actions.getByRole('button', { name: 'Delete' }).click();
  await expect(actions).toHaveCount(0);
  await expect
    .poll(async () => (await saidOn(services, target)).filter(({ body }) => /^Line 1\d$/.test(body)).length)
    .toBe(9);
  expect((await saidOn(services, target)).map(({ body }) => body)).not.toContain('Line 11');
});

for (const [device, kind] of [
  ['phone', 'news_item_featured'],
  ['tablet', 'news_item'],
] as const) {
  test(`a comment goes to the post it was begun for, whatever comes in above, on a ${device}`, async ({
    page,
    services,
  }) => {
    if (device === 'tablet') await page.setViewportSize({ width: 1024, height: 1800 });
    const posts = await postsOf(services);
    const post = posts.find(({ is_featured }) => Boolean(is_featured) === (kind === 'news_item_featured'))!;
    // The newest stands where nobody has to scroll.
    await services.control('content', { posts: [{ id: post.id, post_at: new Date().toISOString() }] });
    await page.clock.install();
    await openAs(page, 'mia', `/?permissions=denied&device=${device}&frame=off&ads=none`);
    await page.getByTestId('tab_bar_news').click();
    const card = page.getByTestId(kind).filter({ hasText: post.title });
    await openComments(page, card);
    const field = page.getByPlaceholder('Write a comment...');
    await field.fill('I was there.');

    // A breaking story, and others.
    const post_at = new Date().toISOString();
    const news = posts
      .slice(-12)
      .map(({ id }, index) => ({ id, post_at, title: `Breaking ${index}`, is_featured: Number(index === 0) }));
    await services.control('content', { posts: news });
    await setAppState(page, 'background');
    await moveClocks(services, Date.now() + 61_000, page);
    await setAppState(page, 'active');
    const feed = page.getByTestId('news_list');
    for (const title of ['Breaking 0', 'Breaking 1'])
      await expect(feed.getByText(title, { exact: true })).toHaveCount(1);

    await expect(field).toHaveValue('I was there.');
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    const target = { target_type: 'post', target_id: post.uuid };
    await expect.poll(async () => (await saidOn(services, target)).map(({ body }) => body)).toContain('I was there.');
  });
}

for (const from of ['the feed', 'its page']) {
  test(`a pushed post opens in front of another one's comments, and what was typed there waits: from ${from}`, async ({
    page,
    services,
  }) => {
    const [post, other] = (await postsOf(services)).filter(({ is_featured }) => is_featured);
    await openAs(page, 'mia', '/?permissions=granted&os=android&keyboard=on&ads=none');
    await page.getByTestId('tab_bar_news').click();
    const card = page.getByTestId('news_item_featured').filter({ hasText: post!.title });
    const shown = page.getByTestId('news_screen');
    const open = async () => {
      if (from === 'its page') await card.getByText(post!.title).click();
      await openComments(page, from === 'its page' ? shown : card);
    };
    await open();
    const field = page.locator('textarea:not([inert] *)');
    await field.fill('Half a thought');
    await services.push({ message: { notification: { title: 'Just in' }, data: { newsUUID: other!.uuid } } });
    await page.getByTestId('shown_notification').click();
    await expect(shown).toHaveAttribute('aria-label', other!.title);
    await expect(page.getByTestId('keyboard')).toHaveCount(0);
    // Nothing lies over it.
    await shown.getByTestId('news_title').click();

    await shown.getByTestId('back_button').click();
    await open();
    await expect(field).toHaveValue('Half a thought');
    await field.press('End');
    await page.keyboard.type(', and the rest');
    await expect
      .poll(async () => (await edgeOf(page.getByTestId('keyboard'))) - (await edgeOf(field)))
      .toBeLessThan(60);
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    await expect(commentOf(page, 'Half a thought, and the rest')).toBeVisible();
  });
}
