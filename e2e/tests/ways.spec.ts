import { expect, openAs, test } from '../services';

/** What somebody presses on a screen, and what they see then: test ids, the outer ones first. */
const TO_TABS = [
  ['home_major section_more', 'fights_list_upcoming event_card'],
  ['home_general_chat section_more', 'chat_screen chat_message'],
  ['home_stories section_more', 'news_list news_item'],
  ['home_news section_more', 'news_list news_item'],
  ['home_boxers section_more', 'boxers_list_p4p boxer_item'],
] as const;

test('each link from Home to another tab opens it', async ({ page }) => {
  await openAs(page, 'mia', '/?ads=none');
  const find = (ids: string) => page.locator(ids.replace(/\S+/g, '[data-testid=$&]')).filter({ visible: true }).first();
  for (const [link, seen] of TO_TABS) {
    await find(link).click();
    await expect(find(seen), link).toBeVisible();
    await page.getByTestId('tab_bar_home').click();
  }
});
