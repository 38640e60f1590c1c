/*
 * Uses the app by keyboard alone, finding things by the role and name that a screen reader would
 * be given. goTo does the walking: it presses a key, reads the focused element's accessibility
 * snapshot and goes on until the name fits, noting bad names on the way. The tests chain such
 * walks with Enter, Space and typing, so each walk starts where the focus was left by the one
 * before.
 */
import type { Page } from '@playwright/test';
import { postsOf } from '../content';
import { expect, openAs, test } from '../services';

test.use({ hadAds: false });

/**
 * Finds an id inside a quoted name: lower-case words or digits joined by underscores, so
 * "home_live" matches and "Home live" does not.
 */
const ID = /"[^"]*\b[a-z\d]+(_[a-z\d]+)+\b/;

const focused = (page: Page) => page.locator(':focus');

/** Goes on by keyboard until something of this name has the focus. Whatever it stops at has words, and none is an id. */
async function goTo(page: Page, name: RegExp, key = 'Tab'): Promise<void> {
  // Bad stops are gathered and compared only once the goal is reached, so a failure lists all that
  // were passed.
  const wrong: string[] = [];
  await expect(async () => {
    // Each try is one key press, with no pause between tries. The press comes before the first
    // look, so an element that already has the focus is left, not matched.
    await page.keyboard.press(key);
    // Behind the last stop come the browser's own, and a sheet that closes takes its stops along.
    const snapshot = (await focused(page).count()) ? focused(page).ariaSnapshot({ timeout: 1000 }) : undefined;
    // The first line of a snapshot holds role and name, as in - button "Send". No focus or a
    // failed snapshot gives an empty text, which is not noted as wrong but never fits the name
    // either, so the walk goes on.
    const [words = ''] = (await snapshot?.catch(() => ''))?.split('\n') ?? [];
    // A line without a quotation mark is an element without a name.
    if (words && (!words.includes('"') || ID.test(words))) wrong.push(words);
    expect(words).toMatch(name);
  }).toPass({ intervals: [0], timeout: 40_000 });
  expect(wrong).toEqual([]);
}

test("tonight's fight and its card, a scored round and a poll by their words alone", async ({ page, services }) => {
  await openAs(page, 'mia', '/?permissions=denied&ads=none&frame=off');
  await expect(page.getByTestId('home_live')).toBeVisible();
  await goTo(page, / vs\. /);
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('fight_my_scorecards')).toBeVisible();
  await goTo(page, /Show Tale of the Tape/);
  await page.keyboard.press('Enter');
  await expect(focused(page)).toHaveAttribute('aria-expanded', 'true');

  await goTo(page, /My Scorecard/);
  await page.keyboard.press('Enter');
  // The minus here is the typographic sign, not the hyphen of the keyboard.
  await goTo(page, /Round 1: −1/);
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Round 1, scored')).toBeVisible();

  const [poll] = await postsOf(services, 'poll');
  await page.goto(`/posts/${poll!.uuid}`);
  await expect(page.getByRole('radio').first()).toBeVisible();
  // The options' names depend on the poll, so only the role at the start of the line is matched.
  await goTo(page, /^- radio/);
  // Space is the key that checks a focused radio button.
  await page.keyboard.press('Space');
  await expect(focused(page)).toBeChecked();
});

test('a comment, a like, a message and a bar that can be called by their words alone', async ({ page }) => {
  await openAs(page, 'mia', '/?permissions=granted&ads=none&frame=off');
  await expect(page.getByTestId('tab_bar')).toBeVisible();
  await goTo(page, /^- tab "News"/, 'Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('news_comments').first()).toBeVisible();
  await goTo(page, /Comments \d/);
  await page.keyboard.press('Enter');
  // The sheet takes the focus, and keeps it until it is closed.
  await expect(focused(page)).toHaveText('Comments');
  await goTo(page, /^- button "Like \d/);
  // The comment may be liked already. The loop goes to the other state and back, so false gives
  // true and then false, and the like ends as it was found.
  const isLiked = (await focused(page).getAttribute('aria-pressed')) === 'true';
  for (const next of [!isLiked, isLiked]) {
    // A second press while the first is on its way is none.
    await expect(async () => {
      await page.keyboard.press('Enter');
      await expect(focused(page)).toHaveAttribute('aria-pressed', String(next), { timeout: 5000 });
    }).toPass();
  }
  await goTo(page, /Write a comment/, 'Shift+Tab');
  await page.keyboard.type('By keyboard');
  await goTo(page, /Send/);
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('comment_text').filter({ hasText: 'By keyboard' })).toBeVisible();
  await page.keyboard.press('Escape');
  // Closing the sheet has to give the focus back to the button that opened it.
  await expect(focused(page)).toHaveAccessibleName(/Comments \d/);

  await goTo(page, /^- tab "Chat"/, 'Shift+Tab');
  await page.keyboard.press('Enter');
  await goTo(page, /Write a message/, 'Shift+Tab');
  await page.keyboard.type('Without a finger');
  await goTo(page, /Send/);
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('chat_text').filter({ hasText: 'Without a finger' })).toBeVisible();

  await goTo(page, /^- tab "Menu"/);
  await page.keyboard.press('Enter');
  await goTo(page, /Boxing Locations/, 'Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('bar_card').first()).toBeVisible();
  await goTo(page, /Call Bar/);
  // The button is not pressed, so no call is started.
  await expect(focused(page)).toBeEnabled();
});
