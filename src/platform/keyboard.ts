import { Keyboard } from 'react-native';
import { watchTextFields } from './inner/keyboardSource';
import { createListeners, type Subscription } from './inner/listeners';
import { os } from './os';
import type { KeyboardEvent, KeyboardEventName, KeyboardMetrics } from './types/device';

export type { KeyboardEasing, KeyboardEvent, KeyboardEventName, KeyboardMetrics } from './types/device';

const DURATION = 250;

const listeners = createListeners<{ name: KeyboardEventName; event: KeyboardEvent }>();
let shown: KeyboardMetrics | undefined;
let arrival: ReturnType<typeof setTimeout> | undefined;

export const keyboard = {
  addListener: (name: KeyboardEventName, listener: (event: KeyboardEvent) => void): Subscription =>
    listeners.add((entry) => {
      if (entry.name === name) listener(entry.event);
    }),
  dismiss: (): void => Keyboard.dismiss(),
  isVisible: (): boolean => shown !== undefined,
  metrics: (): KeyboardMetrics | undefined => shown,
};

/**
 * Plays the keyboard's arrival or, without metrics, its leaving. iOS tells before it
 * moves and after, Android only after.
 */
export function emitKeyboard(metrics?: KeyboardMetrics): void {
  const isShow = metrics !== undefined;
  if (isShow ? metrics.height === shown?.height && metrics.screenY === shown.screenY : !shown) return;
  const event: KeyboardEvent = {
    duration: os === 'ios' ? DURATION : 0,
    easing: 'keyboard',
    endCoordinates: metrics ?? { ...shown!, screenY: shown!.screenY + shown!.height, height: 0 },
  };
  shown = metrics;
  clearTimeout(arrival);
  const arrive = () => listeners.emit({ name: isShow ? 'keyboardDidShow' : 'keyboardDidHide', event });
  if (os === 'android') return arrive();
  listeners.emit({ name: isShow ? 'keyboardWillShow' : 'keyboardWillHide', event });
  arrival = setTimeout(arrive, DURATION);
}

watchTextFields(emitKeyboard);
