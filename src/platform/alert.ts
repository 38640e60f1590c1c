import { systemUi } from './standIns/systemUi';
import type { AlertButton, AlertOptions } from './types/device';

export type { AlertButton, AlertOptions } from './types/device';

const OK: AlertButton = { text: 'OK' };

export const Alert = {
  /** Shows the buttons in their order; only a cancelable alert closes without one of them. */
  alert(title: string, message?: string | null, buttons?: AlertButton[], options: AlertOptions = {}): void {
    const shown = buttons?.length ? buttons : [OK];
    systemUi.show({
      look: 'alert',
      title,
      message: message ?? undefined,
      buttons: shown,
      isCancelable: options.cancelable,
      onAnswer: (index) => (index === undefined ? options.onDismiss?.() : shown[index]?.onPress?.()),
    });
  },
};
