import { Alert as NativeAlert } from 'react-native';
import { onAlertClosed } from './inner/onAlertClosed';
import { os } from './os';
import type { AlertButton, AlertOptions } from './types/device';

export type { AlertButton, AlertOptions } from './types/device';

let closeLast = () => {};

export const Alert = {
  alert(title: string, message?: string | null, buttons?: AlertButton[], options: AlertOptions = {}): void {
    let isOpen = true;
    const once = (work?: () => void) => () => {
      if (!isOpen) return;
      isOpen = false;
      work?.();
    };
    const close = once(onAlertClosed(buttons, options));
    // Android shows one at a time, and never tells of one that was still waiting for the app to come back.
    if (os === 'android') closeLast();
    closeLast = close;
    const shown = buttons?.map((button) => ({ ...button, onPress: once(button.onPress) }));
    NativeAlert.alert(title, message ?? undefined, shown, { cancelable: false, ...options, onDismiss: close });
  },
};
