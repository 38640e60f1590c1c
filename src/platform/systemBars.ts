import type { BarMode, BarStyle } from './types/device';

export type { BarMode, BarStyle } from './types/device';

/** The system's bar below the app (Android). A browser has none. */
export const navigationBar = {
  async setColor(_colour: number): Promise<void> {},
  async setMode(_mode: BarMode): Promise<void> {},
};

export const statusBar = {
  setBarStyle(_style: BarStyle): void {},
  /** 0 where the app doesn't draw under the bar. */
  height: (): number => 0,
};
