/*
 * Draws a title bar and a faint logo for whichever route it is mounted on. The route's name is the
 * only input: it picks the title, decides what stands on the left of the bar, and becomes part of
 * the test id. One component can therefore serve many routes.
 */
import { useRoute } from '@react-navigation/native';
import { View } from 'react-native';
import { Title } from '@/components/titles';
import type { AppRouteName, BottomRoutes } from '@/core/shared/routes';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { createThemeStyles, Styles, useThemeStyles } from '@/theme';
import { Logo } from '@/theme/Logo';

/** Titles of the screens that their features are still to bring. */
const TITLES: Partial<Record<AppRouteName | keyof BottomRoutes, TextKey>> = {
  AppleRelayEmail: 'signIn.title',
  BoxerProfile: 'boxerProfile.title',
  BoxersFilters: 'boxers.filters.title',
  BoxersNavigator: 'tabs.boxers',
  Chat: 'tabs.chat',
  Comments: 'comments.title',
  CommentsReply: 'comments.title',
  FightsNavigator: 'tabs.events',
  Home: 'tabs.home',
  LiveChat: 'liveChat.event.title',
  MagicLinkSignIn: 'signIn.magicLink.title',
  Menu: 'menu.title',
  News: 'news.title',
  NewsList: 'newsList.title',
  NotificationComment: 'comments.title',
  Notifications: 'notifications.title',
  NotificationsRequest: 'notifications.title',
  Settings: 'settings.title',
  Shop: 'shop.title',
  ShopFilter: 'shop.filters.title',
  SignIn: 'signIn.title',
  UserProfile: 'userProfile.title',
  UserSurveyNavigator: 'userSurvey.title',
};

/**
 * These lie in the tab bar, with nothing to go back to. They pass an empty view for the left side
 * of the title; the others pass undefined and leave that side to `Title`.
 */
const TABS = new Set<string>(['Home', 'FightsNavigator', 'Chat', 'NewsList', 'BoxersNavigator', 'Menu']);

/** Stands in for a screen that isn't there yet: its title and the way back. */
export function PlainScreen() {
  const { name } = useRoute();
  const t = useTranslate();
  const styles = useThemeStyles(stylesTable);
  // The cast only satisfies the type: a tab's name comes through here too, and a name without an
  // entry gives undefined.
  const key = TITLES[name as AppRouteName];
  // Shop becomes the translation of 'shop.title', while a route missing from `TITLES`, such as
  // Fight, shows its bare name.
  const title = key ? t(key) : name;
  return (
    <View style={styles.screen} testID={`screen_${name}`}>
      <Title title={title} leftChildren={TABS.has(name) ? <View /> : undefined} />
      <View style={[Styles.flex, Styles.center]}>
        <Logo width={96} height={96} opacity={0.2} />
      </View>
    </View>
  );
}

const stylesTable = createThemeStyles((theme) => ({
  screen: { flex: 1, backgroundColor: theme.background },
}));
