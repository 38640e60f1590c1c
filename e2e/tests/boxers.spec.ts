import type { Page } from '@playwright/test';
import { ask } from '../content';
import { expect, openAs, test, type Services } from '../services';

const list = (page: Page, type = 'p4p') => page.getByTestId(`boxers_list_${type}`);
const rows = (page: Page, type?: string) => list(page, type).getByTestId('boxer_item');

/** Names from top to bottom, whatever the order in which the list keeps its rows. */
const shownNames = (page: Page, type?: string) =>
  rows(page, type).evaluateAll((all) =>
    all
      .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
      .map((row) => row.firstElementChild?.textContent),
  );

async function openBoxers(page: Page, person = 'june') {
  await openAs(page, person);
  await page.getByTestId('tab_bar_boxers').click();
  await expect(rows(page).first()).toBeVisible();
}

type Named = { id: number; first_name: string; last_name: string };
const nameOf = ({ first_name, last_name }: Named) => `${first_name} ${last_name}`;

/** Boxers as the service sends them. */
const boxersOf = async (services: Services, query: string) =>
  (await ask<Named[]>(services, `mobile/boxers?type=all&limit=20${query}`)).map(nameOf);

type Profile = Named & {
  fight_history_boxers: Record<string, Named>;
  related_events: { title: string; finish_at: string }[];
};

/** A boxer far down in the fans' ranking who lately met somebody with a profile. */
async function findRivals(services: Services) {
  const ranking = await ask<{ boxer: Named }[]>(services, 'rankings/fan-top-boxers?limit=50');
  for (const { boxer } of ranking.slice(15)) {
    const profile = await ask<Profile>(services, `mobile/boxers/${boxer.id}`);
    for (const rival of Object.values(profile.fight_history_boxers)) {
      const met = profile.related_events.find(
        ({ title, finish_at }) => title.includes(rival.last_name) && Date.parse(finish_at) < Date.now(),
      );
      if (met) return { boxer: nameOf(profile), rival: nameOf(rival), event: met.title };
    }
  }
  throw new Error('Nobody met anybody');
}

async function scroll(page: Page, distance: number) {
  await page.mouse.move(195, 600);
  for (let done = 0; done < distance; done += 100) {
    await page.mouse.wheel(0, 100);
    await page.waitForTimeout(16);
  }
}

test('from the ranking to a boxer, an opponent and an event, and back to the same place', async ({
  page,
  services,
}) => {
  const { boxer, rival, event } = await findRivals(services);
  await openBoxers(page);
  const row = rows(page).filter({ has: page.getByText(boxer, { exact: true }) });
  while (!(await row.isVisible())) await scroll(page, 300);
  await row.scrollIntoViewIfNeeded();
  const place = await row.boundingBox();
  await row.click();
  const title = page.getByTestId('boxer_profile_title');
  await expect(title).toHaveText(boxer);

  await page.getByTestId('boxer_profile_opponent').filter({ hasText: rival }).first().click();
  await expect(title).toHaveText(rival);

  await page.getByTestId('event_news_content').waitFor();
  const past = page.getByTestId('switch_titles_Past').filter({ visible: true });
  if (await past.isVisible()) await past.click();
  await page.getByTestId('fight_item').filter({ hasText: event }).first().click();
  const fight = page.getByTestId('fight_screen');
  await fight.getByTestId('back_button').first().click();
  await expect(fight).toHaveCount(0);
  await expect(title).toHaveText(rival);

  await page.getByTestId('back_button').first().click();
  await expect(page.getByTestId('boxer_profile')).toHaveCount(0);
  expect(await row.boundingBox()).toEqual(place);
});

test('a link to a boxer who doesn’t exist says so', async ({ page, expectFailedRequests }) => {
  expectFailedRequests();
  await page.goto('/boxers/999999');
  await expect(page.getByText('This profile is not available.')).toBeVisible();
  await page.getByTestId('back_button').first().click();
  await expect(page.getByTestId('tab_bar_boxers')).toBeVisible();
});

test('a star moves the ranking on every device, and is given once', async ({ page: june, browser }) => {
  const hiro = await (await browser.newContext()).newPage();
  await Promise.all([openBoxers(june), openBoxers(hiro, 'hiro')]);
  const [first, second] = await shownNames(june);
  const star = (name = '') =>
    list(hiro)
      .getByTestId('boxer_item')
      .filter({ has: hiro.getByText(name, { exact: true }) })
      .locator('..')
      .getByTestId('boxer_vote_star');
  await star(second ?? '').click();
  await hiro.getByRole('button', { name: 'Give Star' }).click();
  for (const page of [june, hiro]) {
    await expect.poll(async () => (await shownNames(page)).slice(0, 2)).toEqual([second, first]);
  }
  await star(second ?? '').click();
  await expect(hiro.getByText('Your vote counts')).toBeVisible();
  await hiro.context().close();
});

test('a star that can’t be given says so', async ({ page, context, expectFailedRequests }) => {
  expectFailedRequests();
  await openBoxers(page);
  await context.setOffline(true);
  await list(page).getByTestId('boxer_vote_star').first().click();
  await page.getByRole('button', { name: 'Give Star' }).click();
  await expect(page.getByText('The star wasn’t given')).toBeVisible();
});

test('everybody by letter, by division and by name', async ({ page, services }) => {
  const shown = async (type = 'all') => (await shownNames(page, type)).slice(0, 3);
  await openBoxers(page);
  await page.getByTestId('switch_titles_All Fighters').click();
  await expect.poll(() => shown()).toEqual((await boxersOf(services, '')).slice(0, 3));

  await page.getByText('Heavyweight', { exact: true }).first().click();
  const heavy = (await boxersOf(services, '&division=Heavyweight')).slice(0, 3);
  await expect.poll(() => shown()).toEqual(heavy);

  // The pill doesn't narrow a search.
  const wanted = (await boxersOf(services, '&division=Flyweight')).at(-1) ?? '';
  const search = page.getByTestId('search_input').filter({ visible: true });
  await search.fill(` ${wanted.toUpperCase().split(' ').reverse().join('  ')} `);
  await expect.poll(() => shown('all_search')).toEqual([wanted]);
  await search.fill('nobody of that name');
  await expect(page.getByTestId('boxers_search_list_not_find')).toBeVisible();
  await page.getByTestId('search_cancel').click();
  await expect.poll(() => shown()).toEqual(heavy);
});

test('looks on the next page for a name, and shows what changed in a boxer', async ({ page, services }) => {
  await openBoxers(page);
  await page.getByTestId('switch_titles_All Fighters').click();
  await expect(rows(page, 'all').first()).toBeVisible();
  const [first, second] = await ask<Named[]>(services, 'mobile/boxers?type=all&limit=2');
  const pages = [[first], [second]];
  await page.route(/limit=1000/, (route) => {
    const offset = Number(new URL(route.request().url()).searchParams.get('offset'));
    const pagination = { total: 2000, offset, limit: 1000 };
    return route.fulfill({ json: { data: pages[offset / 1000], meta: { pagination } } });
  });
  const search = page.getByTestId('search_input').filter({ visible: true });
  await search.fill(nameOf(second!));
  await expect.poll(() => shownNames(page, 'all_search')).toEqual([nameOf(second!)]);
  await search.fill('nobody of that name');
  await expect(page.getByTestId('boxers_search_list_not_find')).toBeVisible();
  await page.getByTestId('search_cancel').click();

  await services.control('content', { boxers: [{ id: first!.id, won: 77 }] });
  await expect(page.getByTestId('boxers_search_list_not_find')).toHaveCount(0);
  await page.mouse.move(195, 500);
  for (let pulled = 0; pulled < 10; pulled += 1) {
    await page.mouse.wheel(0, -100);
    await page.waitForTimeout(16);
  }
  await expect(rows(page, 'all').getByText('77', { exact: true })).toBeVisible();
});
