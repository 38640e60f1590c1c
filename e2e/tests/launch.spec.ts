/*
 * Follows what stands between a start of the app and its tabs: the cards of the first launch, the
 * call to update, the survey and the question about the partner. Which of them comes depends on
 * what the device keeps and on the services' configuration, so the tests write these first and
 * then start the app anew. Arriving at the tab bar with Home selected is the usual sign that
 * nothing is in the way any more.
 */
import type { Page } from '@playwright/test';
import { expect, openAs, test, writeStores, type Services } from '../services';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const expectTabs = (page: Page) => expect(page.getByTestId('tab_bar_home')).toHaveAttribute('aria-selected', 'true');

/** The app's next start, after what the device keeps was changed. */
async function restart(page: Page, settings: Record<string, string>) {
  // Nothing is written while the gallery is open.
  await page.goto('/gallery');
  await writeStores(
    page,
    Object.entries(settings).map(([key, value]) => ({ store: 'settings', key, value })),
  );
  await page.goto('/');
}

test.describe('the first launch', () => {
  // Starts with empty storage, for the cards belong to a device that has kept nothing yet.
  test.use({ storageState: { cookies: [], origins: [] } });

  test('leads through its cards once, and goes on where it was', async ({ page }) => {
    await page.goto('/events/1?os=android');
    // The second value is the answer to the system's question that follows Continue; the first two
    // cards have none. Each card is reloaded once before it is left, to see that the launch goes
    // on from there.
    for (const [card, answer] of [
      ['Select Language'],
      ['Corvane'],
      ['Allow Notifications', 'Allow'],
      ['Enable Location', 'While using the app'],
    ] as const) {
      await expect(heading(page, card)).toBeVisible();
      await page.reload();
      await expect(heading(page, card)).toBeVisible();
      await button(page, 'Continue').tap();
      if (answer) await button(page, answer).tap();
    }
    await expectTabs(page);
    // The start was at the address of an event, yet the cards end on Home.
    await expect(page).toHaveURL(/\/$/);
    // Home knows the position at once.
    await expect(page.getByTestId('home_places').getByText(/^[\d.]+ mi$/)).toHaveCount(5);
    await page.reload();
    await expectTabs(page);
    await expect(heading(page, 'Enable Location')).toHaveCount(0);
  });

  test('needs no connection and no touch, and takes no for an answer', async ({ page, expectFailedRequests }) => {
    expectFailedRequests();
    // Every call to the services is cut off, so the cards must work without an answer from them.
    await page.route('**/{services,api}/**', (route) => route.abort());
    await page.setViewportSize({ width: 320, height: 640 });
    await page.goto('/?os=ios');
    // The first question is about tracking.
    const refuse = async (...answers: string[]) => {
      for (const answer of answers) await button(page, answer).press('Enter');
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
    };
    const goOn = async () => {
      // One press of Tab must reach the button, so nothing else on the card may take the focus
      // before it.
      await page.keyboard.press('Tab');
      await expect(button(page, 'Continue')).toBeFocused();
      await page.keyboard.press('Enter');
    };
    await refuse("Don't allow");

    // Tab must visit the languages in this order, which leaves the focus on the last one for the
    // Enter below.
    for (const language of ['English', 'Español', 'Français', 'Deutsch', '日本語', 'Українська', 'Русский']) {
      await page.keyboard.press('Tab');
      await expect(button(page, language)).toBeFocused();
    }
    await page.keyboard.press('Enter');
    await expect(button(page, 'Русский')).toHaveAttribute('aria-selected', 'true');
    // English is chosen again because the rest of the test finds cards and buttons by their
    // English names.
    await button(page, 'English').press('Enter');
    await expect(button(page, 'English')).toHaveAttribute('aria-selected', 'true');
    await button(page, 'Continue').press('Enter');

    await expect(heading(page, 'Corvane')).toBeVisible();
    await goOn();
    for (const card of ['Allow Notifications', 'Enable Location']) {
      await expect(heading(page, card)).toBeVisible();
      await goOn();
      // Refusing the system's question brings up a second one, which is put off.
      await refuse("Don't allow", 'Next time');
    }
    await expectTabs(page);
  });
});

/**
 * The configuration holds the version as JSON text inside a string, not as an object.
 */
const recommend = (services: Services, version: Record<string, unknown>) =>
  services.control('config', { version_upgrade_play: JSON.stringify(version) });

test('a forced update lets nothing else open, a soft one can wait', async ({ page, services }) => {
  // The date after which the update is forced lies in the past, so the card has to be the strict
  // one, without a Continue button.
  await recommend(services, { recommended: '99.1', forceAfter: '2020-01-01', url: 'https://corvane.example/new' });
  await page.goto('/bottom-navigation/news?os=android');
  await expect(heading(page, 'Update required')).toBeVisible();
  await expect(page.getByText('Please update to 99.1 or newer')).toBeVisible();
  await expect(button(page, 'Continue')).toHaveCount(0);
  // Neither a link nor the back key may lead past the card. The visit to the store and back must
  // not do so either, and at the end the settings have still not opened.
  await page.evaluate(() => Reflect.get(globalThis, 'corvaneDevice').openLink('corvane://settings'));
  await page.keyboard.press('Escape');
  await button(page, 'Update').click();
  await expect(page.getByText('https://corvane.example/new')).toBeVisible();
  await button(page, 'Back to Corvane').click();
  await expect(heading(page, 'Update required')).toBeVisible();
  await expect(page.getByTestId('settings')).toHaveCount(0);

  await recommend(services, { recommended: '99.1', forceAfter: '', url: 7 });
  // Until then the old answer would hold for hours.
  await writeStores(page, [{ store: 'settings', key: 'countEntry', value: '0' }]);
  await page.goto('/bottom-navigation/news');
  await expect(heading(page, 'Update available')).toBeVisible();
  // A notification is pressed while the card is up. Once Continue and Not Now are pressed, the
  // news tab from the address must still be the one selected.
  await services.push({ message: { notification: { title: 'Just in' }, data: { survey: 'true' } } });
  await page.getByTestId('shown_notification').click();
  await button(page, 'Continue').click();
  await button(page, 'Not Now').click();
  await expect(page.getByTestId('tab_bar_news')).toHaveAttribute('aria-selected', 'true');
});

test('a link that is pressed over the call to update opens once that was put off', async ({ page, services }) => {
  await recommend(services, { recommended: '99.1', forceAfter: '' });
  await page.goto('/?os=android');
  await expect(heading(page, 'Update available')).toBeVisible();
  // The link comes while the card covers the app. It must be neither lost nor opened over the
  // card, but followed after Continue, with Home to go back to.
  await page.evaluate(() => Reflect.get(globalThis, 'corvaneDevice').openLink('corvane://settings'));
  await button(page, 'Continue').click();
  await expect(page.getByTestId('settings')).toBeVisible();
  await page.getByTestId('back_button').first().click();
  await expectTabs(page);
});

test('a survey comes on its launch, and not again once it was answered', async ({ page }) => {
  // The first start signs the user in; the count is changed after that, for the start on which the
  // survey is due.
  await openAs(page, 'hiro');
  await expectTabs(page);
  await restart(page, { countEntry: '9' });
  await expect(page.getByText('Fight night check-in')).toBeVisible();
  await expect(page.getByTestId('user_survey_step')).toHaveText('STEP 1 (of 3)');
  await button(page, 'Continue').click();
  const rating = page.getByRole('progressbar', { name: 'How do you like the live chat?' });
  await rating.getByRole('button', { name: '4/5' }).click();
  await expect(rating).toHaveAttribute('aria-valuenow', '4');
  await page.getByTestId('user_survey_rates').getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('textbox', { name: 'What should we build next?' }).fill('A bell');
  await button(page, 'Submit').click();
  await button(page, 'Close survey').click();
  await expectTabs(page);

  // The list of answered surveys on the device is emptied, so it cannot be what holds the survey
  // back on this start.
  await restart(page, { countEntry: '19', completedSurveyIds: '[]' });
  await expectTabs(page);
  await expect(page.getByTestId('user_survey_congratulations')).toHaveCount(0);
});

test('the partner is asked about after three minutes in the app, once a launch', async ({ page }) => {
  await page.goto('/?os=ios&permissions=denied');
  await expectTabs(page);
  // 180,000 ms are the three minutes of the title, written as already spent, so the question comes
  // without waiting for them.
  await restart(page, { anyip_consent_active_ms: '180000' });
  await button(page, 'Not now').click();
  await page.getByTestId('tab_bar_news').click();
  await expect(page.getByTestId('tab_bar_news')).toHaveAttribute('aria-selected', 'true');
  // Going to another tab in the same launch must not bring the question up again.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});
