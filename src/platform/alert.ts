import { onAlertClosed } from './inner/onAlertClosed';
import { os } from './os';
import { systemUi } from './standIns/systemUi';
import type { AlertButton, AlertOptions, SystemDialog } from './types/device';

export type { AlertButton, AlertOptions } from './types/device';

const OK: AlertButton = { text: 'OK' };
let last: SystemDialog | undefined;

export const Alert = {
  /**
   * Shows the buttons in their order. Only a cancelable alert can be closed without one of them, but Android takes any
   * away when another one comes.
   */
  alert(title: string, message?: string | null, buttons?: AlertButton[], options: AlertOptions = {}): void {
    const shown = buttons?.length ? buttons : [OK];
    if (os === 'android' && last) systemUi.answer(last);
    last = {
      look: 'alert',
      title,
      message: message ?? undefined,
      buttons: shown,
      isCancelable: options.cancelable,
      onAnswer: (index) => (index === undefined ? onAlertClosed(shown, options)?.() : shown[index]?.onPress?.()),
    };
    systemUi.show(last);
  },
};
