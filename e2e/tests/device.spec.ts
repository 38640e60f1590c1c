import { expect, test, writeStores } from '../services';

const GALLERY = '/gallery?section=device&os=android';

test('a refused permission is given in the system settings', async ({ page }) => {
  await page.goto(GALLERY);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const result = page.getByTestId('device_result');
  await button('Notifications').click();
  await button("Don't allow").click();
  // Neither Escape nor a touch beside it closes an alert that wants an answer.
  await page.keyboard.press('Escape');
  await page.mouse.click(10, 10);
  await expect(page.getByRole('alertdialog')).toContainText('You can turn on messaging for this app in Settings.');
  await button('Now').click();
  await page.getByRole('switch', { name: 'Notifications' }).click();
  await button('Back to Corvane').click();
  await expect(result).toHaveText('Notifications: false');
  await expect(page.getByText('Notifications allowed')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Notifications allowed')).toBeVisible();
});

test('an alert shows its buttons in their order, and the keyboard reaches them', async ({ page }) => {
  await page.goto(GALLERY);
  await page.getByRole('button', { name: 'Alert with three buttons' }).click();
  const buttons = page.getByRole('alertdialog').getByRole('button');
  await expect(buttons).toHaveText(['Push notifications', 'Add to calendar', 'Cancel']);
  await expect(buttons.first()).toBeFocused();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId('device_result')).toHaveText('Alert with three buttons: "Add to calendar"');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('Escape closes what is on top, then plays the back button', async ({ page }) => {
  await page.goto(GALLERY);
  await page.getByRole('button', { name: 'Share', exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'Share' })).toContainText('/events/120');
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('device_result')).toContainText('dismissedAction');
  await expect(page.getByText('back pressed 0 times')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('back pressed 1 times')).toBeVisible();
});

test('a keyboard covers the page while a text field has the focus', async ({ page }) => {
  await page.goto(`${GALLERY}&keyboard=on`);
  await page.getByPlaceholder('?keyboard=on').focus();
  const keyboard = page.getByTestId('keyboard');
  await expect(keyboard).toBeVisible();
  await keyboard.click();
  await expect(page.getByPlaceholder('?keyboard=on')).toBeFocused();
  await page.getByPlaceholder('?keyboard=on').blur();
  await expect(keyboard).toHaveCount(0);
});

test("the buttons below the app suit its theme, not the system's", async ({ page }) => {
  await page.emulateMedia({ colorScheme: 'light' });
  await page.goto('/?os=android&buttons=on');
  const buttons = page.getByTestId('navigation_buttons');
  await expect(buttons).toHaveCSS('color', 'rgb(0, 0, 0)');
  await writeStores(page, [{ store: 'settings', key: 'theme', value: 'dark' }]);
  await page.reload();
  await expect(buttons).toHaveCSS('color', 'rgb(255, 255, 255)');
  await expect(buttons).toHaveCSS('background-color', 'rgba(0, 0, 0, 0)');
});

test.describe('on a phone set to Arabic', () => {
  test.use({ locale: 'ar' });
  test('the layout is the same as in every language', async ({ page }) => {
    await page.goto('/');
    const xOf = async (tab: string) => (await page.getByTestId(`tab_bar_${tab}`).boundingBox())!.x;
    expect(await xOf('home')).toBeLessThan(await xOf('menu'));
  });
});
