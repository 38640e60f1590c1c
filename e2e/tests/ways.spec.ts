/*
 * Walks the app from screen to screen and checks that each listed press shows something that
 * belongs to the screen it leads to. PLACES is the data, and the loop at the end makes one test of
 * each entry. A test fills in content that may be missing, signs in, goes to its place and then
 * tries the ways one after another on the same page. Each step therefore has to bring the page
 * back to where the next one begins.
 */
import { liveFight, postsOf } from '../content';
import { expect, openAs, test, type Services } from '../services';
import { speak } from '../speak';

test.use({ hadAds: false });

/** What somebody presses and what they see then, which no other screen has: test ids, the outer ones first. */
type Way = [press: string, seen: string, leadsTo?: 'tab'];

/** Each place, how somebody gets there from Home, and every way that leads on. */
const PLACES: Record<string, { as?: string; from: string[]; ways: Way[] }> = {
  'Home to tabs': {
    from: ['tab_bar_home'],
    ways: [
      ['home_major section_more', 'fights_list_upcoming event_card', 'tab'],
      ['home_general_chat section_more', 'chat_screen chat_message', 'tab'],
      ['home_stories section_more', 'news_list news_item', 'tab'],
      ['home_news section_more', 'news_list news_item', 'tab'],
      ['home_boxers section_more', 'boxers_list_p4p boxer_item', 'tab'],
      ['home_live event_chat', 'chat_screen chat_message', 'tab'],
    ],
  },
  'Home to screens': {
    from: ['tab_bar_home'],
    ways: [
      ['home_live live_event_card', 'fight_screen fight_buttons'],
      ['home_major featured_event_card', 'fight_screen fight_buttons'],
      ['home_poll section_more', 'news_screen voted_container'],
      ['home_stories home_story', 'news_screen news_title'],
      ['home_news home_story', 'news_screen news_title'],
      ['home_boxers home_boxer', 'boxer_profile boxer_profile_info'],
      ['home_products section_more', 'shop product_card'],
      ['home_products product_card', 'product product_buy'],
      ['home_places section_more', 'bars_card'],
      ['home_places home_map', 'bars_card'],
      ['home_places home_place', 'map_bar_title'],
    ],
  },
  'the events': {
    from: ['tab_bar_events'],
    ways: [
      ['live_event_card', 'fight_screen fight_buttons'],
      ['search_filter', 'filters filters_dates_title'],
      ['fights_list_upcoming event_chat', 'chat_screen chat_message', 'tab'],
      ['switch_titles_Past', 'fights_list_past past_event_card', 'tab'],
      // To a card further down the list would scroll, and the header with its buttons be gone.
      ['past_event_card', 'fight_screen fight_buttons'],
    ],
  },
  'the boxers': {
    from: ['tab_bar_boxers'],
    ways: [
      ['boxers_list_p4p boxer_item', 'boxer_profile boxer_profile_info'],
      ['fights_switch_titles [role=button]:last-child', 'boxers_list_all boxer_item', 'tab'],
    ],
  },
  'the news': {
    from: ['tab_bar_news'],
    ways: [
      ['news_item_featured', 'news_screen news_title'],
      ['news_item [data-testid^=news_item_title_][role=button]', 'news_screen news_title'],
      ['news_notifications', 'notifications'],
    ],
  },
  'the menu': {
    as: 'nora',
    from: ['tab_bar_menu'],
    ways: [
      ['sign_in_photo', 'user_profile_scroll'],
      ['menu_bars', 'bars_card'],
      ['menu_settings', 'settings_notifications'],
      ['menu_my_scorecards', 'scorecards_list'],
      ['menu_admin_dashboard', 'admin_dashboard'],
    ],
  },
  'an event': {
    from: ['tab_bar_events', 'live_event_card:has-text("vs.")'],
    ways: [
      ['fight_see_results', 'event_results'],
      ['fight_my_scorecards', 'scorecards_container score_counter'],
      ['comment comment_photo', 'user_profile_scroll'],
      ['fight_event_chat_open', 'chat_screen chat_message', 'tab'],
    ],
  },
  'a profile': {
    from: ['tab_bar_menu', 'sign_in_photo'],
    ways: [
      ['user_profile_boxer_list_item', 'boxer_profile boxer_profile_info'],
      ['user_profile_scorecard_row', 'scorecards_container score_counter'],
    ],
  },
};

/** A story among the first rows of the news, and a word on the fight that runs: not every hour has them. */
async function fillPlaces(services: Services): Promise<void> {
  // Featured posts are left alone; the first of the others is given the type "news". The test
  // stops here if there is no such post.
  const [first] = (await postsOf(services)).filter(({ is_featured }) => !is_featured);
  await services.control('content', { posts: [{ id: first!.id, type: 'news' }] });
  // Neither call needs the other's result, so they run together; the comment has to wait for the
  // fight's uuid.
  const [{ uuid }, { comment }] = await Promise.all([liveFight(services), speak(services, 'hiro')]);
  await comment('Who wins?', { target_type: 'event', target_id: uuid });
}

// Runs while the file loads, so each place is a test of its own with its own page. A place that
// names nobody is visited as mia; the menu is visited as nora.
for (const [place, { as = 'mia', from, ways }] of Object.entries(PLACES)) {
  test(`every way from ${place} leads on`, async ({ page, services }) => {
    // Comes before the app opens, so that the first load already finds this content.
    await fillPlaces(services);
    await openAs(page, as, '/?ads=none&permissions=granted');
    // Turns each plain word at the start or after a space into a test id: "home_live event_chat"
    // becomes [data-testid="home_live"] [data-testid="event_chat"], the second inside the first. A
    // part that begins with a bracket stays as it is, and a suffix such as :has-text("vs.") stays
    // behind its id. Only visible matches count, since a screen left behind may still be in the
    // document, and the first is taken because lists repeat their ids.
    const find = (path: string) =>
      page
        .locator(path.replace(/(^| )(\w+)/g, '$1[data-testid="$2"]'))
        .filter({ visible: true })
        .first();
    // Presses the links in order, each on the screen that the one before has opened: "a profile"
    // needs the menu tab first and then the photo.
    const start = async () => {
      for (const link of from) await find(link).click();
    };
    await start();
    // The order of the ways matters where one builds on another: past_event_card is looked for
    // after switch_titles_Past has shown the past fights.
    for (const [press, seen, leadsTo] of ways) {
      await test.step(press, async () => {
        await find(press).click();
        await expect(find(seen)).toBeVisible();
        // A way that ends on another tab is undone by walking from the tab bar again; Escape
        // closes any other screen and uncovers the place beneath it.
        await (leadsTo === 'tab' ? start() : page.keyboard.press('Escape'));
      });
    }
  });
}
