/*
 * Measures what the app does while nobody touches it: which services it asks, and how many
 * animations run. The page's clock is a fake one that only moves when told to, so a minute of
 * polling passes in moments. The test goes round all other tabs before and after a visit to the
 * chat, to prove that the chat's requests end with it, then has another person write forty lines
 * and looks for every one.
 */
import type { Page, Request } from '@playwright/test';
import { expect, openAs, test } from '../services';
import { speak } from '../speak';

const HOUR = 3_600_000;

type Event = { uuid: string; title: string; start_at: string; finish_at: string };

/** Four events are live, and no other begins meanwhile. */
async function serveFourLive(page: Page): Promise<void> {
  // The lookahead finds `upcoming=1` anywhere in the query. The real answer is fetched and only
  // shortened and given new times, from an hour ago to nine hours ahead by the test's own clock,
  // so no event starts or ends during the run.
  await page.route(/\/mobile\/events\?(?=.*upcoming=1)/, async (route) => {
    const answer = (await (await route.fetch()).json()) as { data: Event[] };
    const data = answer.data.slice(0, 4).map((event) => ({
      ...event,
      start_at: new Date(Date.now() - HOUR).toISOString(),
      finish_at: new Date(Date.now() + 9 * HOUR).toISOString(),
    }));
    await route.fulfill({ json: { ...answer, data } });
  });
}

const openTab = (page: Page, tab: string) => page.getByTestId(`tab_bar_${tab}`).click();

/** What the services are asked for in a minute in which nobody touches the phone. */
async function askedInAMinute(page: Page): Promise<string[]> {
  // A set of paths without their queries, so an address that is polled ten times counts once.
  const asked = new Set<string>();
  const note = (request: Request) => {
    const { pathname } = new URL(request.url());
    if (/^\/(\w+\/api|services)\//.test(pathname)) asked.add(pathname);
  };
  page.on('request', note);
  // Ten steps of six seconds make the minute. The short real pause after each lets answers arrive,
  // so that timers set on an answer start within the same minute.
  for (let time = 0; time < 60; time += 6) {
    await page.clock.runFor(6000);
    await page.waitForTimeout(50);
  }
  page.off('request', note);
  return [...asked].sort();
}

const animations = (page: Page) =>
  page.evaluate(() => document.getAnimations().filter(({ playState }) => playState === 'running').length);

test('an evening in the chat goes on asking on no other screen, and misses nothing', async ({ page, services }) => {
  test.setTimeout(300_000);
  await serveFourLive(page);
  await page.clock.install();
  await openAs(page, 'mia', '/?permissions=granted');
  /** What a screen has opened with may come late. */
  const expectRest = async (asked: unknown, moving?: number) => {
    await page.clock.runFor(5000);
    // Whole minutes are measured again until one matches, because late first requests would spoil
    // the earlier ones.
    await expect(async () => {
      expect(await askedInAMinute(page)).toEqual(asked);
      if (moving !== undefined) expect(await animations(page)).toBe(moving);
    }).toPass({ timeout: 60_000 });
  };
  const lookAround = async () => {
    await openTab(page, 'home');
    await expectRest([expect.stringContaining('/chat/general/messages')], 1);
    for (const tab of ['events', 'boxers', 'news', 'menu']) {
      await openTab(page, tab);
      await expectRest([], 0);
    }
  };
  await lookAround();

  await openTab(page, 'chat');
  const text = page.getByTestId('chat_text').filter({ visible: true });
  await expect(text.first()).toBeVisible();
  // Exactly five different paths, whichever they are.
  await expectRest(Array.from({ length: 5 }, () => expect.any(String)));
  await lookAround();

  const { say } = await speak(services, 'hiro');
  for (let line = 1; line <= 40; line += 1) await say('general', `Line ${line}`);
  await openTab(page, 'chat');
  // What was there before is there at once.
  expect(await text.count()).toBeGreaterThan(0);
  await expect(text.filter({ hasText: /^Line 40$/ })).toBeInViewport();
  await page.getByTestId('chat_messages').hover();
  const lines = new Set<string>();
  // Lines are gathered over many tries, as one look need not find all forty in the page. The
  // failing count makes `toPass` go round again, each time 200 pixels further up.
  await expect(async () => {
    for (const line of await text.filter({ hasText: /^Line \d+$/ }).allTextContents()) lines.add(line);
    await page.mouse.wheel(0, -200);
    expect(lines.size).toBe(40);
  }).toPass({ intervals: [50] });
});
