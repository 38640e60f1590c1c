import { getActionFromState, getStateFromPath, type PathConfigMap } from '@react-navigation/native';
import type { FeatureTab } from '@/components/screens/feature';
import { UrlLinking } from '@/platform/linking';
import { settings } from '@/platform/settings';
import { isRecordId } from '../utils/recordKey';
import { navigationContainerRef } from './navigation';
import type { AppRoutes, BottomRoutes } from './routes';

const tabs: PathConfigMap<BottomRoutes> = {};

/** Tells where links find a tab. Called while the app's modules load, before the first link is read. */
export function linkTab(name: string, path: FeatureTab['path']): void {
  Object.assign(tabs, { [name]: path });
}

const screens: PathConfigMap<AppRoutes> = {
  AdminDashboard: 'admin-dashboard',
  BottomNavigator: { path: 'bottom-navigation', screens: tabs },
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
  MagicLinkSignIn: { path: 'magic-link', alias: ['android/auth/magic-link'] },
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

const isText = (value: unknown) => typeof value === 'string' && value.trim() !== '';
const isSegment = (value: unknown) => isText(value) && !(value as string).includes('/');

type RouteName = keyof AppRoutes | keyof BottomRoutes;

/** The record that a link's path names; with another value it opens nothing. */
const PATH_PARAMS: Partial<Record<RouteName, [name: string, isValid: (value: unknown) => boolean]>> = {
  BoxerProfile: ['id', isRecordId],
  Fight: ['id', isRecordId],
  News: ['id', isRecordId],
  Product: ['slug', isSegment],
  UserProfile: ['userId', isSegment],
};

/** All that a screen takes from a link's query: anybody can write one. */
const QUERY_PARAMS: Partial<Record<RouteName, Record<string, (value: unknown) => boolean>>> = {
  Chat: { roomId: isRecordId, focusMessageId: isRecordId },
  MagicLinkSignIn: { token: isText },
  Map: { placeType: isText },
  Shop: { category: isText },
};

export type LinkState = NonNullable<ReturnType<typeof getStateFromPath>>;

/** The screens with no other params than they take from a link; nothing when one lacks its record. */
function takeParams(state: LinkState): LinkState | undefined {
  const routes: LinkState['routes'] = [];
  for (const { params = {}, state: below, ...route } of state.routes) {
    const name = route.name as RouteName;
    const given = new Map<string | undefined, unknown>(Object.entries(params));
    const [record, isValid] = PATH_PARAMS[name] ?? [];
    if (isValid && !isValid(given.get(record))) return undefined;
    const queried = Object.entries(QUERY_PARAMS[name] ?? {}).filter(([key, isTaken]) => isTaken(given.get(key)));
    const taken = [...(record ? [record] : []), ...queried.map(([key]) => key)];
    routes.push({
      ...route,
      params: taken.length > 0 ? Object.fromEntries(taken.map((key) => [key, given.get(key)])) : undefined,
      state: below && takeParams(below),
    });
  }
  return { ...state, routes };
}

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
  try {
    const state = getStateFromPath(path, appLinking.config);
    return state && takeParams(state);
  } catch {
    return undefined;
  }
}

/** Goes to the screen of a link or an in-app path; throws when there is none. */
export function navigateToLink(link: string): void {
  const state = getLinkState(link);
  if (!state || !navigationContainerRef.isReady()) throw new Error(`No screen for ${link}`);
  const action = getActionFromState(state, appLinking.config);
  if (action) navigationContainerRef.dispatch(action);
  else navigationContainerRef.reset(state);
}
