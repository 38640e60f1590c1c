import { Alert as NativeAlert, AppState } from 'react-native';
import { onAlertClosed } from './inner/onAlertClosed';
import { os } from './os';
import type { AlertButton, AlertOptions } from './types/device';

export type { AlertButton, AlertOptions } from './types/device';

let closeLast = () => {};

/** Android forgets an alert that comes while the app rests, and tells nobody. */
function onceInFront(show: () => void): void {
  if (os !== 'android' || AppState.currentState !== 'background') return show();
  const changes = AppState.addEventListener('change', (status) => {
    if (status !== 'active') return;
    changes.remove();
    show();
  });
}

export const Alert = {
  alert(title: string, message?: string | null, buttons?: AlertButton[], options: AlertOptions = {}): void {
    let isOpen = true;
    const once = (work?: () => void) => () => {
      if (!isOpen) return;
      isOpen = false;
      work?.();
    };
    const close = once(onAlertClosed(buttons, options));
    // Android shows one at a time.
    if (os === 'android') closeLast();
    closeLast = close;
    const shown = buttons?.map((button) => ({ ...button, onPress: once(button.onPress) }));
    onceInFront(() => {
      if (isOpen)
        NativeAlert.alert(title, message ?? undefined, shown, { cancelable: false, ...options, onDismiss: close });
    });
  },
};
