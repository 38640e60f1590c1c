import { StatusBar } from 'react-native';
import type { BarMode, BarStyle } from './types/device';

export type { BarMode, BarStyle } from './types/device';

/** Android draws the app behind a transparent bar by itself now; its buttons follow the system. */
export const navigationBar = {
  async setColor(_colour: number): Promise<void> {},
  async setMode(_mode: BarMode): Promise<void> {},
};

export const statusBar = {
  height: (): number => StatusBar.currentHeight ?? 0,
  setBarStyle: (style: BarStyle): void => StatusBar.setBarStyle(style, true),
};
