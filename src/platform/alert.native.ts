import { Alert as NativeAlert } from 'react-native';
import type { AlertButton, AlertOptions } from './types/device';

export type { AlertButton, AlertOptions } from './types/device';

export const Alert = {
  alert(title: string, message?: string | null, buttons?: AlertButton[], options: AlertOptions = {}): void {
    NativeAlert.alert(title, message ?? undefined, buttons, { cancelable: false, ...options });
  },
};
