import type { AlertButton, AlertOptions } from '../types/device';

/** What an alert does that goes without a press: unless it says so itself, the same as its way out. */
export const onAlertClosed = (buttons: readonly AlertButton[] = [], { onDismiss }: AlertOptions) =>
  onDismiss ?? buttons.find(({ style }) => style === 'cancel')?.onPress;
