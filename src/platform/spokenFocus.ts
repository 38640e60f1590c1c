import { AccessibilityInfo, type GestureResponderEvent, type HostInstance } from 'react-native';

/** Leads those who hear the screen to a view. */
export function moveFocus(view: HostInstance | null): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
}

/** The same for what has just opened, unless somebody has gone on by then. */
export const offerFocus = moveFocus;

/** Remembers what was pressed; the result leads back there. */
export function holdFocus({ currentTarget }: GestureResponderEvent): () => void {
  return () => moveFocus(currentTarget as HostInstance);
}
