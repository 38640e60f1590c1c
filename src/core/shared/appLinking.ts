import { getActionFromState, getStateFromPath, type PathConfigMap } from '@react-navigation/native';
import { UrlLinking } from '@/platform/linking';
import { settings } from '@/platform/settings';
import { navigationContainerRef } from './navigation';
import type { AppRoutes } from './routes';

const tabs = {
  screens: {
    Home: 'home',
    FightsNavigator: { path: 'fights', screens: { UpcomingFights: 'upcoming', PastFights: 'past' } },
    NewsList: 'news',
    BoxersNavigator: 'boxers-tab',
    Chat: 'chat',
    Menu: 'menu',
  },
} as const;

const screens: PathConfigMap<AppRoutes> = {
  AdminDashboard: 'admin-dashboard',
  BottomNavigator: { path: 'bottom-navigation', ...tabs },
  BoxerProfile: 'boxers/:id',
  UserProfile: 'user/:userId',
  Fight: 'events/:id',
  FightsFilter: 'events-filter',
  Shop: 'shop',
  ShopFilter: 'shop-filter',
  Product: 'shop/:slug',
  Map: 'map',
  OnboardingNavigator: {
    path: 'onboarding',
    screens: {
      Languages: 'languages',
      GetStarted: 'get-started',
      Location: 'location',
      Notifications: 'notifications',
    },
  },
  VersionUpgrade: 'version-upgrade',
  NetworkLogger: 'network-logger',
  Notifications: 'notifications',
  NotificationsRequest: 'notificationsRequest',
  News: 'posts/:id',
  QR: 'qr',
  Settings: 'settings',
  SignIn: 'sign-in',
  AppleRelayEmail: 'apple-relay-email',
  MagicLinkSignIn: 'magic-link',
  UserSurveyNavigator: 'user-survey',
};

export const appLinking = {
  prefixes: [settings.webOrigin, 'corvane://'],
  getInitialURL: () => UrlLinking.getInitialUrl(),
  subscribe: (listener: (url: string) => void) =>
    UrlLinking.subscribe((url) => {
      if (url) listener(url);
    }),
  // The tabs lie under whatever a link opens.
  config: { initialRouteName: 'BottomNavigator' as const, screens },
};

const isId = (value: unknown) => typeof value === 'string' && /^[A-Za-z0-9_-]{1,128}$/.test(value);
const isSegment = (value: unknown) => typeof value === 'string' && value !== '' && !value.includes('/');

/** The one thing that a link to a record names: another value opens nothing, and a query adds no content. */
const PARAM_RULES: Partial<Record<keyof AppRoutes, [name: string, isValid: (value: unknown) => boolean]>> = {
  BoxerProfile: ['id', isId],
  Fight: ['id', isId],
  News: ['id', isId],
  UserProfile: ['userId', isSegment],
};

export type LinkState = NonNullable<ReturnType<typeof getStateFromPath>>;

/** The path of a link with one of the app's prefixes; an in-app path ("/events/120") is one already. */
function toPath(link: string): string | undefined {
  if (link.startsWith('/')) return link;
  const prefix = appLinking.prefixes.find((candidate) => {
    const next = link[candidate.length];
    return link.startsWith(candidate) && (candidate.endsWith('/') || next === undefined || '/?#'.includes(next));
  });
  return prefix === undefined ? undefined : `/${link.slice(prefix.length).replace(/^\/+/, '')}`;
}

/** The screens that a link opens; nothing for a link of somebody else's or to nowhere. */
export function getLinkState(link: string): LinkState | undefined {
  const path = toPath(link)?.split('#')[0];
  if (!path || path === '/') return undefined;
  let state: LinkState | undefined;
  try {
    state = getStateFromPath(path, appLinking.config);
  } catch {
    return undefined;
  }
  const route = state?.routes.at(-1);
  const rule = route && PARAM_RULES[route.name as keyof AppRoutes];
  if (!state || !rule) return state;
  const [name, isValid] = rule;
  const value = (route.params as Record<string, unknown> | undefined)?.[name];
  if (!isValid(value)) return undefined;
  return { ...state, routes: [...state.routes.slice(0, -1), { ...route, params: { [name]: value } }] };
}

/** Goes to the screen of a link or an in-app path; throws when there is none. */
export function navigateToLink(link: string): void {
  const state = getLinkState(link);
  if (!state || !navigationContainerRef.isReady()) throw new Error(`No screen for ${link}`);
  const action = getActionFromState(state, appLinking.config);
  if (action) navigationContainerRef.dispatch(action);
  else navigationContainerRef.reset(state);
}
