import type { NavigatorScreenParams } from '@react-navigation/native';
import type { BoxersData, FightEvent, NewsData } from '@/services/records';

/** An event as a list knows it, or just the id from a link (text) or a notification. */
export type FightRouteParams = Omit<Partial<FightEvent>, 'id'> & { id?: number | string; findPlaces?: boolean };

export type NewsRouteParams = Partial<Omit<NewsData, 'attributes'>> & {
  attributes?: Partial<NewsData['attributes']>;
  id?: number | string;
  from?: 'list' | 'related' | 'notifications';
};

export type BoxerRouteParams = Partial<BoxersData> & { id?: number | string };

export type ChatRouteParams = {
  roomId?: string;
  title?: string;
  hideInputTime?: number;
  focusMessageId?: string;
  openedAt?: number;
};

export type FightsRoutes = { UpcomingFights: undefined; PastFights: undefined };
export type BoxersRoutes = { P4PBoxers: undefined; AllBoxers: undefined };
export type OnboardingRoutes = {
  Languages: undefined;
  GetStarted: undefined;
  Notifications: undefined;
  Location: undefined;
};
export type UserSurveyRoutes = {
  Congratulations: undefined;
  Rates: undefined;
  Advices: undefined;
  ThankYou: undefined;
};

export type BottomRoutes = {
  Home: undefined;
  FightsNavigator: NavigatorScreenParams<FightsRoutes> | undefined;
  Chat: ChatRouteParams | undefined;
  NewsList: { scrollFeedToTop?: number } | undefined;
  BoxersNavigator: NavigatorScreenParams<BoxersRoutes> | undefined;
  Menu: undefined;
};

/** Params of a screen that its feature hasn't brought yet. */
type OpenParams = Record<string, unknown> | undefined;

export type AppRoutes = {
  Empty: { checkNavigate: boolean };
  OnboardingNavigator: NavigatorScreenParams<OnboardingRoutes> | undefined;
  VersionUpgrade: { preview?: 'soft' | 'force' } | undefined;
  BottomNavigator: NavigatorScreenParams<BottomRoutes> | undefined;
  Fight: FightRouteParams;
  News: NewsRouteParams;
  Map: OpenParams;
  MapBar: OpenParams;
  MapBars: OpenParams;
  QR: undefined;
  Settings: undefined;
  FightsFilter: { type?: 'upcoming' | 'past' } | undefined;
  Shop: { category?: string } | undefined;
  ShopFilter: undefined;
  Product: { slug: string };
  BoxersFilters: undefined;
  EventResults: { id: number; title: string; start_at: number; finish_at: number; event_results: string };
  Notifications: undefined;
  NotificationsRequest: undefined;
  UserSurveyNavigator: NavigatorScreenParams<UserSurveyRoutes> | undefined;
  SignIn: { redirect?: { screen: 'LiveChat' | 'Chat'; params?: Record<string, unknown> } } | undefined;
  AppleRelayEmail: undefined;
  MagicLinkSignIn: { token?: string } | undefined;
  Comments: OpenParams;
  CommentsReply: OpenParams;
  NotificationComment: OpenParams;
  LiveChat: { title: string; collection: string; idCollection: string; hideInputTime?: Date | number };
  BoxerProfile: BoxerRouteParams;
  UserProfile: { userId: string };
  AdminDashboard: undefined;
  NetworkLogger: undefined;
  YoutubeFrameAndroid: { url: string; onClose?: () => void };
  MyScorecards: OpenParams;
  HowToScore: undefined;
  ScorecardsList: undefined;
};

export type AppRouteName = keyof AppRoutes;
