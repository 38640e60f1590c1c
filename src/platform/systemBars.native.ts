import { requireOptionalNativeModule } from 'expo';
import { StatusBar } from 'react-native';
import { createListeners } from './inner/listeners';
import type { BarMode, BarStyle } from './types/device';

export type { BarMode, BarStyle } from './types/device';

type SystemBars = { setNavigationButtons(areLight: boolean): Promise<void> };

/** The app's own module, in native/systemBars; Android alone has it. */
const bars = requireOptionalNativeModule<SystemBars>('SystemBars');

export const navigationBar = {
  /** Android draws the app behind a transparent bar by itself now. */
  async setColor(_colour: number): Promise<void> {},
  async setMode(mode: BarMode): Promise<void> {
    await bars?.setNavigationButtons(mode === 'light');
  },
};

const changes = createListeners<void>();
let barStyle: BarStyle = 'dark-content';

export const statusBar = {
  height: (): number => StatusBar.currentHeight ?? 0,
  setBarStyle(style: BarStyle): void {
    barStyle = style;
    StatusBar.setBarStyle(style, true);
    changes.emit();
  },
  barStyle: (): BarStyle => barStyle,
  subscribe: changes.add,
};
