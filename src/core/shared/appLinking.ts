import { getActionFromState, getStateFromPath, type PathConfigMap } from '@react-navigation/native';
import type { FeatureRoute } from '@/components/screens/feature';
import { UrlLinking } from '@/platform/linking';
import { settings } from '@/platform/settings';
import { startPatience } from '../times';
import { withTimeout } from '../utils/timeout';
import { navigationContainerRef } from './navigation';
import type { AppRoutes, BottomRoutes } from './routes';

const tabs: PathConfigMap<BottomRoutes> = {};
const screens: PathConfigMap<AppRoutes> = { BottomNavigator: { path: 'bottom-navigation', screens: tabs } };

type Linked = Pick<FeatureRoute, 'path' | 'linkParams'>;
const linked = new Map<string, Linked>();

const paramsIn = (path: Linked['path']): string[] =>
  ((typeof path === 'string' ? path : path?.path) ?? '')
    .split('/')
    .filter((part) => part.startsWith(':'))
    .map((part) => part.slice(1));

/** Tells where links find a feature's screens. Called while the app's modules load, before the first link is read. */
export function fillLinks(feature: Record<'routes' | 'tabs', Record<string, Linked>>): void {
  const fill = (paths: object, routes: Record<string, Linked>) => {
    for (const [name, route] of Object.entries(routes)) {
      if (route.path === undefined) continue;
      const unchecked = paramsIn(route.path).find((param) => !Object.hasOwn(route.linkParams ?? {}, param));
      if (unchecked)
        throw new Error(`No link would open "${name}": its linkParams lack the "${unchecked}" of its path.`);
      Object.assign(paths, { [name]: route.path });
      linked.set(name, route);
    }
  };
  fill(screens, feature.routes);
  fill(tabs, feature.tabs);
}

type OnLink = (url: string) => void;

const listeners = new Set<OnLink>();
let opening: Promise<string | null> | undefined;

async function readOpeningLink(): Promise<string | null> {
  const read = UrlLinking.getInitialUrl();
  const link = await withTimeout(read, startPatience);
  if (link === null || typeof link === 'string') return link;
  const tell = (late: string | null) => late && listeners.forEach((listener) => listener(late));
  read.then(tell, () => {});
  return null;
}

export const appLinking = {
  prefixes: [settings.webOrigin, 'corvane://'],
  /** Asks the phone for the link that opened the app. One that it is too slow to tell comes as a later link. */
  askInitialURL: () => (opening = readOpeningLink()),
  /** The answer to that, for the whole launch. */
  getInitialURL: () => opening ?? appLinking.askInitialURL(),
  subscribe(listener: OnLink) {
    const stop = UrlLinking.subscribe((url) => {
      if (url) listener(url);
    });
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
      stop();
    };
  },
  // The tabs lie under whatever a link opens.
  config: { initialRouteName: 'BottomNavigator' as const, screens },
};

export type LinkState = NonNullable<ReturnType<typeof getStateFromPath>>;

/** The screens with no other params than they take from a link; nothing when one lacks what its path names. */
function takeParams(state: LinkState): LinkState | undefined {
  const routes: LinkState['routes'] = [];
  for (const { params, state: below, ...route } of state.routes) {
    const { path, linkParams = {} } = linked.get(route.name) ?? {};
    const rules = new Map(Object.entries<(value: unknown) => boolean>(linkParams));
    const taken = Object.entries(params ?? {}).filter(([name, value]) => rules.get(name)?.(value));
    if (paramsIn(path).some((needed) => !taken.some(([name]) => name === needed))) return undefined;
    routes.push({
      ...route,
      params: taken.length > 0 ? Object.fromEntries(taken) : undefined,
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
