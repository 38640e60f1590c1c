import type { Locator, Page } from '@playwright/test';
import { ask, eventsOf, postsOf } from '../content';
import { expect, openAs, test, writeStores, type Services } from '../services';
import { speak } from '../speak';

/** An event or a post that people talk about. */
async function talkedAbout(services: Services, type: 'event' | 'post') {
  for (const subject of type === 'event' ? await eventsOf(services, 'upcoming') : await postsOf(services)) {
    const said = await ask<unknown[]>(services, `comments?target_type=${type}&target_id=${subject.uuid}`);
    if (said.length > 2) return subject;
  }
  throw new Error('Nobody talks');
}

const edgesOf = async (element: Locator) => {
  const { y, height } = (await element.boundingBox())!;
  return { top: y, bottom: y + height };
};

/** The field stands on the drawn keyboard, and the comment that is answered above it. */
async function expectInSight(page: Page, field: Locator, comment: Locator): Promise<void> {
  await expect(async () => {
    const [keyboard, input, answered] = await Promise.all([page.getByTestId('keyboard'), field, comment].map(edgesOf));
    expect(keyboard!.top - input!.bottom).toBeGreaterThanOrEqual(0);
    expect(keyboard!.top - input!.bottom).toBeLessThan(40);
    expect(answered!.top).toBeLessThan(input!.top);
    expect(answered!.top).toBeGreaterThan(0);
  }).toPass();
}

/** Whoever presses "Send" waits until the field has come to rest on the keyboard. */
async function send(page: Page, field: Locator): Promise<void> {
  let last: number | undefined;
  await expect(async () => {
    const [keyboard, input] = await Promise.all([page.getByTestId('keyboard'), field].map(edgesOf));
    const gap = keyboard!.top - input!.bottom;
    const isAtRest = gap === last && gap >= 0 && gap < 40;
    last = gap;
    expect(isAtRest).toBe(true);
  }).toPass();
  await page.getByRole('button', { name: 'Send', exact: true }).click();
}

const replyTo = (comment: Locator) => comment.getByRole('button', { name: 'Reply' }).press('Enter');

for (const os of ['android', 'ios']) {
  test(`as ${os}: from a card of the feed to its comments, an answer that fails at first, and back to the same place`, async ({
    page,
    services,
    expectFailedRequests,
  }) => {
    expectFailedRequests();
    // Where documents are written too, nothing fails.
    await services.control('config', { mysql_write_comments: 'mysql' });
    const post = (await postsOf(services)).find(({ is_featured }) => !is_featured)!;
    const { comment: write, commentOften } = await speak(services, 'hiro');
    const target = { target_type: 'post', target_id: post.uuid };
    await commentOften(target);
    await write('Who wins?', target);
    await openAs(page, 'mia', `/?os=${os}&keyboard=on&permissions=denied`);
    await page.getByTestId('tab_bar_news').click();
    const opener = page.getByTestId('news_item').filter({ hasText: post.title }).getByTestId('news_comments');
    await expect(opener).toHaveText(/\d/);
    await opener.scrollIntoViewIfNeeded();
    const place = await opener.boundingBox();
    await opener.click();

    await expect(page.getByTestId('comment').first()).toBeVisible();
    // Others may come in above whose authors are still asked for.
    await expect(page.getByTestId('comments_placeholder').filter({ visible: true })).toHaveCount(0);
    // The list may keep its rows in another order later.
    const text = await page.getByTestId('comment').first().getByTestId('comment_text').first().innerText();
    const comment = page.getByTestId('comment').filter({ hasText: text }).first();
    await replyTo(comment);
    const field = page.getByPlaceholder('Write a reply...');
    await expectInSight(page, field, comment);
    await field.fill('I would not bet on it.');
    await page.route('**/v2/comments', (route) => route.abort());
    await send(page, field);
    await expect(page.getByText('Comment not sent')).toBeVisible();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(field).toHaveValue('I would not bet on it.');

    await page.unroute('**/v2/comments');
    await expectInSight(page, field, comment);
    await send(page, field);
    await expect(page.getByTestId('comment_text').filter({ hasText: 'I would not bet on it.' })).toBeVisible();
    const root = page.getByPlaceholder('Write a comment...');
    await expect(root).toHaveValue('');

    // From further down the list, its author is brought to a new comment.
    await expect(async () => {
      // The sheet sinks once the keyboard has gone.
      await comment.hover();
      await page.mouse.wheel(0, 900);
      await expect(comment).not.toBeInViewport({ timeout: 200 });
    }).toPass();
    await root.fill('First bell!');
    await send(page, root);
    await expect(page.getByTestId('comment_text').filter({ hasText: 'First bell!' })).toBeInViewport();
    await page.keyboard.press('Escape');
    await expect(page.getByTestId('comment')).toHaveCount(0);
    expect((await opener.boundingBox())?.y).toBe(place?.y);
  });
}

test('without an on-screen keyboard the field rests at the bottom edge, wherever the page is scrolled to', async ({
  page,
  services,
}) => {
  const { id } = await talkedAbout(services, 'event');
  await openAs(page, 'mia', `/events/${id}?permissions=denied`);
  await page.getByRole('button', { name: 'Write a comment...' }).tap();
  // Somebody types before the field has come up.
  await page.keyboard.type('First bell!');
  const field = page.getByRole('textbox');
  await expect(field).toHaveValue('First bell!');
  // Whoever would tap it waits until it has come to rest.
  await field.tap({ trial: true });
  await expect(field).toBeInViewport({ ratio: 1 });
  const place = await field.boundingBox();
  const poster = page.getByTestId('fight_image');
  await page.mouse.move(200, 300);
  await page.mouse.wheel(0, -9000);
  await expect(poster).toBeInViewport();
  await page.keyboard.type(' Ready?');
  await expect(field).toHaveValue('First bell! Ready?');
  expect(await field.boundingBox()).toEqual(place);
});

test('who is being answered comes into view above the keyboard, and stays there while others write', async ({
  page,
  services,
}) => {
  const { id, uuid } = await talkedAbout(services, 'post');
  const hiro = await speak(services, 'hiro');
  const target = { target_type: 'post', target_id: uuid };
  await hiro.comment('Who wins?', target);
  await openAs(page, 'mia', `/posts/${id}?keyboard=on&permissions=denied`);
  const said = (text: string) => page.getByTestId('comment').filter({ hasText: text });
  await said('Who wins?').scrollIntoViewIfNeeded();
  await replyTo(said('Who wins?'));
  const field = page.getByPlaceholder('Write a reply...');
  await expectInSight(page, field, said('Who wins?'));
  for (const text of ['Red.', 'Blue.', 'Nobody.']) await hiro.comment(text, target);
  await expect(said('Nobody.')).toBeAttached();
  await expectInSight(page, field, said('Who wins?'));
});

test('two people talk below an event, and a moderator ends it', async ({
  page: mia,
  browser,
  services,
  expectFailedRequests,
}) => {
  // The service takes an answer once it has what is answered.
  expectFailedRequests();
  await services.control('config', { comments_sort: 'true' });
  const { id } = await talkedAbout(services, 'event');
  const viewport = mia.viewportSize();
  const [hiro, nora] = await Promise.all(
    ['hiro', 'nora'].map(async () => (await browser.newContext({ viewport })).newPage()),
  );
  const addressAs = (os: string) => `${services.url}/events/${id}?os=${os}&keyboard=on&permissions=denied`;
  await Promise.all([
    openAs(mia, 'mia', addressAs('ios')),
    openAs(hiro!, 'hiro', addressAs('android')),
    openAs(nora!, 'nora', addressAs('ios')),
  ]);
  await writeStores(nora!, [{ store: 'settings', key: 'admin_local', value: 'true' }]);
  await nora!.reload();
  const say = async (page: Page, text: string) => {
    await page.getByRole('textbox').last().fill(text);
    await page.getByRole('button', { name: 'Send', exact: true }).click();
  };
  const sortByTime = (page: Page) => page.getByRole('combobox', { name: 'Most popular' }).selectOption('Most recent');
  const said = (page: Page, text: string) => page.getByTestId('comment').filter({ hasText: text }).last();

  await mia.getByRole('button', { name: 'Write a comment...' }).press('Enter');
  await say(mia, 'Tonight it ends early.');
  await expect(said(mia, 'Tonight it ends early.')).toBeInViewport({ ratio: 1 });
  // Only what somebody can see is kept up to date.
  await hiro!.getByTestId('comments_header').scrollIntoViewIfNeeded();
  // What nobody has liked yet may not be among the most popular few.
  await sortByTime(hiro!);
  await replyTo(said(hiro!, 'Tonight it ends early.'));
  const answer = hiro!.getByPlaceholder('Write a reply...');
  await expectInSight(hiro!, answer, said(hiro!, 'Tonight it ends early.'));
  await hiro!.route('**/v2/comments', (route) => route.abort());
  await say(hiro!, 'It never does.');
  await expect(said(hiro!, 'It never does.')).toBeVisible();
  await hiro!.unroute('**/v2/comments');
  await expect(said(mia, 'It never does.')).toBeVisible();

  // Whoever writes sees it on the card, though others are more popular and talks among a few are closed at first.
  await replyTo(said(mia, 'It never does.'));
  await say(mia, 'We will see.');
  for (const text of ['Tonight it ends early.', 'It never does.', 'We will see.']) {
    await expect(said(mia, text)).toBeVisible();
  }

  await nora!.getByTestId('comments_header').scrollIntoViewIfNeeded();
  await sortByTime(nora!);
  const comment = said(nora!, 'Tonight it ends early.');
  await comment.getByTestId('comment_text').click({ delay: 700 });
  await nora!.getByRole('button', { name: 'Delete' }).click();
  await expect(said(mia, 'Tonight it ends early.')).toHaveCount(0);
  await expect(said(hiro!, 'Tonight it ends early.')).toHaveCount(0);
  for (const page of [hiro, nora]) await page!.context().close();
});

test('who was there and who comes late see the same answers, and the same order', async ({
  page: hiro,
  browser,
  services,
}) => {
  await services.control('config', { comments_sort: 'true' });
  const { id, uuid } = await talkedAbout(services, 'event');
  const { comment } = await speak(services, 'salma');
  const target = { target_type: 'event', target_id: uuid };
  const parent_id = await comment('Who wins?', target);
  for (let number = 1; number <= 5; number += 1) await comment(`Answer ${number}`, { ...target, parent_id });
  const textsOf = (page: Page) => page.getByTestId('fight_screen').getByTestId('comment_text');
  const answersOf = (page: Page) => textsOf(page).filter({ hasText: 'Answer' });
  const open = async (page: Page, person: string) => {
    await openAs(page, person, `${services.url}/events/${id}?permissions=denied&ads=none`);
    await page.getByTestId('comments_header').scrollIntoViewIfNeeded();
    await page.getByRole('combobox', { name: 'Most popular' }).selectOption('Most recent');
  };

  await open(hiro, 'hiro');
  await expect(answersOf(hiro)).toHaveText(['Answer 3', 'Answer 4', 'Answer 5']);
  await comment('Answer 6', { ...target, parent_id });
  const mia = await (await browser.newContext({ viewport: hiro.viewportSize() })).newPage();
  await open(mia, 'mia');
  await expect(answersOf(mia)).toHaveText(['Answer 4', 'Answer 5', 'Answer 6']);
  // What somebody reads stays.
  await expect(answersOf(hiro)).toHaveText(['Answer 3', 'Answer 4', 'Answer 5', 'Answer 6']);
  const read = textsOf(hiro).filter({ hasText: 'Who wins?' });
  await read.evaluate((text) => text.scrollIntoView());

  for (let number = 1; number <= 30; number += 1) await comment(`Line ${number}`, target);
  await expect(textsOf(hiro).filter({ hasText: 'Line 30' })).toHaveCount(1);
  await expect(read).toBeInViewport();
  for (const page of [hiro, mia]) {
    await expect(textsOf(page).first()).toHaveText('Line 30');
    await page.getByTestId('fight_image').scrollIntoViewIfNeeded();
    await expect(textsOf(page)).toHaveText(['Line 30', 'Line 29', 'Line 28']);
    // What people like is older than all of these.
    await page.getByRole('combobox', { name: 'Most recent' }).selectOption('Most popular');
    await expect(textsOf(page).filter({ hasText: 'Line' })).toHaveCount(0);
  }
  // The answers come after the comments.
  await expect(async () =>
    expect(await textsOf(hiro).allTextContents()).toEqual(await textsOf(mia).allTextContents()),
  ).toPass();
  await mia.context().close();
});

test('who has written nothing finds the way back from the own comments', async ({ page, services }) => {
  await services.control('config', { comments_sort: 'true' });
  const { id } = await talkedAbout(services, 'event');
  await openAs(page, 'lena', `/events/${id}?permissions=denied`);
  await page.getByTestId('comments_header').scrollIntoViewIfNeeded();
  await page.getByRole('combobox', { name: 'Most popular' }).selectOption('My comments');
  await expect(page.getByTestId('comment')).toHaveCount(0);
  await page.getByRole('combobox', { name: 'My comments' }).selectOption('Most recent');
  await expect(page.getByTestId('comment').first()).toBeVisible();
});

test('what a banned person has said goes with the answers to it', async ({ page, services }) => {
  const { id, uuid } = await talkedAbout(services, 'event');
  const [hiro, mia, nora] = await Promise.all(['hiro', 'mia', 'nora'].map((person) => speak(services, person)));
  const target = { target_type: 'event', target_id: uuid };
  const parent_id = await hiro!.comment('Tickets, cheap!', target);
  await mia!.comment('How much?', { ...target, parent_id });
  const seen = async () => {
    await openAs(page, 'salma', `/events/${id}?permissions=denied`);
    await page.getByTestId('comments_header').scrollIntoViewIfNeeded();
    await expect(page.getByTestId('comments').getByTestId('comment_text')).not.toHaveCount(0);
  };
  await seen();
  await expect(page.getByText('How much?')).toBeVisible();
  const ban = { kind: 'update', path: 'usersPublic/hiro', data: { ban: Date.now() + 86_400_000 } };
  await nora!.ask('/services/firestore/commit', { documents: [ban] });
  await seen();
  for (const text of ['Tickets, cheap!', 'How much?']) await expect(page.getByText(text)).toHaveCount(0);
});
