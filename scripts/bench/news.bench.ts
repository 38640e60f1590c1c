/*
 * Measures the news tab by four figures: cards mounted, the longest task while scrolling, the
 * answer to a like, and the requests that one screenful causes. Each scenario opens the feed
 * through openFeed, which puts generated posts in place before the page loads or, without a count,
 * leaves the service's own. measureNews runs the scenarios one after another, three visits each,
 * and reports medians.
 */
import type { MobilePostListItem } from '../../src/services/content/payloads.ts';
import { longestTaskOfScroll, measureVisits, median, pressToPaint, type Visit } from './browser.ts';

const HOUR = 3_600_000;
const CARD = '[data-testid="news_item"]';

/**
 * Posts are an hour apart, newest first. Among videos every third has a file and the others a
 * link, so 15 posts make 5 files and 10 links.
 */
const createPosts = (url: string, count: number, type: 'news' | 'video'): MobilePostListItem[] =>
  Array.from({ length: count }, (_, index) => ({
    id: index + 1,
    uuid: `00000000-0000-4000-b000-${String(index).padStart(12, '0')}`,
    title: `The quiet plan of Ravenridge ${index + 1}`,
    excerpt: 'No statements, no cameras: **Ravenridge** has moved his camp to the mountains. '.repeat(3),
    post_at: new Date(Date.now() - index * HOUR).toISOString(),
    image_data: { src: `${url}/media/posts/15334/main.jpg`, thumb_src: `${url}/media/posts/15334/thumb_main.jpg` },
    is_featured: 0,
    type,
    images: null,
    images_count: 0,
    video_url: type === 'video' && index % 3 ? `https://youtu.be/video${index}` : null,
    video_file: type === 'video' && index % 3 === 0 ? `${url}/media/videos/round.webm` : null,
    quizzes: undefined,
  }));

/** Opens the news tab, on so many made-up posts or on those of the service. */
async function openFeed({ page, url }: Visit, count?: number, type: 'news' | 'video' = 'news') {
  if (count) await answerWith({ page, url }, count, type);
  await page.goto(`${url}/?as=hiro`);
  await page.getByTestId('tab_bar_news').click();
  await page.locator(CARD).first().waitFor();
  await page.waitForTimeout(2000);
}

async function answerWith({ page, url }: Pick<Visit, 'page' | 'url'>, count: number, type: 'news' | 'video') {
  // Made once for each visit, so all pages are cut from the same posts.
  const posts = createPosts(url, count, type);
  await page.route('**/v2/mobile/posts?*', (route) => {
    const query = new URL(route.request().url()).searchParams;
    const [offset, limit] = [Number(query.get('offset')), Number(query.get('limit'))];
    const pagination = { total: count, offset, limit };
    // A slice past the end is just shorter: offset 490 with limit 20 gives the last ten posts.
    return route.fulfill({ json: { data: posts.slice(offset, offset + limit), meta: { pagination } } });
  });
}

async function mountedCards(visit: Visit): Promise<number> {
  await openFeed(visit, 500);
  const { page } = visit;
  await page.mouse.move(195, 600);
  let cards = 0;
  for (let step = 0; step < 60; step += 1) {
    await page.mouse.wheel(0, 2000);
    await page.waitForTimeout(50);
    // Sampled after every turn, since the highest count may occur anywhere on the way.
    cards = Math.max(cards, await page.locator(CARD).count());
  }
  return cards;
}

async function longestTask(visit: Visit): Promise<number> {
  await openFeed(visit, 15, 'video');
  // All pages are there before anything is measured.
  return longestTaskOfScroll(visit.page, 130);
}

/** From the press of a heart to the first change of its card. */
async function likePress(visit: Visit): Promise<number> {
  // A single post means a single heart, which the locator below needs: reading an attribute fails
  // when several elements match.
  await openFeed(visit, 1);
  const { page } = visit;
  const heart = '[data-testid="news_like"]';
  // Until its likes are known a heart is locked.
  await page.waitForFunction((locked) => !document.querySelector(locked), `${heart}[aria-disabled]`);
  // An earlier visit may have liked the post.
  const isLiked = (await page.locator(heart).getAttribute('aria-pressed')) === 'true';
  // Waits for the opposite of the state just read, so a heart that was pressed has to become
  // unpressed. A fixed state could already be there before the press.
  return pressToPaint(page, { selector: heart }, { selector: `${heart}[aria-pressed="${!isLiked}"]` });
}

/** What a screenful asks about likes and comments: each row once, and both nodes for posts that nobody liked. */
async function socialRequests(visit: Visit): Promise<number> {
  let requests = 0;
  // Listens before the feed is opened, so requests made during loading count, as do those in the
  // two seconds that openFeed waits at its end.
  visit.page.on('request', (request) => {
    if (/\/likes|\/comments|\/social|\/database\/read|\/firestore\/count/.test(request.url())) requests += 1;
  });
  await openFeed(visit);
  return requests;
}

export default async function measureNews() {
  const measure = async (name: string, unit: string, aim: number, work: (visit: Visit) => Promise<number>) => ({
    name,
    value: Math.round(median(await measureVisits(work, 3))),
    unit,
    aim,
  });
  // Each await ends before the next scenario starts, so they don't compete for the machine.
  return [
    await measure('cards mounted of 500 posts', 'cards', 60, mountedCards),
    await measure('longest task while the feed scrolls past ten videos', 'ms', 100, longestTask),
    await measure('from the press of a like to its first change', 'ms', 100, likePress),
    await measure('requests for likes and counts of one screenful', 'requests', 4, socialRequests),
  ];
}
