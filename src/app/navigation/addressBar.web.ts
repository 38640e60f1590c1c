import { getPathFromState, type NavigationState, type PartialState } from '@react-navigation/native';
import { appLinking } from '@/core/shared/appLinking';
import { navigationContainerRef } from '@/core/shared/navigation';
import { backHandler } from '@/platform/backHandler';

type AnyState = NavigationState | PartialState<NavigationState>;
type Params = Record<string, unknown>;

/** Only what an address names stays of a route's params; an event's page knows its id by its record. */
function addressParams(params: Params = {}): Params {
  const attributes = (params.attributes ?? {}) as Params;
  const id = params.uuid || attributes.uuid || params.id || attributes.id;
  const named: Params = { id, slug: params.slug, userId: params.userId };
  return Object.fromEntries(Object.entries(named).filter(([, value]) => value !== undefined && value !== ''));
}

/** The focused route of each navigator, from the root down. */
function focusedBranch(state: AnyState): PartialState<NavigationState> {
  const route = state.routes[state.index ?? state.routes.length - 1];
  if (!route) return { routes: [] };
  const params = addressParams(route.params as Params | undefined);
  const below = route.state ? { state: focusedBranch(route.state as AnyState) } : {};
  return { routes: [{ name: route.name, ...(Object.keys(params).length ? { params } : {}), ...below }] };
}

function pathOf(state: AnyState): string | undefined {
  const name = state.routes[state.index ?? state.routes.length - 1]?.name ?? '';
  if (!(name in appLinking.config.screens)) return undefined;
  const path = getPathFromState(focusedBranch(state), appLinking.config).split('?')[0];
  return path === '/bottom-navigation/home' ? '/' : path;
}

/** The address of the screen in front; the page's own entry below still has the one that it was opened with. */
let shown: string | undefined;

/** Writes a readable address for the screen in front; one without an address keeps the last. */
export function showAddress(state: NavigationState | undefined): void {
  const path = state && pathOf(state);
  if (!path) return;
  shown = path;
  if (path !== globalThis.location.pathname) globalThis.history.replaceState(globalThis.history.state, '', path);
}

const LEAVING = 500;

function catchNextBack(): void {
  const { history, location } = globalThis;
  if (!history.state?.isCatcher) history.pushState({ isCatcher: true }, '', shown ?? location.href);
}

/**
 * The browser's back button is the hardware back button: a second entry in the
 * page's history catches each press, and is put back when the app took it.
 */
export function followBrowserBack(): () => void {
  catchNextBack();
  const onBack = () => {
    if (globalThis.history.state?.isCatcher) return;
    if (backHandler.press()) {
      catchNextBack();
      return;
    }
    globalThis.history.back();
    // Still here, or here again: nothing lay before the app, or its reader came forward to it.
    setTimeout(catchNextBack, LEAVING);
  };
  globalThis.addEventListener('popstate', onBack);
  const screens = backHandler.subscribe(() => {
    if (!navigationContainerRef.isReady() || !navigationContainerRef.canGoBack()) return false;
    navigationContainerRef.goBack();
    return true;
  });
  return () => {
    globalThis.removeEventListener('popstate', onBack);
    screens.remove();
  };
}
