/*
 * Runs the news feed through voting, liking, refreshing, filtering, reading and failing; several
 * tests compare measured places before and after something arrives late. Expected posts come from
 * the services, and the tests change them there through content and config. Routes hold, abort or
 * answer requests to fix the order of events, and waits are registered before the step that causes
 * the answer. Feed cards are found by title, and scrolling mounts those that the list doesn't have
 * in the page yet.
 */
import type { Locator, Page } from '@playwright/test';
import { moveClocks } from '../clocks';
import { ask, postsOf, type Post } from '../content';
import { expect, openAs, test } from '../services';
import { speak } from '../speak';

const openFeed = (page: Page) => page.getByTestId('tab_bar_news').click();
const cardOf = (page: Page, title: string) => page.getByTestId('news_item').filter({ hasText: title });

type Device = { corvaneDevice: { setAppState(status: string): void } };
/**
 * The status goes in as an argument because the function runs in the page, where variables of the
 * test don't exist.
 */
const setAppState = (page: Page, status: string) =>
  page.evaluate((next) => (globalThis as unknown as Device).corvaneDevice.setAppState(next), status);

/** Scrolls until the list has mounted the target. */
async function scrollTo(page: Page, target: Locator): Promise<void> {
  await page.mouse.move(195, 500);
  // The list is wheeled on while the target isn't mounted. A count of exactly 1 is demanded, so a
  // locator that fits two elements doesn't get through, and a target that goes away again is tried
  // anew.
  await expect(async () => {
    if ((await target.count()) === 0) await page.mouse.wheel(0, 500);
    expect(await target.count()).toBe(1);
    await target.scrollIntoViewIfNeeded({ timeout: 2000 });
  }).toPass();
}

test('two people vote and like at the same moment, and see the same numbers', async ({ page, browser, services }) => {
  const other = await (await browser.newContext({ viewport: page.viewportSize() })).newPage();
  // Some have their answers on their page alone. Who scrolls before the polls are there has passed the first ones.
  const [, , poll] = (await postsOf(services, 'poll')).filter(({ quizzes }) => quizzes);
  const fans = [page, other];
  await Promise.all([openAs(page, 'hiro'), openAs(other, 'salma')]);
  const cards = await Promise.all(
    fans.map(async (fan) => {
      await openFeed(fan);
      await fan.getByRole('button', { name: 'Polls' }).click();
      const card = cardOf(fan, poll!.title);
      await scrollTo(fan, card);
      await expect(card.getByTestId('news_like')).toBeEnabled();
      return card;
    }),
  );
  // A pair: the percentages in the order of the answers, and the number of likes, which is read
  // from index 1.
  const numbers = (card: Locator) =>
    Promise.all([card.getByTestId('vote_percent').allInnerTexts(), card.getByTestId('news_like').innerText()]);
  const likes = Number((await numbers(cards[0]!))[1]);

  // The first page takes answer 0 and the second answer 1, so the votes differ.
  await Promise.all(cards.map((card, index) => card.getByRole('radio').nth(index).click()));
  await Promise.all(cards.map((card) => card.getByTestId('news_like').click()));
  for (const [index, card] of cards.entries()) {
    await expect(card.getByRole('radio').nth(index)).toBeChecked();
    // Both cards have to count the other one's like too: from 5 likes the number goes to 7.
    await expect(card.getByTestId('news_like')).toHaveText(String(likes + 2));
  }
  // The percentages may reach the pages at different moments, so both are read again until they
  // agree.
  await expect(async () => expect(await numbers(cards[0]!)).toEqual(await numbers(cards[1]!))).toPass();
  await other.context().close();
});

test('nothing moves under the reader while pictures, counts and newer posts arrive, nor without a connection', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  // Pictures take their time, and so do the numbers.
  let arrive = () => {};
  // One promise holds back the matching requests until arrive() is called; after that, later ones
  // pass without delay.
  const slow = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(/\/media\/|\/posts\/social/, async (route) => {
    await slow;
    await route.fallback();
  });
  const posts = await postsOf(services);
  const read = posts.filter((post) => !post.is_featured && post.type === 'news' && post.image_data)[1]!;
  // Installed before the app starts, so that its time can be moved on later.
  await page.clock.install();
  await openAs(page, 'hiro');
  await openFeed(page);
  const card = cardOf(page, read.title);
  const title = card.getByTestId(`news_item_title_${read.title}`);
  await scrollTo(page, title);
  // Measured while pictures and numbers are still held back, as the place to keep.
  const place = await title.boundingBox();
  const still = async () => expect(await title.boundingBox()).toEqual(place);

  arrive();
  await expect(card.getByTestId('news_like')).toBeEnabled();
  await expect(card.locator('img').first()).toHaveJSProperty('complete', true);
  await still();

  // Some hours later there is a newer post, and one was corrected.
  const correction = { id: read.id, excerpt: 'Corrected since.' };
  await services.control('content', { posts: [correction] });
  // The app stays in the background while time passes, so that coming back is what makes it ask
  // again.
  await setAppState(page, 'background');
  let newest: Post | undefined;
  for (let now = Date.now(); !newest;) {
    // Goes on hour by hour until the services give a post that isn't featured and wasn't in the
    // first list. The loop has no limit of its own; the test's timeout ends it if no such post
    // comes.
    now += 3_600_000;
    await moveClocks(services, now, page);
    newest = (await postsOf(services)).find(
      ({ id, is_featured }) => !is_featured && posts.every((post) => post.id !== id),
    );
  }
  // Registered before the app becomes active, or the answer could be missed.
  const refreshed = page.waitForResponse((response) => /\/posts\?.*posttype=all/.test(response.url()));
  await setAppState(page, 'active');
  await refreshed;
  await expect(card).toContainText(correction.excerpt);
  await still();
  await page.getByRole('button', { name: 'Close ad' }).click();
  await page.getByTestId('tab_bar_news').click();
  await expect(cardOf(page, newest.title)).toHaveCount(1);

  // With the services out of reach, the reloaded feed can only show what the device has kept.
  await page.route(/\/(services|api|media)\//, (route) => route.abort());
  await page.reload();
  await openFeed(page);
  await expect(cardOf(page, newest.title)).toHaveCount(1);
});

test('a feed that begins with featured posts alone goes on, and says that comments are switched off', async ({
  page,
  services,
}) => {
  const posts = await ask<Post[]>(services, 'mobile/posts?lang=en&limit=20&posttype=all');
  // The first post from the ninth on that isn't featured. What comes before it gets featured: if
  // it stands at index 9, those are the posts 0 to 8.
  const [next] = posts.slice(8).filter((post) => !post.is_featured);
  const earlier = posts.slice(0, posts.indexOf(next!));
  await services.control('content', { posts: earlier.map(({ id }) => ({ id, is_featured: 1 })) });
  await services.control('config', { comments_show: 'false' });
  await page.goto('/');
  await openFeed(page);
  const card = cardOf(page, next!.title).first();
  await expect(card).toBeVisible();
  await card.getByTestId('news_comments').click();
  await expect(page.getByText('Comments are switched off.')).toBeVisible();
});

test('the number of comments on a card follows the others', async ({ page, services }) => {
  const post = (await postsOf(services)).find(({ is_featured }) => !is_featured)!;
  const { comment } = await speak(services, 'hiro');
  const write = () => comment('And now?', { target_type: 'post', target_id: post.uuid });
  await write();
  await openAs(page, 'mia', '/?permissions=denied');
  await openFeed(page);
  const number = cardOf(page, post.title).getByTestId('news_comments');
  await expect(number).toHaveText(/\d/);
  let count = Number(await number.textContent());

  await number.click();
  await expect(page.getByTestId('comment').first()).toBeVisible();
  await write();
  await page.keyboard.press('Escape');
  // The assignment counts on inside the expectation: 1 at the start becomes 2 here, then 3 and 4
  // in the loop.
  await expect(number).toHaveText(`${(count += 1)}`);
  // The tab's second press is a refresh.
  for (const tabs of [['home', 'news'], ['news']]) {
    // The first round leaves the feed and returns, the second presses the tab while the feed is
    // open.
    await write();
    for (const tab of tabs) await page.getByTestId(`tab_bar_${tab}`).click();
    await expect(number).toHaveText(`${(count += 1)}`);
  }
});

test('leads from the feed to a story and on to others, and back to where one was', async ({ page, services }) => {
  const [, story] = (await postsOf(services)).filter((post) => !post.is_featured && post.type === 'news');
  await page.goto('/');
  await openFeed(page);
  const readMore = cardOf(page, story!.title).getByRole('button', { name: 'Read More' });
  await scrollTo(page, readMore);
  const place = await readMore.boundingBox();
  await readMore.click();

  const shown = page.getByTestId('news_screen');
  await expect(shown).toHaveAttribute('aria-label', story!.title);
  const other = shown.getByTestId('news_related_news').getByRole('button').first();
  const title = await other.getAttribute('aria-label');
  await other.click();
  await expect(shown).toHaveAttribute('aria-label', title!);
  await expect(shown.getByTestId('news_title')).toBeInViewport();
  await expect(shown.getByTestId('news_related_fighters')).toBeAttached();

  // The other story took the place of the first.
  await shown.getByTestId('back_button').click();
  // One step back has to reach the feed; a first story left underneath would still count as a
  // screen here.
  await expect(shown).toHaveCount(0);
  expect(await readMore.boundingBox()).toEqual(place);
});

test('a post that could not be loaded is asked for again', async ({ page, services, expectFailedRequests }) => {
  expectFailedRequests();
  const [post] = await postsOf(services, 'news');
  await services.control('content', { fail: 'status:500' });
  await page.clock.install();
  await page.goto(`/posts/${post!.uuid}`);
  await expect(page.getByText('Could not load the post.')).toBeVisible();
  // By itself the app asks again, too, but not while its clock stands still.
  await page.clock.pauseAt(Date.now() + 10_000);
  const asked = page.waitForRequest(new RegExp(`/posts/${post!.uuid}`));
  await page.getByRole('button', { name: 'Try again' }).click();
  await asked;
  // Lifted after the request was seen, so that request may still fail; the running clock then lets
  // the app's own next try load the post.
  await services.control('content', { fail: null });
  await page.clock.resume();
  await expect(page.getByTestId('news_screen')).toHaveAttribute('aria-label', post!.title);
});

test('a post that a notification leads to says below its title that it could not be loaded', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  const [post] = await postsOf(services, 'news');
  await openAs(page, 'mia', '/?permissions=granted&os=android');
  // The notification brings only a title and ids, and the post itself can't be had, so the title
  // below must come from the message.
  await page.route(`**/posts/${post!.id}*`, (route) => route.abort());
  const data = { newsId: String(post!.id), newsUUID: post!.uuid };
  await services.push({ message: { notification: { title: 'On the scales' }, data } });
  await page.getByTestId('shown_notification').click();
  await expect(page.getByTestId('news_title')).toHaveText('On the scales');
  await expect(page.getByText('Could not load the post.')).toBeVisible();
  await page.unroute(`**/posts/${post!.id}*`);
  await page.getByRole('button', { name: 'Try again' }).click();
  // Once the post has loaded, its own title replaces the one of the message.
  await expect(page.getByTestId('news_title')).toHaveText(post!.title);
});

test('a post that doesn’t exist says so, and offers no other try', async ({ page, expectFailedRequests }) => {
  expectFailedRequests();
  await page.goto('/posts/00000000-0000-4000-8000-000000000000');
  await expect(page.getByText('This post is not available.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toHaveCount(0);
  await expect(page.getByTestId('comments_header')).toHaveCount(0);
});

test('what a list told of a post without a picture stays in place while the rest loads', async ({ page, services }) => {
  const post = (await postsOf(services, 'news')).find(({ is_featured }) => !is_featured)!;
  await services.control('content', { posts: [{ id: post.id, image_data: null, tags: [] }] });
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Needs a slash after 'posts', so requests for one post wait while a list such as
  // 'posts?limit=20' goes through.
  await page.route(/\/mobile\/posts\/[^?]/, async (route) => {
    await isReleased;
    await route.continue();
  });
  await page.goto('/');
  await openFeed(page);
  const title = page.getByTestId(`news_item_title_${post.title}`).first();
  await scrollTo(page, title);
  await title.click();
  const shown = page.getByTestId('news_screen');
  const text = shown.getByTestId('markdown').first();
  await expect(shown.getByTestId('news_title')).toBeInViewport({ ratio: 1 });
  const placeOf = async () => (await text.boundingBox())?.y;
  // The place is taken only after the text has come above 300 pixels, not on its way there.
  await expect.poll(placeOf).toBeLessThan(300);
  const place = await placeOf();
  release();
  await expect(shown.getByTestId('news_related_fighters')).toBeAttached();
  expect(await placeOf()).toBe(place);
});

test('another filter leaves the pills under the finger, also when it can’t be had at once', async ({
  page,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  await page.goto('/bottom-navigation/news');
  const list = page.getByTestId('news_list');
  const pill = (name: string) => list.getByText(name, { exact: true }).first();
  // Gives -1 while the pill has no box, and rounds so that fractions of a pixel don't count.
  const topOf = async (name: string) => Math.round((await pill(name).boundingBox())?.y ?? -1);
  await pill('Videos').waitFor();
  await page.mouse.move(200, 500);
  await expect(async () => {
    // Steps of at most 300 pixels bring the pill to 250: from 700 it goes by 300 to 400, then by
    // 150. A pill above 250 gives a negative step back.
    await page.mouse.wheel(0, Math.min(300, (await topOf('Videos')) - 250));
    expect(Math.abs((await topOf('Videos')) - 250)).toBeLessThan(5);
  }).toPass();
  const place = await topOf('Videos');
  for (const name of ['Videos', 'All', 'Polls']) {
    // The wait for 'All' isn't awaited, so the test doesn't depend on a request there; catch keeps
    // it from failing the test later.
    const answer = page.waitForResponse(/posttype=/).catch(() => {});
    await pill(name).click();
    if (name !== 'All') await answer;
    // What moved before came with the posts, a frame or two later.
    await page.waitForTimeout(500);
    expect(await topOf(name)).toBe(place);
  }

  await page.route(/posttype=post/, (route) => route.fulfill({ status: 500 }));
  const failure = page.waitForResponse(/posttype=post/);
  await pill('Posts').click();
  await failure;
  await page.waitForTimeout(500);
  expect(await topOf('Posts')).toBe(place);
});
