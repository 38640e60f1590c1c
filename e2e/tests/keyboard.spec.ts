/*
 * Drives the app with keys alone, and with the keyboard of a phone drawn on the page. The first
 * tests check that focus opens what was cut off, that switches obey both keys, and that a change
 * of language gives the focus back. The last two compare boxes, to see that the field being filled
 * in is not hidden by the keyboard.
 */
import { expect, openAs, test } from '../services';

test('links, closed sections and switches by keyboard', async ({ page }) => {
  await page.goto('/gallery?section=texts&bare');
  const section = page.getByTestId('accordion').nth(2);
  // This button is in the visible part, so focus on it must leave the section closed.
  await section.getByRole('button', { name: 'Open from inside' }).focus();
  await expect(section.getByText('Show More')).toBeVisible();
  // The next link stands in the part that is cut off.
  await page.keyboard.press('Tab');
  await expect(section.getByText('Show Less')).toBeVisible();
  await expect(section.getByRole('link', { name: 'The whole card' })).toBeFocused();
  await page.getByRole('link', { name: 'the rules' }).focus();
  await page.keyboard.press('Enter');
  await expect(page.getByText('https://example.com/rules')).toBeVisible();

  await page.goto('/gallery?section=choices&bare');
  const toggle = page.getByRole('switch', { name: 'At once', exact: true });
  await toggle.focus();
  // Space turns the switch on and Enter turns it off again, so each key is seen to work by itself.
  await page.keyboard.press('Space');
  await expect(toggle).toBeChecked();
  await page.keyboard.press('Enter');
  await expect(toggle).not.toBeChecked();
});

test('the focus is back where it was once the app is no longer busy', async ({ page }) => {
  await openAs(page, 'nobody', '/settings');
  await page.getByText('Languages', { exact: true }).click();
  await page.getByRole('button', { name: 'Polski' }).press('Enter');
  // The title in the new language tells that the change is over; the focus is looked at after
  // that.
  await expect(page.getByText('Języki', { exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Polski' })).toBeFocused();
});

test('the last answer of the survey stands above the keyboard, also while it grows', async ({ page }) => {
  await openAs(page, 'hiro', '/user-survey?os=android&keyboard=on');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByTestId('user_survey_rates').getByRole('button', { name: 'Continue' }).click();
  const answer = page.getByRole('textbox', { name: 'Anything else?' });
  await answer.click();
  const isAbove = async () => {
    const [field, keys] = await Promise.all([answer.boundingBox(), page.getByTestId('keyboard').boundingBox()]);
    // A field at 300 with a height of 80 ends at 380, which is fine while the keyboard starts at
    // 380 or lower. Both boxes are read together, and the callers poll because the page may still
    // be moving.
    return field!.y + field!.height <= keys!.y;
  };
  await expect.poll(isAbove).toBe(true);
  // Three line breaks make the field grow to four lines, so its lower edge has to be kept clear
  // once more.
  await page.keyboard.type('A bell\nfor\nevery\nround');
  await expect.poll(isAbove).toBe(true);
});

test('on a low screen the field of a form stands between its title and the keyboard', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 500 });
  await openAs(page, 'nobody', '/magic-link?os=android&keyboard=on');
  const field = page.getByTestId('magic_link_email');
  await field.click();
  const title = page.getByRole('heading', { name: 'Magic link' });
  const isBetween = async () => {
    const [above, box, keys] = await Promise.all([
      title.boundingBox(),
      field.boundingBox(),
      page.getByTestId('keyboard').boundingBox(),
    ]);
    // The field may touch its neighbours but not overlap them: it starts no higher than the title
    // ends, and ends no lower than the keyboard starts.
    return box!.y >= above!.y + above!.height && box!.y + box!.height <= keys!.y;
  };
  await expect.poll(isBetween).toBe(true);
});
