import { AccessibilityInfo } from 'react-native';

/** Says something to those who hear the screen, after what they are listening to. */
export const announce = (text: string): void =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
