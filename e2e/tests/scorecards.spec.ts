/*
 * Follows scorecards from the first tap to the reset, for their owner and for others. The first
 * test runs once for each setting of `mysql_write_scorecards`, and takes one device through
 * scoring, a reopened page, a lost connection and a change of person. The second compares a
 * stranger's view with the owner's, then makes the removal fail once before it lets it succeed.
 * Both read the state from what the screen shows: the two totals, the button's text and the list
 * of rows.
 */
import type { Page } from '@playwright/test';
import { liveFight, type EventItem } from '../content';
import { expect, openAs, test } from '../services';

/**
 * Text given as a string has to match in full, so "Save" and "Saved" are told apart.
 */
const saveButton = (page: Page) => page.getByTestId('save_scorecard');
/**
 * One locator for both totals, so that a list of two texts checks them together, in the order of
 * the page.
 */
const totals = (page: Page) => page.getByTestId(/^(first|second)Boxer_score$/);

async function openScorecard(page: Page, person: string, { id }: EventItem): Promise<void> {
  await openAs(page, person, `/events/${id}?permissions=granted`);
  await page.getByTestId('fight_my_scorecards').click();
  // Waiting for this text makes sure that the scorecard is ready before anyone taps on it.
  await expect(saveButton(page)).toHaveText('Save');
}

async function reset(page: Page): Promise<void> {
  await page.getByTestId('reset_score').click();
  await page.getByRole('button', { name: 'Yes' }).click();
}

/** Opens the own list from the menu. */
async function openList(page: Page): Promise<void> {
  await page.goto('/bottom-navigation/menu');
  await page.getByRole('button', { name: 'My Scorecards' }).click();
}

for (const mode of ['firebase', 'mysql', 'both']) {
  test(`keeps twelve rounds through a lost connection and a restart, for their owner only (${mode})`, async ({
    page,
    context,
    services,
    expectFailedRequests,
  }) => {
    expectFailedRequests();
    await services.control('config', { mysql_write_scorecards: mode });
    const fight = await liveFight(services);
    await openScorecard(page, 'hiro', fight);
    await expect(totals(page)).toHaveText(['-', '-']);
    for (let round = 1; round <= 12; round += 1) {
      // The first boxer loses a point in rounds 3, 6, 9 and 12, the second in the other eight. Out
      // of 120 that leaves 116 and 112.
      const loser = round % 3 ? 1 : 0;
      await page.getByTestId(`round_${round}`).getByTestId('round_minus').nth(loser).tap();
    }
    await expect(totals(page)).toHaveText(['116', '112']);
    // Who looks away finds the rounds again, saved or not.
    await openScorecard(page, 'hiro', fight);
    await expect(totals(page)).toHaveText(['116', '112']);

    await context.setOffline(true);
    await saveButton(page).tap();
    // The device keeps it until there is a connection; where the service alone has scorecards, it has to be asked again.
    const problem = mode === 'mysql' ? 'Something went wrong' : 'Kept on this device';
    await expect(page.getByTestId('scorecards_problem')).toContainText(problem);
    await expect(saveButton(page)).toHaveText('Save');
    await expect(totals(page)).toHaveText(['116', '112']);
    await context.setOffline(false);
    // With the other two settings nobody taps again: the kept scorecard has to be saved by itself
    // once the connection is back.
    if (mode === 'mysql') await saveButton(page).tap();
    await expect(saveButton(page)).toHaveText('Saved');
    await expect(page.getByTestId('scorecards_problem')).toHaveCount(0);

    await openScorecard(page, 'hiro', fight);
    await expect(totals(page)).toHaveText(['116', '112']);
    await openList(page);
    await expect(page.getByTestId('scorecard_row').filter({ hasText: fight.title })).toBeVisible();

    // Same device, same fight, another person: nothing of the first owner's rounds may show.
    await openScorecard(page, 'lena', fight);
    await expect(totals(page)).toHaveText(['-', '-']);
    // What was never saved can be reset anywhere.
    await context.setOffline(true);
    await page.getByTestId('round_1').getByTestId('round_minus').first().tap();
    await expect(totals(page)).toHaveText(['9', '10']);
    await reset(page);
    await expect(totals(page)).toHaveText(['-', '-']);
    await context.setOffline(false);
    // One that was new when it was opened is begun again where it is, also once it was saved.
    await page.getByTestId('round_1').getByTestId('round_minus').first().tap();
    await saveButton(page).tap();
    await expect(saveButton(page)).toHaveText('Saved');
    await reset(page);
    await expect(totals(page)).toHaveText(['-', '-']);
    await openList(page);
    await expect(page.getByTestId('scorecards_list')).toContainText('You haven');
    await expect(page.getByTestId('scorecard_row')).toHaveCount(0);
  });
}

test('others only look at a scorecard; its owner resets it once every store lets go of it', async ({
  page,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  await openAs(page, 'hiro', '/user/mia');
  await page.getByTestId('user_profile_scorecard_row').first().click();
  await expect(page.getByTestId('scorecards_container')).toContainText('SCORECARD');
  // Twelve rounds with a value for each of the two boxers.
  await expect(page.getByTestId('round_value')).toHaveCount(24);
  // The three locators are joined, so a count of zero means that none of these controls is there.
  await expect(saveButton(page).or(page.getByTestId('round_minus')).or(page.getByTestId('reset_score'))).toHaveCount(0);

  await openAs(page, 'mia', '/bottom-navigation/menu');
  await page.getByRole('button', { name: 'My Scorecards' }).click();
  const rows = page.getByTestId('scorecard_row');
  // The title is remembered to find out at the end whether this very row has gone.
  const title = (await rows.nth(1).locator('> *').first().textContent()) ?? '';
  await rows.nth(1).click();
  await expect(page.getByTestId('round_value')).toHaveCount(24);
  const points = await totals(page).allTextContents();
  // The dot asks for something after the last slash, so requests for one scorecard fail while the
  // list can still be loaded.
  await page.route(/\/v2\/me\/scorecards\/./, (route) => route.abort());
  await reset(page);
  await expect(page.getByTestId('scorecards_problem')).toBeVisible();
  // A reset that failed must leave the points as they were.
  await expect(totals(page)).toHaveText(points);
  await page.unrouteAll();
  await reset(page);
  await expect(page.getByTestId('scorecards_container')).toHaveCount(0);
  // A list that isn't drawn yet would pass the next check at once, so a remaining row has to be
  // seen first. The owner therefore needs at least two scorecards.
  await expect(rows.first()).toBeVisible();
  await expect(rows.filter({ hasText: title })).toHaveCount(0);
});
