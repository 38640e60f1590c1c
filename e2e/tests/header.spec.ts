/*
 * Checks in the gallery how a list and the header above it move together. Two tests scroll by
 * wheel and by finger while a recorder in the page takes a sample in every frame, and afterwards
 * the samples are replayed against a small model of the header's offset. The others measure
 * elements at rest before and after something changes: an ad goes, rows are added above, or search
 * opens and closes. Those that need a reader in the middle of the list first bring row 20 into
 * view with the header shown.
 */
import type { Locator, Page } from '@playwright/test';
import { slideFinger } from '../finger';
import { expect, test } from '../services';

const GALLERY = '/gallery?section=header&bare';

type Sample = { y: number; titles: number; rows: Record<string, number> };

/** Notes in every frame where the list and the header stand. */
async function watch(page: Page): Promise<() => Promise<Sample[]>> {
  // The list and the titles are looked up once, so both must be on the page by now; the tests wait
  // for row_0 first. The first note is taken at once, before any scrolling, and becomes the
  // baseline of the header's place. The loop runs until the document is left.
  await page.evaluate(() => {
    const samples: Sample[] = [];
    Object.assign(globalThis, { samples });
    const list = document.querySelector('[data-testid=list_upcoming]')!;
    const titles = document.querySelector('[data-testid=fights_switch_titles]')!;
    const note = () => {
      const rows = [...list.querySelectorAll<HTMLElement>('[data-testid^=row_]')];
      samples.push({
        y: list.scrollTop,
        titles: titles.getBoundingClientRect().top,
        rows: Object.fromEntries(rows.map((row) => [row.dataset.testid, row.getBoundingClientRect().top])),
      });
      requestAnimationFrame(note);
    };
    note();
  });
  return () => page.evaluate(() => (globalThis as unknown as { samples: Sample[] }).samples);
}

/** The header's way beside that of the list: up to this far it stays, then it moves with the rows by as much. */
const HIDE = 110;
/**
 * The part of the scroll position beyond the header's own way: 0 at 100, 40 at 150.
 */
const excess = (y: number) => Math.max(0, y - HIDE);

/** How far the rows went up between two frames, which is less than the list scrolled when it learned their heights. */
function getRise(before: Sample, now: Sample): number {
  // Any row drawn in both frames will do: a top that goes from 300 to 260 is a rise of 40. After a
  // big jump the frames may share no row, and then the scroll position has to serve.
  const id = Object.keys(now.rows).find((row) => row in before.rows);
  return id === undefined ? now.y - before.y : before.rows[id]! - now.rows[id]!;
}

/**
 * Expects the first sample to show the whole header, since every later place is measured from it.
 */
function expectFollowing(samples: Sample[]): void {
  const shown = samples[0]!.titles;
  let before = samples[0]!;
  let offset = 0;
  for (const now of samples) {
    const { y, titles, rows } = now;
    // Going from 100 to 150 gives excesses of 0 and 40, so the header goes up by 40. Back to 120
    // the excess falls from 40 to 10, and it comes down by 30, which leaves an offset of -10.
    offset -= excess(y) - excess(y - getRise(before, now));
    // Without these bounds a long way down would pile up, and the first turn upwards would not
    // show the header at once.
    offset = Math.min(0, Math.max(-HIDE, offset));
    before = now;
    expect(Math.abs(titles - shown - offset), `at ${y}`).toBeLessThanOrEqual(1.5);
    // The list must not draw all of its 1,000 rows, however fast it is scrolled.
    expect(Object.keys(rows).length).toBeLessThanOrEqual(60);
  }
  // It was hidden, and came back far from the top.
  expect(samples.some(({ titles }) => titles === shown - HIDE)).toBe(true);
  expect(samples.some(({ y, titles }) => y > 3 * HIDE && titles === shown)).toBe(true);
}

test('the header follows 1,000 rows by wheel', async ({ page }) => {
  await page.goto(GALLERY);
  await expect(page.getByTestId('row_0').first()).toBeVisible();
  const samples = await watch(page);
  await page.mouse.move(200, 500);
  // If each turn scrolls by its full step, 1,800 down hides the header, 60 up brings back a part,
  // 100 down hides it again and 240 up shows it whole. The steps of 900 make jumps between frames,
  // and the last 2,000 up end far from the top with the header in view.
  for (const [step, count] of [
    [90, 20],
    [-30, 2],
    [25, 4],
    [-60, 4],
    [900, 10],
    [-50, 40],
  ] as const) {
    for (let turn = 0; turn < count; turn++) {
      await page.mouse.wheel(0, step);
      await page.waitForTimeout(16);
    }
  }
  expectFollowing(await samples());
});

test('the header follows 1,000 rows by finger', async ({ page }) => {
  await page.goto(GALLERY);
  await expect(page.getByTestId('row_0').first()).toBeVisible();
  const samples = await watch(page);
  for (const way of [-350, -350, 40, -30, 300, -350]) {
    // An upward swipe starts low and a downward one high, so that the finger stays between 300 and
    // 650.
    const y = way < 0 ? 650 : 300;
    await slideFinger(page, { x: 200, y }, { x: 200, y: y + way });
    await page.waitForTimeout(100);
  }
  expectFollowing(await samples());
});

/** Where an element stands once it has stopped. */
async function rest(element: Locator) {
  let last = await element.boundingBox();
  // Each try compares two boxes taken 100 ms apart. The newer one is kept outside the try, so a
  // failed attempt is the starting point of the next.
  await expect(async () => {
    const before = last;
    await element.page().waitForTimeout(100);
    last = await element.boundingBox();
    expect(last).toEqual(before);
  }).toPass();
  return last!;
}

/** Far down the list, with the whole header in view. */
async function readRow20(page: Page): Promise<Locator> {
  const row = page.getByTestId('list_upcoming').getByTestId('row_20');
  await page.mouse.move(200, 500);
  // The row does not exist until the list has come near it, so the wheel turns by 200 until it is
  // in view, without a pause between tries.
  await expect(async () => {
    await page.mouse.wheel(0, 200);
    await expect(row).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [0] });
  // Going up by 200 is more than the 110 the header needs to come back whole.
  await page.mouse.wheel(0, -200);
  return row;
}

// The second value is how many pixels the titles must go up when the ad is gone: 50 over one tab,
// 62 over the other.
for (const [tab, height] of [
  ['events', 50],
  ['boxers', 50 + 12],
] as const) {
  test(`what is being read stays in place when the ad over the ${tab} goes`, async ({ page }) => {
    await page.goto(GALLERY);
    await page.getByTestId(`header_tab_${tab}`).click();
    const row = await readRow20(page);
    const titles = page.getByTestId('fights_switch_titles');
    const before = { row: await rest(row), titles: (await rest(titles)).y };
    await page.getByTestId('header_ad_0').click();
    // The titles are waited for first. Measured straight after the click, the row could still be
    // in its place because nothing had happened yet.
    await expect.poll(async () => (await titles.boundingBox())!.y).toBe(before.titles - height);
    expect(await rest(row)).toEqual(before.row);
  });
}

test('the header stands still while fights are announced above the reader', async ({ page }) => {
  await page.goto(GALLERY);
  const row = await readRow20(page);
  const titles = page.getByTestId('fights_switch_titles');
  const before = { row: (await rest(row)).y, titles: await rest(titles) };
  const getPlace = () => page.getByTestId('list_upcoming').evaluate((list) => list.scrollTop);
  for (const announced of [20, 0]) {
    const place = await getPlace();
    await page.getByTestId(`header_announced_${announced}`).click();
    // The scroll position has to change, for that is what holds the row in place when the height
    // above it does. It also tells that the press has taken effect.
    await expect.poll(getPlace).not.toBe(place);
    // Rows that were never drawn have a guessed height, while a list scrolls by whole pixels.
    expect(Math.abs((await rest(row)).y - before.row)).toBeLessThan(1);
    expect(await rest(titles)).toEqual(before.titles);
  }
});

test('a list at its top shows what is announced', async ({ page }) => {
  await page.goto(GALLERY);
  await page.getByTestId('header_tab_boxers').click();
  const list = page.getByTestId('list_upcoming');
  const place = await rest(list.getByTestId('row_0'));
  await page.getByTestId('header_announced_20').click();
  // Announced rows have negative numbers. At the top of the list the first of the 20 takes the
  // very place where row_0 stood, instead of being added out of sight.
  expect((await rest(list.getByTestId('row_-20'))).y).toBe(place.y);
});

test('search leaves only its bar, and the back button ends it', async ({ page }) => {
  await page.goto(GALLERY);
  const input = page.getByTestId('search_input');
  const results = page.getByTestId('search_results');
  const whole = await rest(input);
  await input.click();
  await expect(results.getByText('1000 fights')).toBeVisible();
  await expect(page.getByTestId('search_filter')).toHaveCount(0);
  // The bar goes up to the top edge of the screen, and once search has ended it must be back at
  // exactly the height measured here.
  expect((await rest(input)).y).toBeLessThan(40);

  await input.pressSequentially('tanaka');
  await expect(results.getByText('200 fights')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(results).toHaveCount(0);
  await expect(input).toHaveValue('');
  await expect(page.getByTestId('search_filter')).toBeVisible();
  expect((await rest(input)).y).toBe(whole.y);
});
