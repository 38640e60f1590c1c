import { Keyboard } from 'react-native';
import type { Subscription } from './inner/listeners';
import type { KeyboardEvent, KeyboardEventName, KeyboardMetrics } from './types/device';

export type { KeyboardEasing, KeyboardEvent, KeyboardEventName, KeyboardMetrics } from './types/device';

export const keyboard = {
  addListener: (name: KeyboardEventName, listener: (event: KeyboardEvent) => void): Subscription =>
    Keyboard.addListener(name, listener),
  dismiss: (): void => Keyboard.dismiss(),
  isVisible: (): boolean => Keyboard.isVisible(),
  metrics: (): KeyboardMetrics | undefined => Keyboard.metrics() ?? undefined,
};
