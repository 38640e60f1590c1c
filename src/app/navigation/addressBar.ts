import type { NavigationState } from '@react-navigation/native';

/** Phones have no address to show. */
export function showAddress(_state: NavigationState | undefined): void {}

/** Phones have a back button of their own. */
export function followBrowserBack(): () => void {
  return () => {};
}
