/*
 * Drives the app's long lists in a browser and checks that what belongs to one row doesn't turn up
 * in another. Picture lists are scrolled while image requests hang or fail, the inbox is filled by
 * pushed messages, and comments are written from outside while an administrator's window is open.
 * Expected content is asked from the services, and waits and listeners are set up before the
 * messages or comments they are to catch.
 */
import type { Page } from '@playwright/test';
import { ask, eventsOf } from '../content';
import { slideAway } from '../finger';
import { expect, openAs, test, writeStores, type Services } from '../services';

type Boxer = { first_name: string; last_name: string; image_thumb: string };

const facesOfBoxers = async (services: Services) =>
  (await ask<Boxer[]>(services, 'mobile/boxers?type=all&limit=1000')).map((boxer) => [
    `${boxer.first_name} ${boxer.last_name}`,
    boxer.image_thumb,
  ]);

const picturesOfProducts = async (services: Services) =>
  (await ask<{ title: string; image_thumb_url: string }[]>(services, 'mobile/products?limit=100')).map((product) => [
    product.title,
    product.image_thumb_url,
  ]);

const lists = [
  { address: '/', tab: 'tab_bar_boxers', list: 'boxers_list_p4p', name: 'boxer_item', ownPictures: facesOfBoxers },
  { address: '/shop', list: 'shop_products', name: 'product_card', ownPictures: picturesOfProducts },
];

/**
 * The wheel acts where the pointer is, so the pointer is placed first. Steps of 100 pixels let
 * rows come and go on the way: a distance of 1000 makes ten steps, and 950 would as well.
 */
async function scroll(page: Page, distance: number) {
  await page.mouse.move(195, 600);
  for (let done = 0; done < distance; done += 100) {
    await page.mouse.wheel(0, 100);
    await page.waitForTimeout(16);
  }
}

for (const { address, tab, list, name, ownPictures } of lists) {
  test(`a picture that is slow or fails leaves no other in its place: ${name}`, async ({
    page,
    services,
    expectFailedRequests,
  }) => {
    expectFailedRequests();
    const own = Object.fromEntries(await ownPictures(services)) as Record<string, string | undefined>;
    await openAs(page, 'june', address);
    if (tab) await page.getByTestId(tab).click();
    const rows = page.getByTestId(list).getByTestId(name);
    await expect(page.getByTestId(list).locator('img').first()).toBeVisible();
    // Runs in the page, so the expected addresses are passed in. It names each image whose address
    // is not that of the title in its row; an empty array means no wrong picture.
    const findMistaken = () =>
      rows.evaluateAll(
        (all, pictures) =>
          all.flatMap((row) => {
            // A row without a known title finds no expected address, so its images are reported
            // instead of passing unnoticed.
            const shown = Object.keys(pictures).find((title) => row.textContent?.includes(title)) ?? '';
            const images = [...(row.querySelector('img') ? row : row.parentElement!).querySelectorAll('img')];
            return images.filter(({ src }) => src !== pictures[shown]).map(({ src }) => `${shown}: ${src}`);
          }),
        own,
      );
    // Kept for the end of the test: a list that had not scrolled at all would pass the other
    // checks.
    const first = await rows.first().textContent();
    // A handler that does nothing leaves the requests pending, as slow pictures would.
    await page.route(/\.jpg/, () => {});
    await scroll(page, 1000);
    expect(await findMistaken()).toEqual([]);
    await page.unroute(/\.jpg/);
    await page.route(/\.jpg/, (route) => route.abort());
    await scroll(page, 1000);
    expect(await findMistaken()).toEqual([]);
    await expect.poll(() => rows.allTextContents()).not.toContain(first);
  });
}

async function openInbox(page: Page) {
  await page.goto('/?os=android&permissions=granted');
  await page.getByTestId('tab_bar_news').click();
  await page.getByTestId('news_notifications').click();
  await page.getByRole('button', { name: 'Continue' }).click();
}

test('a list at its top shows what is new without moving, however much comes at once', async ({ page, services }) => {
  await openInbox(page);
  const send = (title: string) =>
    services.push({ message: { notification: { title, body: 'He is down, and up again.' }, data: {} } });
  for (let bell = 1; bell <= 12; bell += 1) await send(`Bell ${bell}`);
  const items = page.getByTestId('notifications_item');
  await expect(items.filter({ hasText: 'Bell 12' })).toBeInViewport();
  // Scroll events of inner elements don't bubble, so the listener captures them. The mark stays on
  // the body, which makes even a short jump visible to the last check.
  await page.evaluate(() => {
    document.addEventListener('scroll', () => document.body.setAttribute('data-moved', ''), { capture: true });
  });
  for (const round of ['Round 1', 'Round 2']) {
    await Promise.all(Array.from({ length: 5 }, () => send(round)));
    await expect(items.filter({ hasText: round })).toHaveCount(5);
    await expect(items.filter({ hasText: round }).last()).toBeInViewport();
  }
  await expect(page.locator('[data-moved]')).toHaveCount(0);
});

test('what somebody opens in a row opens in no other one, whatever comes and goes above', async ({
  page,
  services,
}) => {
  await openInbox(page);
  const round = 'They met in the middle of the ring and stayed there. ';
  // The name comes again after twenty repetitions, so that the end of the text tells an opened row
  // from a folded one.
  const notice = (name: string) => ({ title: name, body: `${name}: ${round.repeat(20)}The end of ${name}.` });
  const send = async (names: string[]) => {
    for (const name of names)
      await services.push({ message: { notification: notice(name), data: { eventId: '../boxers/7' } } });
  };
  // 10 to 33, two digits each, so that no title is contained in another, as 'Fight 1' would be in
  // 'Fight 17'. The first eight end with 17, the other sixteen come above it.
  const numbers = Array.from({ length: 24 }, (_, index) => String(index + 10));
  await send(numbers.slice(0, 8).map((number) => `Fight ${number}`));
  const items = page.getByTestId('notifications_item');
  const opened = items.filter({ hasText: 'Fight 17' });
  await opened.getByRole('button', { name: 'Read All' }).click();
  await expect(opened).toContainText('The end of Fight 17.');
  await send(numbers.slice(8).map((number) => `Fight ${number}`));
  await slideAway(page.getByTestId('shown_notification').filter({ hasText: 'Fight 33' }));
  await items.first().hover();
  await page.mouse.wheel(0, -20_000);
  await expect(items.filter({ hasText: 'Fight 33' })).toBeVisible();
  await expect(page.getByText(/The end of Fight (?!17)/)).toHaveCount(0);
  // The opened row has left the page here, so its state has to outlive its element to pass the
  // next check.
  await expect(opened).toHaveCount(0);
  await expect(async () => {
    await page.mouse.wheel(0, 800);
    await expect(opened).toContainText('The end of Fight 17.', { timeout: 500 });
  }).toPass();
});

/** An event, and how Hiro comments on it. */
async function commentedEvent(services: Services) {
  await services.control('config', { comments_sort: 'true' });
  const [event] = await eventsOf(services, 'upcoming');
  const { session } = (await services.control('userdata', { person: 'hiro' })) as { session: { idToken: string } };
  // Posts to the service with the token of that session, without a page, and waits for the answer,
  // so the comments keep their order.
  const say = async (body: string) => {
    const answer = await fetch(`${services.url}/live/api/v2/comments`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${session.idToken}` },
      body: JSON.stringify({ target_type: 'event', target_id: event!.uuid, body }),
    });
    expect(answer.ok).toBe(true);
  };
  for (let round = 1; round <= 12; round += 1) await say(`Round ${round} was his.`);
  return { address: `${services.url}/events/${event!.id}?permissions=denied`, say };
}

/** All comments below an event, as an administrator sees them. */
async function openAsAdministrator(page: Page, address: string) {
  await openAs(page, 'nora', address);
  await writeStores(page, [{ store: 'settings', key: 'admin_local', value: 'true' }]);
  await page.reload();
  await page.getByTestId('comments_header').scrollIntoViewIfNeeded();
  await page.getByTestId('comments_show_more').last().click();
  const screen = page.getByTestId('comments_screen');
  await screen.getByRole('combobox').selectOption('Most recent');
  // The button is held down for 700 ms, since a long press opens the window.
  const act = () => screen.getByTestId('comment_text').filter({ hasText: 'Round 12 was his.' }).click({ delay: 700 });
  return { screen, act, sheet: page.getByTestId('comment_modal_action') };
}

test('an administrator’s window is never about another comment than the one pressed', async ({ page, services }) => {
  const { address, say } = await commentedEvent(services);
  const { screen, act, sheet } = await openAsAdministrator(page, address);
  await act();
  await expect(sheet).toContainText('Round 12 was his.');
  // Set up before the comments are written. The body is read as well, because an earlier answer
  // may not hold the fifteenth comment yet.
  const isTold = page.waitForResponse(
    async (answer) =>
      answer.url().includes('/v2/comments?') && (await answer.text()).includes('Stop it, referee! (15)'),
  );
  for (let call = 1; call <= 15; call += 1) await say(`Stop it, referee! (${call})`);
  await isTold;
  await expect(screen.getByText(/^Stop it, referee!/).first()).toBeAttached();
  // Looks for a window about something else, so a window that has closed passes too.
  await expect(sheet.filter({ hasNotText: 'Round 12 was his.' })).toHaveCount(0);
});

test('an administrator sees whom another one has banned or freed since', async ({ page, browser, services }) => {
  const { address } = await commentedEvent(services);
  // A context of its own gives the second window its own storage and sign-in.
  const other = await (await browser.newContext({ viewport: page.viewportSize() })).newPage();
  const nora = await openAsAdministrator(page, address);
  const colleague = await openAsAdministrator(other, address);
  // Matches 'User ban' as well as 'User Unbanned', since the label changes with the click.
  const ban = ({ sheet }: typeof nora) => sheet.getByRole('button', { name: /^User (un)?ban/i });
  const close = ({ sheet }: typeof nora) => sheet.getByRole('button', { name: 'Close' }).click();

  await nora.act();
  await ban(nora).click();
  await expect(ban(nora)).toHaveText('User Unbanned');
  await close(nora);
  await colleague.act();
  await ban(colleague).click();
  await expect(ban(colleague)).toHaveText('User ban');
  await nora.act();
  // The window is opened anew after the other one freed the person, and has to show that and not
  // its own last act.
  await expect(ban(nora)).toHaveText('User ban');
  await other.context().close();
});
