import type { Page } from '@playwright/test';
import { slideAway } from '../finger';
import { eventsOf, findEvent, isFight, liveFight } from '../content';
import { expect, openAs, test, type Services } from '../services';

const latestFight = (services: Services) =>
  findEvent(services, 'past', (event) => isFight(event) && event.card && event.event_results);

const shownEvent = (page: Page) => page.getByTestId('fight_screen').last();

async function compareMainBoxers(page: Page) {
  await page.getByTestId('undercard_tale_of_the_tape_tab').first().click();
  // Some are six feet to the inch, or of unknown height.
  await expect(page.getByTestId('undercard_tale_of_the_tape_panel').first()).toContainText(/\d+ \/ \d+['"]/);
}

test('leads from the calendar to the boxers and the results, and back to where one was', async ({ page, services }) => {
  const { title } = await liveFight(services);
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  const card = page
    .getByTestId('fights_list_upcoming')
    .getByTestId(/event_card$/)
    .filter({ hasText: title });
  await expect(card).toBeInViewport();
  const place = await card.boundingBox();
  await card.click();
  await expect(shownEvent(page)).toHaveAttribute('aria-label', title);

  await compareMainBoxers(page);
  const results = page.getByTestId('fight_see_results');
  await results.scrollIntoViewIfNeeded();
  const resultsPlace = await results.boundingBox();
  await results.click();
  await expect(page.getByTestId('event_results')).toContainText(title);
  await expect(page.getByTestId('event_results')).toContainText('beats');

  await page.getByTestId('event_results').getByTestId('back_button').first().click();
  await expect(page.getByTestId('event_results')).toHaveCount(0);
  expect(await results.boundingBox()).toEqual(resultsPlace);
  await page.getByTestId('back_button').first().click();
  await expect(page.getByTestId('fight_screen')).toHaveCount(0);
  expect(await card.boundingBox()).toEqual(place);
});

test('live results that came while somebody looked are there again', async ({ page, services }) => {
  const { id } = await liveFight(services);
  await openAs(page, 'june', `/events/${id}?permissions=granted`);
  const results = page.getByTestId('event_results');
  const open = async () => {
    await page.getByTestId('fight_see_results').click();
    await expect(results).toBeVisible();
  };
  await open();
  await services.control('content', { events: [{ id, event_results: 'The main event is over' }] });
  const follow = page.getByTestId('follow_live_button');
  if ((await follow.textContent()) === 'Get Real-Time Results') await follow.click();
  await expect(results).toContainText('The main event is over');
  await slideAway(page.getByTestId('shown_notification'));
  await results.getByTestId('back_button').first().click();
  await expect(results).toHaveCount(0);
  await open();
  await expect(results).toContainText('The main event is over');
});

test('an event that is slow to come pushes nothing away', async ({ page, services }) => {
  const { id, title } = await liveFight(services);
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  await page.route(new RegExp(`/mobile/events/${id}\\?`), async (route) => {
    await isAnswered;
    await route.continue();
  });
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  const cards = page.getByTestId('fights_list_upcoming').getByTestId(/event_card$/);
  await cards.filter({ hasText: title }).click();
  const rest = shownEvent(page).getByTestId(/^(fight_event_live_chat|comments)$/);
  await expect(page.getByTestId('fight_known_facts')).toBeVisible();
  await expect(rest).toHaveCount(0);
  answer();
  await expect(rest).toHaveCount(2);
});

test('opens by a link with the id or with the uuid in any case', async ({ page, services }) => {
  const event = await latestFight(services);
  for (const key of [event.id, event.uuid.toUpperCase()]) {
    await page.goto(`/events/${key}`);
    await expect(shownEvent(page)).toHaveAttribute('aria-label', event.title);
    await compareMainBoxers(page);
    await page.getByTestId('fight_see_results').click();
    await expect(page.getByTestId('event_results')).toContainText(event.title);
  }
});

test('a link to the event that one is reading leaves the place', async ({ page, services }) => {
  const { id, uuid, title } = await liveFight(services);
  await page.goto(`/events/${id}`);
  await expect(shownEvent(page)).toHaveAttribute('aria-label', title);
  const header = page.getByTestId('comments_header');
  await header.scrollIntoViewIfNeeded();
  // What somebody shares names it by its uuid.
  for (const name of [`${id}?from=push`, uuid]) {
    await page.evaluate((link) => Reflect.get(globalThis, 'corvaneDevice').openLink(link), `corvane://events/${name}`);
    await expect(page).toHaveURL(new RegExp(`/events/${name.split('?')[0]}`));
    await expect(header).toBeInViewport();
  }
});

test('shows an event that was seen before without any service', async ({ page, services, expectFailedRequests }) => {
  expectFailedRequests();
  const event = await latestFight(services);
  await page.goto(`/events/${event.id}`);
  await compareMainBoxers(page);
  await page.route(/\/(services|api|media)\//, (route) => route.abort());
  await page.reload();
  await expect(shownEvent(page)).toHaveAttribute('aria-label', event.title);
  await compareMainBoxers(page);
  await page.getByTestId('fight_see_results').click();
  await expect(page.getByTestId('event_results')).toContainText(event.title);
});

test('says at once that there is no such event', async ({ page, expectFailedRequests }) => {
  expectFailedRequests();
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('/events/999999999') && asked.push(request.url()));
  await page.goto('/events/999999999');
  await expect(page.getByTestId('fight_absent')).toHaveText('This event is not available.');
  expect(asked.filter((url) => url.includes('/api/'))).toHaveLength(1);
  // The browser notes the 404 itself.
});

test('keeps what the list knew in its place while the rest loads', async ({ page, services }) => {
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  const card = page
    .getByTestId('fights_list_upcoming')
    .getByTestId(/event_card$/)
    // Home has loaded the soonest ones whole.
    .nth(6);
  await card.scrollIntoViewIfNeeded();
  await services.control('content', { delay: 1500 });
  await card.click();
  const poster = page.getByTestId('fight_image');
  await expect(poster).toBeVisible();
  await expect(page.getByTestId('fight_buttons')).toHaveCount(0);
  const place = await poster.boundingBox();
  await expect(page.getByTestId('fight_buttons')).toBeVisible();
  // The screen slides in from the side.
  expect(await poster.boundingBox()).toMatchObject({ y: place?.y, height: place?.height });
});

test('an event opened without a connection shows what the list knew, and loads once there is one', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  const event = (await eventsOf(services, 'upcoming')).at(-1)!;
  await page.goto('/');
  await page.getByTestId('tab_bar_events').click();
  await page.getByTestId('search_input').fill(event.title);
  const card = page.getByTestId('fights_list_upcoming_search').getByTestId('event_card').first();
  await expect(card).toContainText(event.title);
  await page.route(/\/api\//, (route) => route.abort());
  await card.click();
  const facts = page.getByTestId('fight_known_facts');
  await expect(facts).toContainText(event.title);
  await expect(facts).toContainText(event.location);
  await expect(facts).toContainText(/\w{3}, \w{3} \d+ +· +\d+:\d\d [AP]M/);
  const problem = page.getByTestId('fight_absent');
  await expect(problem).toContainText('Check your connection');

  await page.unrouteAll();
  await problem.getByRole('button').click();
  await expect(page.getByTestId('fight_buttons')).toBeVisible();
  await expect(facts.or(problem)).toHaveCount(0);
});
