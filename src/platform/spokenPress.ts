import type { ViewProps } from 'react-native';
import { os } from './os';

/** Props of a view that a finger moves, and that only those press who hear the screen. */
export const spokenPress = (onPress: () => void): ViewProps => ({
  accessible: true,
  role: 'button',
  ...(os === 'ios'
    ? { onAccessibilityTap: onPress }
    : { accessibilityActions: [{ name: 'activate' }], onAccessibilityAction: onPress }),
});
