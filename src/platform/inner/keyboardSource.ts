import type { KeyboardMetrics } from '../types/device';

/** Without a browser only tests play the keyboard. */
export function watchTextFields(_onChange: (metrics?: KeyboardMetrics) => void): void {}

/** Whether the keyboard has to be drawn. */
export const isKeyboardDrawn: boolean = false;
