import type { Page, Request } from '@playwright/test';
import { expect, openAs, test } from '../services';
import { speak } from '../speak';

const HOUR = 3_600_000;

type Event = { uuid: string; title: string; start_at: string; finish_at: string };

/** Four events are live, and no other begins meanwhile. */
async function serveFourLive(page: Page): Promise<void> {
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
async function askedAtRest(page: Page): Promise<string[]> {
  // What the screen has opened with.
  await page.clock.runFor(5000);
  await page.waitForTimeout(1000);
  const asked = new Set<string>();
  const note = (request: Request) => {
    const { pathname } = new URL(request.url());
    if (/^\/(\w+\/api|services)\//.test(pathname)) asked.add(pathname);
  };
  page.on('request', note);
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
  test.setTimeout(120_000);
  await serveFourLive(page);
  await page.clock.install();
  await openAs(page, 'mia', '/?permissions=granted');
  const tabs = ['home', 'events', 'boxers', 'news', 'menu'];
  const lookAround = async () => {
    const found: Record<string, unknown> = {};
    for (const tab of tabs) {
      await openTab(page, tab);
      found[tab] = { asked: await askedAtRest(page), animations: await animations(page) };
    }
    return found;
  };
  const still = { asked: [], animations: 0 };
  const before = await lookAround();
  expect(before).toEqual({
    home: { asked: [expect.stringContaining('/chat/general/messages')], animations: 1 },
    ...Object.fromEntries(tabs.slice(1).map((tab) => [tab, still])),
  });

  await openTab(page, 'chat');
  const text = page.getByTestId('chat_text').filter({ visible: true });
  await expect(text.first()).toBeVisible();
  expect(await askedAtRest(page)).toHaveLength(5);
  expect(await lookAround()).toEqual(before);

  const { say } = await speak(services, 'hiro');
  for (let line = 1; line <= 40; line += 1) await say('general', `Line ${line}`);
  await openTab(page, 'chat');
  // What was there before is there at once.
  expect(await text.count()).toBeGreaterThan(0);
  await expect(text.filter({ hasText: /^Line 40$/ })).toBeInViewport();
  await page.getByTestId('chat_messages').hover();
  const lines = new Set<string>();
  await expect(async () => {
    for (const line of await text.filter({ hasText: /^Line \d+$/ }).allTextContents()) lines.add(line);
    await page.mouse.wheel(0, -200);
    expect(lines.size).toBe(40);
  }).toPass({ intervals: [50] });
});
