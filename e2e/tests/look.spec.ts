/*
 * Checks looks on the gallery page: colours of the themes, fonts, and the places of titles,
 * letters and texts. Each test opens a section by its address and compares computed styles,
 * measured boxes or visible texts, so the pixel values here depend on the width of the viewport.
 */
import { expect, test } from '../services';

const LOOK = '/gallery?section=fonts';

test('a theme is drawn at once and kept, and "auto" follows the system', async ({ page }) => {
  await page.goto(LOOK);
  const heading = page.getByText('Fight night at the Garden').first();
  await page.getByTestId('gallery_theme_dark').click();
  await expect(heading).toHaveCSS('color', 'rgb(255, 255, 255)');
  // The page is loaded anew, so the dark colour can only come from what was kept.
  await page.goto(LOOK);
  await expect(heading).toHaveCSS('color', 'rgb(255, 255, 255)');
  await page.getByTestId('gallery_theme_auto').click();
  await expect(heading).toHaveCSS('color', 'rgb(43, 45, 59)');
  // No reload here: 'auto' has to react to the system's change while the page is open.
  await page.emulateMedia({ colorScheme: 'dark' });
  await expect(heading).toHaveCSS('color', 'rgb(255, 255, 255)');
});

test('a link in a text leaves the app and shows its whole address', async ({ page }) => {
  await page.goto(LOOK);
  await page.getByRole('link', { name: /^https:/ }).click();
  await expect(page.getByText('https://corvane.app/events/8f14e45f-ceea-467f-a1d6-0b9e3c2f')).toBeVisible();
  await page.getByText('Back to Corvane').click();
  await expect(page.getByText('Fight night at the Garden').first()).toBeVisible();
});

test("headings have their face at the first frame, also in Cyrillic, and the system's in Japanese", async ({
  page,
}) => {
  // Installed before the page's own scripts. At the first change that gives the root some text,
  // the observer stops and records whether the face is loaded for a Latin and a Cyrillic letter; a
  // later check couldn't tell when it arrived.
  await page.addInitScript(() => {
    const seen = new MutationObserver(() => {
      if (!document.getElementById('root')?.textContent) return;
      seen.disconnect();
      Object.assign(globalThis, { wasThere: document.fonts.check('700 1em "Fira Sans Extra Condensed"', 'AЖ') });
    });
    seen.observe(document, { childList: true, subtree: true });
  });
  await page.goto(LOOK);
  const heading = page.getByText('Fight night at the Garden').first();
  await expect(heading).toHaveCSS('font-family', /^"?Fira Sans Extra Condensed/);
  expect(await page.evaluate(() => Reflect.get(globalThis, 'wasThere'))).toBe(true);
  await page.getByTestId('gallery_language_ja').click();
  await expect(heading).not.toHaveCSS('font-family', /Fira/);
});

test('titles stand in the middle of their bars, initials keep their accents, folded sections keep to the text', async ({
  page,
}) => {
  await page.goto('/gallery?section=title bars');
  for (const title of ['Settings', 'Filters', 'Auto', 'Auto, left only']) {
    const text = (await page.getByText(title, { exact: true }).boundingBox())!;
    // The middle has to be within a pixel of 195: a title at 150 that is 90 wide gives 150 + 45 =
    // 195.
    expect(Math.abs(text.x + text.width / 2 - 195), title).toBeLessThan(1);
  }

  await page.goto('/gallery?section=fields');
  // Content higher than its box means that the accent is cut off.
  const isCut = (letter: Element) => letter.scrollHeight > letter.clientHeight;
  expect(await page.getByText('É', { exact: true }).evaluate(isCut)).toBe(false);

  await page.goto('/gallery?section=texts');
  const left = async (text: string) => (await page.getByText(text).boundingBox())!.x;
  expect(await left('How the scoring works')).toBe(await left('Title fight'));
});
