import { createListeners } from './inner/listeners';
import type { BarMode, BarStyle } from './types/device';

export type { BarMode, BarStyle } from './types/device';

const changes = createListeners<void>();
let mode: BarMode | undefined;

/** Android's buttons below the app; `?buttons=on` draws them. */
export const navigationBar = {
  async setColor(_colour: number): Promise<void> {},
  async setMode(next: BarMode): Promise<void> {
    mode = next;
    changes.emit();
  },
  /** Nothing until the app has said it: then they look as the system likes. */
  mode: (): BarMode | undefined => mode,
  subscribe: changes.add,
};

export const statusBar = {
  setBarStyle(_style: BarStyle): void {},
  /** 0 where the app doesn't draw under the bar. */
  height: (): number => 0,
};
