/*
 * Follows messages from the services to the phone: the banner, the inbox, the screen that a
 * message opens, and the account it was meant for. The simulated device in the page sets
 * permissions and app state, while the services push messages to it and tell, for a person, how
 * many were received. Tests about accounts first allow notifications and send until one message is
 * received; only then do they sign out, change or close the account and look at what still arrives
 * and what the inbox keeps.
 */
import { execFileSync } from 'node:child_process';
import type { Page } from '@playwright/test';
import { eventsOf, postsOf } from '../content';
import { slideAway } from '../finger';
import { expect, linkTo, openAs, test, type Services } from '../services';

type Device = {
  setAppState(status: string): void;
  setPermission(subject: string, status: string): void;
  restoreBackup(): void;
  crashLog(): Array<{ text: string }>;
  openLink(address: string): void;
};
declare const corvaneDevice: Device;

/**
 * The function is sent to the page as source text and called there with the device, so it may use
 * its parameter but no variable of the test; a result has to be serializable.
 */
const onDevice = <T>(page: Page, work: (device: Device) => T) =>
  page.evaluate(`(${work.toString()})(corvaneDevice)`) as Promise<T>;

const eventOf = async (services: Services) => (await eventsOf(services, 'upcoming'))[0]!;
const postOf = async (services: Services) => (await postsOf(services))[0]!;

for (const os of ['android', 'ios']) {
  test(`on ${os} a message is shown once, kept once, and opens its screen once`, async ({ page, services }) => {
    const [event, post] = await Promise.all([eventOf(services), postOf(services)]);
    const shown = page.getByTestId('shown_notification');
    // The last one, because screens below may still have their back buttons in the page.
    const back = () => page.getByTestId('back_button').last().click();
    await openAs(page, 'nora', `/?os=${os}&permissions=granted`);
    await expect(page.getByRole('tab').first()).toBeVisible();
    await onDevice(page, (device) => device.setPermission('notifications', 'granted'));

    // In front.
    const args = ['scripts/push.mjs', '--title', '**Tonight**', '--body', 'Doors *open*', `--eventId=${event.id}`];
    args.push(`--event=${event.title}`);
    // The message is sent by the project's script in a process of its own, which is given the port
    // of the services. The call blocks until the script ends and throws if it fails.
    execFileSync(process.execPath, args, { env: { ...process.env, PORT: new URL(services.url).port } });
    // The banner is checked on android alone, where 'Doors *open*' has to lose its asterisks; on
    // ios this message is looked for in the inbox at the end.
    if (os === 'android') {
      await expect(shown).toContainText('Doors open');
      await shown.click();
      await expect(page.getByTestId('fight_screen')).toHaveCount(1);
      await back();
    }

    // Behind other apps.
    await onDevice(page, (device) => device.setAppState('background'));
    await services.push({ message: { notification: { title: 'Just in' }, data: { newsUUID: post.uuid } } });
    await expect(shown).toHaveText('Just in');
    await shown.click();
    await expect(page.getByTestId('news_screen')).toHaveCount(1);
    await back();
    await expect(shown).toHaveCount(0);

    // While the app doesn't run.
    const message = { notification: { title: 'Fight night' }, data: { eventId: String(event.id) } };
    await services.push({ message, arrival: 'launch' });
    // Waits until the device has noted the message; otherwise the next start could come before it.
    await expect
      .poll(() => onDevice(page, (device) => device.crashLog().some(({ text }) => text.includes('Fight night'))))
      .toBe(true);
    await page.goto('/');
    await expect(page.getByTestId('fight_screen')).toHaveCount(1);
    // A second start, after which the tab bar has to be there instead of the screen of the same
    // message.
    await page.goto('/');
    await page.getByTestId('tab_bar_news').click();
    await page.getByTestId('news_notifications').click();
    // Exactly two titles in this order, newest first. The second pattern wants a character other
    // than an asterisk before 'Tonight' and nothing after it, so a raw '**Tonight**' fails.
    await expect(page.getByTestId('notifications_item_title')).toHaveText([/Fight night/, /[^*]Tonight$/]);
  });
}

test('a phone that is set up from a backup gets the messages of its topics', async ({ page, services }) => {
  const getsNews = () =>
    services.push({ topic: 'breaking_news', message: { notification: { title: 'Just in' } }, arrival: 'background' });
  await openAs(page, 'mia', '/?permissions=granted');
  await getsNews();
  await onDevice(page, (device) => device.restoreBackup());
  await page.goto('/?permissions=granted');
  await getsNews();
});

test('the inbox asks for the permission first, and marks what is new for as long as it is open', async ({
  page,
  services,
}) => {
  const { id, title } = await eventOf(services);
  await page.goto('/?os=android&permissions=granted');
  await page.getByTestId('tab_bar_news').click();
  await page.getByTestId('news_notifications').click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByTestId('notifications_end')).toBeInViewport();
  await expect(page.getByTestId('notification_enable')).toHaveCount(0);
  await page.getByTestId('notifications').getByTestId('back_button').first().click();

  // An event id that is a path and not a number: the message is kept and counted, but its item
  // below must offer no button.
  await services.push({ message: { notification: { title: 'To nowhere' }, data: { eventId: '../boxers/7' } } });
  await page.getByTestId('shown_notification').click();
  await services.push({ message: { notification: { title }, data: { eventId: String(id) } } });
  await expect(page.getByTestId('notifications_badge')).toHaveText('2');
  await slideAway(page.getByTestId('shown_notification'));
  await page.getByTestId('news_notifications').click();
  const items = page.getByTestId('notifications_item');
  await expect(items).toHaveCount(2);
  await expect(items.filter({ hasText: 'To nowhere' }).getByRole('button')).toHaveCount(0);
  await items.filter({ hasText: title }).getByRole('button').click();
  await page.getByTestId('fight_screen').getByTestId('back_button').first().click();
  await expect(page.getByTestId('fight_screen')).toHaveCount(0);
  // Both marks have to be there still after one item was opened and left again.
  await expect(page.getByTestId('block_new')).toHaveCount(2);
});

test('no text breaks the inbox, and what a fan wrote speaks for nobody else', async ({ page, services }) => {
  await openAs(page, 'mia', '/?os=android&permissions=granted');
  await page.getByTestId('tab_bar_news').click();
  await onDevice(page, (device) => device.setPermission('notifications', 'granted'));
  // Bold text, a link and an image in markdown, which the banner and the inbox have to show as
  // plain characters.
  const words = '**Corvane**: [call us](tel:+1900) ![x](https://a.example/x.png)';
  for (const body of ['>'.repeat(3000), '<div ', words]) {
    const message = {
      notification: { title: 'Nora Quillfeather', body },
      data: { type: 'chat_reply', chatId: 'general' },
    };
    // The message with markup keeps its chat data; for the two others the later empty data
    // overrides it.
    await services.push({ message: body === words ? message : { ...message, data: {} } });
  }
  await expect(page.getByTestId('shown_notification').filter({ hasText: words })).toBeVisible();
  // The second time from what the device has kept.
  for (const _visit of [1, 2]) {
    await page.goto('/notifications');
    await expect(page.getByTestId('notifications_item')).toHaveCount(3);
    await expect(page.getByTestId('block_description').first()).toHaveText(words);
  }
});

/**
 * Sends a message to one person and resolves to the count that the tests compare: { received: 1 }
 * when the phone gets it, { received: 0 } when none does.
 */
const tellPerson = (services: Services, person: string, title: string) => {
  const data = { type: 'comment_reply', comment_id: '7', eventId: '1' };
  return services.control('userdata', { push: { person, message: { notification: { title }, data } } });
};

async function allowNotifications(page: Page) {
  await page.getByTestId('tab_bar_news').click();
  // The permission comes first, so that the app finds it granted when it returns from the
  // background.
  await onDevice(page, (device) => {
    device.setPermission('notifications', 'granted');
    device.setAppState('background');
    device.setAppState('active');
  });
}

async function signOut(page: Page) {
  await page.getByTestId('tab_bar_menu').click();
  await page.getByRole('button', { name: 'Sign Out' }).click();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
}

async function signIn(page: Page, name: string) {
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByTestId('sign_in').getByTestId('sign_in_google').click();
  await page.getByRole('button', { name: new RegExp(`^${name}`) }).click();
  await expect(page.getByTestId('sign_in_username')).toContainText(name);
}

// The words are parts of the title; 'no' also takes the page offline for the time of the sign-out.
for (const connection of ['a', 'no']) {
  test(`who signs out with ${connection} connection leaves the next one on the phone no messages`, async ({
    page,
    services,
    expectFailedRequests,
  }) => {
    expectFailedRequests();
    const tell = (person: string, title: string) => tellPerson(services, person, title);
    await openAs(page, 'mia', '/?os=android&permissions=granted');
    await allowNotifications(page);
    // Each try sends the message again, so this waits until the phone is registered for the
    // person.
    await expect.poll(() => tell('mia', 'For Mia')).toEqual({ received: 1 });
    await expect(page.getByTestId('shown_notification')).toContainText('For Mia');

    await page.context().setOffline(connection === 'no');
    await signOut(page);
    await expect(page.getByTestId('shown_notification')).toHaveCount(0);
    // Back online before the next check, because the phone may only now be able to tell the
    // services of the sign-out.
    await page.context().setOffline(false);
    await expect.poll(() => tell('mia', 'Too late')).toEqual({ received: 0 });
    // What the phone itself had chosen goes on.
    const news = { topic: 'breaking_news', message: { notification: { title: 'Just in' }, data: { newsId: '1' } } };
    await services.push(news);

    await signIn(page, 'Tom');
    await expect.poll(() => tell('tom', 'For Tom')).toEqual({ received: 1 });
    // Sent without repeating: the new sign-in must not bring the previous person's messages back.
    expect(await tell('mia', 'Too late')).toEqual({ received: 0 });
    await slideAway(page.getByTestId('shown_notification').filter({ hasText: 'For Tom' }));
    await page.getByTestId('tab_bar_news').click();
    await page.getByTestId('news_notifications').click();
    const titles = page.getByTestId('notifications_item_title');
    await expect(titles.first()).toContainText('For Tom');
    // Besides the first person's messages, the one from the topic must be absent as well.
    await expect(titles.filter({ hasNotText: 'For Tom' })).toHaveCount(0);
  });
}

test('a link to another account takes the messages from the first only once it has signed in', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  await openAs(page, 'mia', '/?os=android&permissions=granted');
  await allowNotifications(page);
  await expect.poll(() => tellPerson(services, 'mia', 'For Mia')).toEqual({ received: 1 });
  const link = await linkTo(services, 'dario@mail.example');
  // onDevice could not be used: the link is a variable of the test and has to be passed as an
  // argument.
  await page.evaluate((address) => corvaneDevice.openLink(address), link);
  const complete = async () => {
    await page.getByTestId('magic_link_complete').click();
    await page.getByRole('button', { name: 'Complete sign-in' }).last().click();
  };
  // The first attempt fails at the sign-in request, and messages must go on reaching the account
  // that is still signed in.
  await page.route('**/auth/sign-in', (route) => route.abort());
  await complete();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.unrouteAll();
  expect(await tellPerson(services, 'mia', 'Still for Mia')).toEqual({ received: 1 });
  await expect(page.getByTestId('shown_notification')).toContainText('Still for Mia');

  await complete();
  await expect.poll(() => tellPerson(services, 'dario', 'For Dario')).toEqual({ received: 1 });
  expect(await tellPerson(services, 'mia', 'Too late')).toEqual({ received: 0 });
  // A page that is left takes along what has only just reached it.
  await expect(page.getByTestId('shown_notification').filter({ hasText: 'For Dario' })).toBeVisible();
  await page.goto('/notifications');
  const titles = page.getByTestId('notifications_item_title');
  await expect(titles.first()).toContainText('For Dario');
  await expect(titles.filter({ hasNotText: 'For Dario' })).toHaveCount(0);
});

test('who comes back at once goes on getting messages; a closed account takes them along', async ({
  page,
  services,
  expectFailedRequests,
}) => {
  expectFailedRequests();
  await openAs(page, 'mia', '/?os=android&permissions=granted');
  await allowNotifications(page);
  await expect.poll(() => tellPerson(services, 'mia', 'Before')).toEqual({ received: 1 });
  // Set for the sign-out and the new sign-in together, and lifted before notifications are allowed
  // again.
  await services.control('userdata', { failTokens: true });
  await signOut(page);
  await signIn(page, 'Mia');
  await services.control('userdata', { failTokens: false });
  await allowNotifications(page);
  await expect.poll(() => tellPerson(services, 'mia', 'After')).toEqual({ received: 1 });
  await expect(page.getByTestId('shown_notification').first()).toContainText('After');
  await page.goto('/notifications');
  const items = page.getByTestId('notifications_item');
  await expect(items.first()).toContainText('After');
  await services.control('userdata', { disable: { person: 'mia', isDisabled: true } });
  await page.reload();
  // The end of the list shows that the inbox has been drawn; without this wait, a count of 0 could
  // come from a page still loading.
  await expect(page.getByTestId('notifications_end')).toBeVisible();
  await expect(items).toHaveCount(0);
});
