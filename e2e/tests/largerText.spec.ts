/*
 * Opens Home, a boxer's profile and the scorecards with text enlarged by 1.3, and looks for texts
 * that no longer fit. The enlarging has to be set up before the page is opened, because it changes
 * the app's script on its way and the style functions before that script runs. The check then
 * measures boxes in the page and returns the texts in trouble, so an empty list is the good
 * result.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, openAs, test } from '../services';

/** Plays a phone whose owner set its text larger: it tells the app so, and enlarges every text. */
async function enlargeText(page: Page, scale: number) {
  // The app is told the scale through its own bundle, so that whatever it computes from the font
  // scale agrees with the larger text.
  await page.route(/\/index-\w+\.js$/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll(/fontScale:1\b/g, `fontScale:${scale}`) });
  });
  await page.addInitScript((by) => {
    const { insertRule } = CSSStyleSheet.prototype;
    CSSStyleSheet.prototype.insertRule = function (rule, index) {
      // A rule with font-size:16px goes in as calc(16px * 1.3), which is 20.8 pixels. Sizes set
      // directly on an element do not pass here, and the proxy below takes care of them.
      return insertRule.call(this, rule.replace(/(font-size|line-height):([\d.]+px)/g, `$1:calc($2 * ${by})`), index);
    };
    const { get } = Object.getOwnPropertyDescriptor(HTMLElement.prototype, 'style')!;
    const set = (style: object, key: string, value: string) =>
      Reflect.set(
        style,
        key,
        /^(fontSize|lineHeight)$/.test(key) && /px$/.test(value) ? `calc(${value} * ${by})` : value,
      );
    const read = (style: object, key: string) => {
      const value = Reflect.get(style, key);
      // The browser's own methods refuse to run on a proxy, so they are bound to the real style
      // object.
      return typeof value === 'function' ? value.bind(style) : value;
    };
    Object.defineProperty(HTMLElement.prototype, 'style', {
      get() {
        return new Proxy(get!.call(this), { get: read, set });
      },
    });
  }, scale);
}

/** The texts whose line is cut, or that lie on another text or a button. */
const spoilt = (boxes: Locator) =>
  boxes.evaluateAll((all) => {
    // Touching is allowed: two boxes must share more than 2 pixels across and more than 4 down. A
    // bottom at 120 over a top at 115 shares 5 and counts.
    const isOn = (one: DOMRect, other: DOMRect) =>
      Math.min(one.right, other.right) - Math.max(one.left, other.left) > 2 &&
      Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > 4;
    return all.flatMap((box) => {
      const parts = [...box.querySelectorAll('[dir], [role=button]')].map((part) => ({
        part,
        place: part.getBoundingClientRect(),
      }));
      return parts
        .filter(({ part, place }) => {
          // Parts that contain one another lie on each other by nature and are left out. This
          // drops the part itself as well, since a node contains itself.
          const others = parts.filter((other) => !other.part.contains(part) && !part.contains(other.part));
          const isCut = part.scrollWidth > part.clientWidth + 1;
          // Buttons count as something to collide with, but only texts are reported.
          return part.matches('[dir]') && (isCut || others.some((other) => isOn(place, other.place)));
        })
        .map(({ part }) => part.textContent);
    });
  });

test('with larger text nothing is cut or covered', async ({ page }) => {
  await enlargeText(page, 1.3);
  await openAs(page, 'mia');
  const boxer = page.getByTestId('home_boxer').first();
  await boxer.scrollIntoViewIfNeeded();
  expect(await spoilt(page.getByTestId('home_major'))).toEqual([]);
  expect(await spoilt(page.getByTestId('memorable_card'))).toEqual([]);

  await boxer.click();
  const fights = page.getByTestId('boxer_profile_fight');
  await expect(fights.first()).toBeVisible();
  expect(await spoilt(fights)).toEqual([]);

  await page.goBack();
  await page.getByTestId('tab_bar_menu').click();
  await page.getByTestId('menu_my_scorecards').click();
  const scorecards = page.getByTestId('scorecard_row');
  await expect(scorecards.first()).toBeVisible();
  // The parent of a row is examined, so that what stands beside the row in it is compared as well.
  expect(await spoilt(scorecards.locator('..'))).toEqual([]);
});
