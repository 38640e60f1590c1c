/*
 * Drives the shop in a browser, once from the home rail through scrolling and categories to a
 * purchase, and once from a category link through the filter sheet to a product that cannot be
 * loaded. Elements are found by test id and accessible name, while the device's functions are
 * reached through a global inside the page. The first test gathers product POSTs from before its
 * first navigation and compares them after the purchase.
 */
import { expect, test } from '../services';

type Outside = { corvaneDevice: { outside(): Array<{ kind: string; value: unknown }> } };

test('the rail, and through the shop to the page where a product is bought', async ({ page }) => {
  const told: string[] = [];
  // Keeps what follows /products/ in the address of a POST, so a POST to
  // /products/ringside-mug/click adds "ringside-mug/click". Other methods are passed over.
  page.on('request', (request) => {
    const [, place] = /\/products\/(.+)/.exec(request.url()) ?? [];
    if (request.method() === 'POST' && place) told.push(place);
  });
  await page.goto('/');
  await expect(page.getByTestId('home_products').getByTestId('product_card')).toHaveCount(8);
  await page.goto('/shop');

  const shop = page.getByTestId('shop');
  const products = shop.getByTestId('product_card');
  await expect(products.first()).toHaveAccessibleName('Sparring gloves, 16 oz');
  // The wheel turns whatever lies under the pointer, so the mouse has to be over the list first.
  await shop.getByTestId('shop_products').hover();
  // The last one comes with the second page.
  await expect(async () => {
    // Scrolls again on each try, because the list grows when its next page arrives; the short
    // timeout below keeps the tries close together.
    await page.mouse.wheel(0, 5000);
    await expect(shop.getByRole('button', { name: 'Gym towel' })).toBeInViewport({ timeout: 500 });
  }).toPass();

  await shop.getByRole('button', { name: 'On sale', exact: true }).click();
  await expect(products.first()).toHaveAccessibleName('Sparring gloves, 16 oz');
  // The list was scrolled down before, so this shows that a change of category goes back to the
  // top.
  await expect(products.first()).toBeInViewport();
  await expect(products).toHaveCount(5);
  await shop.getByRole('button', { name: 'Gifts' }).click();
  await expect(products).toHaveCount(2);
  // The two prices are neighbouring texts with no space between them.
  await expect(products.first()).toContainText('$11.00$15.00');

  await products.first().click();
  await page.getByRole('button', { name: 'Purchase' }).click();
  // Requests go out some time after the press, hence the poll. The comparison also fixes their
  // order.
  await expect.poll(() => told).toEqual(['ringside-mug/click', 'ringside-mug/buy']);
  const outside = await page.evaluate(() => (globalThis as unknown as Outside).corvaneDevice.outside());
  expect(outside).toContainEqual({ kind: 'url', value: 'https://shop.example.com/ringside-mug' });
});

test('a link to a category, and the categories that the user switches off', async ({ page, expectFailedRequests }) => {
  expectFailedRequests();
  await page.goto('/shop?category=Clothing');
  const shop = page.getByTestId('shop');
  await expect(shop.getByTestId('product_card').first()).toHaveAccessibleName('Corvane hoodie');
  await expect(shop.getByRole('button', { name: 'Clothing' })).toHaveAttribute('aria-selected', 'true');

  const open = (path: string) =>
    page.evaluate(
      (link) =>
        (globalThis as unknown as { corvaneDevice: { openLink(url: string): void } }).corvaneDevice.openLink(link),
      `corvane://${path}`,
    );
  await open('shop-filter');
  const filter = page.getByTestId('shop_filter');
  await filter.getByRole('switch', { name: 'Gifts' }).click();
  // Pressed between the two switches, so Gear is the only one touched after the clearing.
  await filter.getByRole('button', { name: 'Deselect all' }).click();
  await filter.getByRole('switch', { name: 'Gear' }).click();
  await filter.getByRole('button', { name: 'Apply' }).click();
  // The one in use stays.
  await expect(shop.getByRole('button', { name: 'Gifts' })).toHaveCount(0);
  await expect(shop.getByRole('button', { name: 'Gear' })).toBeVisible();
  await expect(shop.getByRole('button', { name: 'Clothing' })).toBeVisible();

  await open('shop/no-such-thing');
  await expect(page.getByTestId('product_error')).toHaveText('The shop could not be loaded.');
});
