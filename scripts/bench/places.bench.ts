/*
 * Measures a map with 1000 generated places. openMap puts the places in the way of the request and
 * walks from an event to the map. moveMap drags and zooms it while long tasks are gathered, and
 * after that slides the row of cards and times how soon the map follows. The long tasks are read
 * before the first slide, so the two figures stay apart.
 */
import type { Page } from '@playwright/test';
import { measureVisits, median, type Visit } from './browser.ts';

const PLACES = 1000;
const TOWN = { lat: 30.2672, lng: -97.7431 };
/**
 * Multiplied by a card's index this is the scroll position for that card, in pixels: card 3 lies
 * at 798.
 */
const CARD = 266;
const TYPES = ['boxing_bar', 'boxing_bar', 'boxing_gym', 'boxing_store'];

/** All of them lie around the user, within what the map shows at first and a little beyond. */
const createPlaces = (url: string) =>
  Array.from({ length: PLACES }, (_, index) => {
    // The square root spreads the places evenly over a disc instead of crowding them in the
    // middle. Index 0 lies on the town itself, index 250 at 0.125 degrees and the last one at
    // almost 0.25.
    const [angle, distance] = [index * 2.4, 0.25 * Math.sqrt(index / PLACES)];
    return {
      id: index + 1,
      uuid: `00000000-0000-4000-a000-${String(index).padStart(12, '0')}`,
      name: `The Last Round ${index + 1}`,
      description: null,
      phone: '+1 512 555 0100',
      is_featured: true,
      image_data: { src: `${url}/media/places/${index % 60}.jpg` },
      types: [TYPES[index % TYPES.length]],
      address: 'Harlan Street',
      building: String(index),
      city: 'Austin',
      state: 'TX',
      zip: '78701',
      lat: String(TOWN.lat + distance * Math.sin(angle)),
      lng: String(TOWN.lng + distance * Math.cos(angle)),
      networks: [],
      events: [],
    };
  });

/** The one on Home lies below. */
const MAP = '[data-region]:not([data-testid="home_map"] *)';

async function openMap(page: Page, url: string): Promise<void> {
  const data = createPlaces(url);
  await page.route('**/v2/places?*', (route) => route.fulfill({ json: { data } }));
  const answer = await fetch(`${url}/live/api/v2/mobile/events?lang=en&upcoming=1`);
  const { data: events } = (await answer.json()) as { data: { id: number }[] };
  await page.goto(`${url}/events/${events[0]!.id}?permissions=granted`);
  const bars = page.getByTestId('fight_location');
  await bars.click();
  // The filter waits until the entry shows the number 1000, so the second click can't come before
  // the places have arrived.
  await bars.filter({ hasText: `${PLACES}` }).click();
  await page.locator(MAP).waitFor();
  await page.waitForTimeout(4000);
}

async function moveMap({ page, url }: Visit) {
  await openMap(page, url);
  await page.evaluate(() => {
    const tasks: number[] = [];
    Object.assign(globalThis, { longTasks: tasks });
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
  });
  await page.mouse.move(195, 300);
  // The turns alternate, so the wheel movements cancel out: 20 times -40 and then 20 times 40.
  for (const turn of [1, -1, 1, -1]) {
    await page.mouse.down();
    for (let step = 1; step <= 20; step += 1) {
      // Positions are reckoned from a fixed point: the last step ends at 335, 360 for turn 1 and
      // at 55, 360 for turn -1.
      await page.mouse.move(195 + turn * step * 7, 300 + step * 3);
      await page.waitForTimeout(16);
    }
    await page.mouse.up();
    await page.waitForTimeout(500);
    for (let step = 0; step < 20; step += 1) {
      await page.mouse.wheel(0, turn * -40);
      await page.waitForTimeout(16);
    }
    await page.waitForTimeout(500);
  }
  const longest = await page.evaluate(() =>
    Math.max(0, ...(globalThis as unknown as { longTasks: number[] }).longTasks),
  );

  const answers: number[] = [];
  for (let card = 3; card < 8; card += 1) {
    answers.push(await page.evaluate(slideTo, card * CARD));
    // Gives the map time to come to rest, as a late movement would be taken for the answer to the
    // next slide.
    await page.waitForTimeout(1000);
  }
  return { longest, answer: median(answers) };
}

/** Milliseconds from a card in the middle to the map's first movement. */
const slideTo = (left: number) =>
  new Promise<number>((resolve) => {
    const map = document.querySelector('[data-region]:not([data-testid="home_map"] *)')!;
    const row = document.querySelector('[data-testid="bars_card"]')!;
    // Takes the first element, from the row itself inwards, that scrolls sideways.
    const scroller = [row, ...row.querySelectorAll('*')].find((node) => getComputedStyle(node).overflowX === 'auto')!;
    const start = performance.now();
    const observer = new MutationObserver(() => {
      observer.disconnect();
      resolve(performance.now() - start);
    });
    // The observer is set before the scroll position, so the first change can't slip by. If the
    // map never changes its region, the promise stays open.
    observer.observe(map, { attributes: true, attributeFilter: ['data-region'] });
    scroller.scrollLeft = left;
  });

export default async function measurePlaces() {
  const visits = await measureVisits(moveMap, 3);
  return [
    {
      name: `longest task while a map of ${PLACES} places is dragged and zoomed`,
      value: Math.round(median(visits.map(({ longest }) => longest))),
      unit: 'ms',
      aim: 150,
    },
    {
      name: "card in the middle to the map's first movement",
      value: Math.round(median(visits.map(({ answer }) => answer))),
      unit: 'ms',
      aim: 150,
    },
  ];
}
