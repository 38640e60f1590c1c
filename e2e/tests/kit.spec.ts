/*
 * Tries single controls in the gallery, where the page itself writes down what was pressed or
 * changed. Each test presses or drags at a place where a control could easily do too much or too
 * little, and then reads that text or the selected state.
 */
import { expect, test } from '../services';

test('a strip of tabs follows the mouse, and a drag chooses nothing', async ({ page }) => {
  await page.goto('/gallery?bare&section=choices');
  const tab = (name: string) => page.getByRole('button', { name, exact: true }).first();
  const videos = tab('Videos');
  const left = async () => (await videos.boundingBox())!.x;
  // The chosen tab stands at the left edge.
  await expect.poll(left).toBeLessThan(40);
  const start = await left();

  await tab('Polls').hover();
  await page.mouse.down();
  // Several small moves make this a drag. The strip has to follow by more than 50 pixels, and
  // letting go over a tab must not choose it.
  await page.mouse.move(300, 400, { steps: 5 });
  await page.mouse.up();
  expect(await left()).toBeGreaterThan(start + 50);
  await expect(videos).toHaveAttribute('aria-selected', 'true');

  await tab('Polls').click();
  await expect(tab('Polls')).toHaveAttribute('aria-selected', 'true');
});

test('a button in a block presses only itself, by mouse and by keyboard', async ({ page }) => {
  await page.goto('/gallery?bare&section=blocks');
  const share = page.getByTestId('block_title_share');
  await share.click();
  await share.press('Enter');
  // Two presses, one by mouse and one by key, leave the block's own count at 0.
  await expect(page.getByText('Pressed: 0')).toBeVisible();
  await page.getByText('A block that opens its post').click();
  await expect(page.getByText('Pressed: 1')).toBeVisible();
});

test('a title of the switch takes presses over its whole height', async ({ page }) => {
  await page.goto('/gallery?bare&section=choices');
  const track = page.getByTestId('switch_titles').first();
  // The first press is 2 pixels below the upper edge and the second at 32, so the area must reach
  // well beyond the letters. The horizontal place picks the title: 250 the second, 50 the first.
  await track.click({ position: { x: 250, y: 2 } });
  await expect(page.getByText('Reports after: 1 changed 1')).toBeVisible();
  await track.click({ position: { x: 50, y: 32 } });
  await expect(page.getByText('Reports after: 0 changed 1 changed 0')).toBeVisible();
});
