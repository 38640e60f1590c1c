/*
 * Drives the app in a browser as an administrator and as ordinary users, to check that what is set
 * in the dashboard takes effect on other screens and in the requests the app sends. The tests move
 * by links handed to the device object in the page, flip switches by their titles, then go back
 * and look at the result. A switch is toggled, not set, so each test depends on the state its
 * earlier steps left behind. The services fixture stands behind the app: it supplies events and
 * comments, sends pushes and changes the remote configuration.
 */
import type { Page } from '@playwright/test';
import { liveFight } from '../content';
import { expect, openAs, test, type Services } from '../services';
import { speak } from '../speak';

/**
 * Exists only in the browser page, so it may be used only inside a function given to
 * page.evaluate; in the test process the name has no value.
 */
declare const corvaneDevice: { openLink(link: string): void };

/**
 * The link travels as an argument because the function is serialized for the page and can't see
 * variables of the test.
 */
const openLink = (page: Page, link: string) => page.evaluate((path) => corvaneDevice.openLink(path), link);
/**
 * The title is lower-cased but keeps its spaces: "Feature Control" becomes admin_feature
 * control_touch.
 */
const openCard = (page: Page, title: string) => page.getByTestId(`admin_${title.toLowerCase()}_touch`).click();
/**
 * The search stays within the named screen, and first() prevents the error that a click on several
 * matches would raise.
 */
const back = (page: Page, screen: string) => page.getByTestId(screen).getByTestId('back_button').first().click();

/**
 * Clicks without reading the state, so flipping a title a second time undoes the first. The match
 * must be exact: "Show Comments" would otherwise also find "Show Comments Reply" and "Show
 * Comments Count", and the click would fail.
 */
async function flip(page: Page, ...titles: string[]): Promise<void> {
  for (const title of titles) await page.getByRole('switch', { name: title, exact: true }).click();
}

/** A live event with polls that people talk about. */
async function livelyEvent(services: Services): Promise<number> {
  // The event and the speaker don't depend on each other, so they are prepared together. Comments
  // are attached by uuid, while the callers need the id for their links.
  const [{ id, uuid }, { comment }] = await Promise.all([liveFight(services), speak(services, 'hiro')]);
  for (const text of ['Who wins?', 'She does.', 'Again!']) {
    // Awaited one by one, so that the comments are made in the order of the list.
    await comment(text, { target_type: 'event', target_id: uuid });
  }
  return id;
}

test('in admin mode features follow their switches, at once and all over the app', async ({ page, services }) => {
  await openAs(page, 'nora', `/events/${await livelyEvent(services)}?permissions=granted`);
  const screen = page.getByTestId('fight_screen');
  const comments = screen.getByTestId('comments');
  // Locators are looked up again at each use, so this one list serves to check that the features
  // are there and, after the flips, that they are gone.
  const features = [
    screen.getByTestId('fight_event_live_chat'),
    screen.getByTestId('fight_voted'),
    comments.getByRole('button', { name: 'Reply', exact: true }).first(),
    comments.getByTestId('comment_like').first(),
  ];
  // Goes the opposite way to the features: absent at first, and present once the switches are
  // flipped.
  const sorting = screen.getByRole('combobox', { name: 'Most popular' });
  await screen.getByTestId('comments_header').scrollIntoViewIfNeeded();
  for (const feature of features) await expect(feature).toBeVisible();
  await expect(sorting).toHaveCount(0);

  await openLink(page, '/admin-dashboard');
  await openCard(page, 'Feature Control');
  await flip(page, 'Show Chat', 'Show Event Polls', 'Show Comments Reply', 'Show Likes', 'Show Comments Count');
  await flip(page, 'Enable News', 'Show Fan Statistics', 'Enable Admin Mode');
  await back(page, 'admin_dashboard');
  await expect(sorting).toBeVisible();
  // A count of zero asks that nothing matches in the page at all; an element that is merely hidden
  // would fail here.
  for (const feature of features) await expect(feature).toHaveCount(0);

  await openLink(page, '/admin-dashboard');
  await openCard(page, 'Feature Control');
  await flip(page, 'Show Comments');
  await back(page, 'admin_dashboard');
  await expect(comments).toHaveCount(0);
  await back(page, 'fight_screen');

  await expect(page.getByTestId('tab_bar_news')).toHaveCount(0);
  // The wait starts before the clicks, or a quick request could pass unnoticed. It is awaited only
  // after both clicks, so either of them may cause the request.
  const ranking = page.waitForRequest(/\/boxers\?.*limit=100/);
  await page.getByTestId('tab_bar_boxers').click();
  await page.getByText('All Divisions').click();
  await ranking;

  await openLink(page, '/admin-dashboard');
  await openCard(page, 'Feature Control');
  // News is flipped for the second time and comes back, while Boxers is flipped for the first time
  // and goes.
  await flip(page, 'Enable Boxers', 'Enable News');
  await back(page, 'admin_dashboard');
  await expect(page.getByTestId('tab_bar_boxers')).toHaveCount(0);
  await page.getByTestId('tab_bar_news').click();
  await expect(page.getByTestId('news_comments').first()).toHaveText('');
});

test('the other switches: who speaks, which back-end answers, and what administrators see besides', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  // Another back-end doesn't know the events of whose rooms the chat speaks.
  expectFailedRequests();
  await openAs(page, 'nora', '/?os=android&permissions=granted');
  await page.getByTestId('tab_bar_menu').click();
  await page.getByText('Admin Dashboard').click();
  await flip(page, 'Enable Admin Mode', 'Post as Corvane');
  await page.getByText('Test Comments', { exact: true }).click();
  await page.getByRole('button', { name: 'Write a comment...' }).click();
  await page.getByRole('textbox').last().fill('The doors are open.');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  // Nora is the one signed in, but the comment has to carry this name, since the switch for
  // posting under it was flipped before.
  await expect(page.getByTestId('comment').filter({ hasText: 'The doors are open.' })).toContainText('Corvane');
  await openLink(page, '/admin-dashboard');

  await test.step('one back-end at a time', async () => {
    const isOn = (title: string) => expect(page.getByRole('switch', { name: title })).toBeChecked();
    await openCard(page, 'Admin Navigation');
    for (const [title, base] of [
      ['Enable Staging Mode', 'stage'],
      ['Enable API V2', 'live'],
      ['Enable Local Mode', 'local'],
    ] as const) {
      // Listening begins before the flip, which must itself make the app ask for posts. For the
      // first pair the address has to contain /stage/api/v2/mobile/posts.
      const request = page.waitForRequest(new RegExp(`/${base}/api/v2/mobile/posts`));
      await flip(page, title);
      await request;
      await isOn(title);
      // Only the new switch was clicked, so a count of one proves that the app turned the previous
      // one off by itself. After "Enable API V2", for instance, staging must be off.
      await expect(page.getByRole('switch', { name: /^Enable (Staging|API|Local)/, checked: true })).toHaveCount(1);
    }
    // Only its own switch ends the messages of staging.
    await services.push({ topic: 'stage', message: { notification: { title: 'From staging' } } });
    // Local mode was the last one turned on, so this click turns it off.
    await flip(page, 'Enable Local Mode');
  });

  await flip(page, 'Subscribe to Dev Topic', 'Show Ad Info', 'Show Processing Log', 'Enable Cache');
  await openCard(page, 'Notifications Control');
  await flip(page, 'Push Repeat Button', 'Show Information', 'Show News in Notifications');
  const news = {
    notification: { title: 'For developers' },
    data: { newsUUID: 'b11e5464-33d2-4066-bd02-53448891059a' },
  };
  // Has to follow the flip that subscribes to this topic.
  await services.push({ topic: 'dev', message: news });
  await openLink(page, '/notifications');
  const item = page.getByTestId('notifications_item').filter({ hasText: 'For developers' });
  // Only the first eight digits are compared, in the form the data has when printed as JSON with a
  // space after the colon.
  await expect(item).toContainText('"newsUUID": "b11e5464');
  await expect(item.getByTestId('notifications_item_repeat')).toBeVisible();

  await openLink(page, '/bottom-navigation/fights/upcoming');
  await expect(page.getByText(/^schedule: .*APP-Banner$/).first()).toBeVisible();
  // Without the cache every look asks anew.
  const event = await livelyEvent(services);
  // The first look would send a request even with a cache; it is the second that shows nothing was
  // kept.
  for (let look = 0; look < 2; look++) {
    // The escaped question mark ends the id, so that event 12 isn't taken for event 123.
    const request = page.waitForRequest(new RegExp(`/mobile/events/${event}\\?`));
    await openLink(page, `/events/${event}`);
    await request;
    await back(page, 'fight_screen');
  }

  await openLink(page, '/admin-dashboard');
  const bar = page.getByTestId('tab_bar');
  // Measured before the flip, because the check afterwards is relative: the bar must become lower
  // than it was, whatever its height.
  const height = (await bar.boundingBox())!.height;
  await flip(page, 'Tablet Mode on Phone');
  await expect.poll(async () => (await bar.boundingBox())!.height).toBeLessThan(height);

  await openLink(page, '/settings');
  await page.getByText('Languages', { exact: true }).click();
  // The handler neither answers, continues nor aborts, so matching requests stay pending from here
  // on. It is set before the language is chosen, so the last check has to hold while they hang.
  await page.route('**/v2/**', () => {});
  await page.getByTestId('settings_language_de').click();
  await expect(page.getByText('Language', { exact: true })).toBeVisible();
});

test('a size that no ad can have is an error under the card, also at the next start', async ({ page }) => {
  await openAs(page, 'nora', '/admin-dashboard');
  await openCard(page, 'Banner');
  const size = page.getByPlaceholder('Size', { exact: true });
  const ad = page.getByRole('link', { name: /^Ad: / });
  await expect(ad).toBeVisible();
  await size.fill('320');
  await page.getByRole('button', { name: 'Rerender banner' }).click();
  await expect(page.getByText('"320" is no size')).toBeVisible();
  // A reload drops what the page had in memory, so the error can return only if the size was kept
  // elsewhere.
  await page.reload();
  await openCard(page, 'Banner');
  await expect(page.getByText('"320" is no size')).toBeVisible();
  await size.fill('320x100');
  await page.getByRole('button', { name: 'Rerender banner' }).click();
  await expect(ad).toBeVisible();
  // Leaves out the number, so that an error about any size would be found.
  await expect(page.getByText('is no size')).toHaveCount(0);
});

test('every link of the dashboard opens its screen, and the log tells what it asked for', async ({
  page,
  expectFailedRequests,
}) => {
  // Some of the samples are of records that only the real services have.
  expectFailedRequests();
  await openAs(page, 'nora', '/admin-dashboard?permissions=granted');
  await openCard(page, 'App links');
  const links = page.getByTestId('admin_app links').getByRole('link');
  // The texts are read once, before the first click leaves the dashboard. The first link is
  // skipped because it belongs to the address typed in below.
  for (const path of (await links.allTextContents()).slice(1)) {
    await links
      .filter({ hasText: new RegExp(`^${path}$`) })
      .last()
      .click();
    // The app may add one more segment to the address: for /a both /a and /a/b1 pass.
    await expect(page).toHaveURL(new RegExp(`${path}(/\\w+)?$`));
    await openLink(page, '/admin-dashboard');
    // Waits for the dashboard to be back before the next link is looked for.
    await expect(page).toHaveURL(/admin-dashboard$/);
  }
  await page.getByPlaceholder('Your app link').fill('tel:123');
  await links.first().click();
  await expect(page.getByText('Outside the app')).toBeVisible();
  await page.getByRole('button', { name: 'Back to Corvane' }).click();

  await openCard(page, 'Admin Navigation');
  await page.getByRole('button', { name: /^News \(poll, push-like\) — / }).click();
  await expect(page.getByTestId('news_screen').getByTestId('voted_container')).toBeVisible();
  await openLink(page, '/admin-dashboard');

  await page.getByRole('button', { name: 'Network logger' }).click();
  const request = page.getByTestId('network_request').filter({ hasText: 'posttype=poll' }).first();
  await request.click();
  const details = page.getByTestId('network_details');
  // The header is listed but its value is masked, while the content stays readable.
  await expect(details).toContainText('authorization: •••');
  await expect(details).toContainText('"type": "poll"');
  await page.keyboard.press('Escape');
  // The first Escape must close the details alone. Waiting for that keeps the second press for the
  // logger itself.
  await expect(details).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/admin-dashboard$/);
});

test('nobody else reaches the tools, and who loses the role is taken back', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  // Each tool is tried in three ways: as the address the app starts with, as a path given to the
  // device, and as a full address. All must leave the user on the menu tab.
  for (const link of ['/admin-dashboard', '/network-logger']) {
    await openAs(page, 'mia', `${link}?permissions=granted`);
    await page.getByTestId('tab_bar_menu').click();
    await expect(page.getByText('My Scorecards')).toBeVisible();
    await openLink(page, link);
    await openLink(page, `${services.url}${link}`);
    await expect(page.getByTestId('tab_bar_menu')).toHaveAttribute('aria-selected', 'true');
    await expect(page.getByTestId(/^(admin_dashboard|network_logger)$/)).toHaveCount(0);
  }

  await openAs(page, 'nora');
  // Goes by way of the menu, since clearing the cache puts the app back on the home tab and the
  // dashboard has to be opened again.
  const openDashboard = async () => {
    await page.getByTestId('tab_bar_menu').click();
    await page.getByText('Admin Dashboard').click();
  };
  await openDashboard();
  // The app begins anew, with what the remote configuration says now.
  await services.control('config', { news_show: 'false' });
  await page.getByRole('button', { name: 'Clear remote cache' }).click();
  await expect(page.getByTestId('tab_bar_home')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByTestId('tab_bar_news')).toHaveCount(0);
  await openDashboard();
  await openCard(page, 'Auth with email and password (only test)');
  await page.getByPlaceholder('Email').fill('ned@corvane.example');
  await page.getByPlaceholder('Password').fill('short');
  const signIn = page.getByRole('button', { name: 'Sign in with email and password' });
  await signIn.click();
  await expect(page.getByText('Email and password sign in error')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  // The email is still filled in from the failed attempt, so only the password changes.
  await page.getByPlaceholder('Password').fill('long enough');
  await signIn.click();
  // Signing in replaces the administrator while the dashboard is open, so the screen has to close
  // and its menu entry has to vanish.
  await expect(page.getByTestId('admin_dashboard')).toHaveCount(0);
  await expect(page.getByTestId('tab_bar_menu')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByText('Admin Dashboard')).toHaveCount(0);
});
