/*
 * Centred title and description for onboarding pages. Both take `style` out of the props and put
 * it last, so a caller adds to their styles; the title's other defaults, such as its single
 * shrinking line, give way to props.
 */
import { StyleSheet } from 'react-native';
import type { TextProps } from '@/platform/Text';
import { BodyText, H1 } from '@/theme/texts';

export const OnboardingTitle = ({ style, ...props }: TextProps) => (
  <H1
    numberOfLines={1}
    maxFontSizeMultiplier={1.3}
    adjustsFontSizeToFit
    role="heading"
    {...props}
    style={[styles.title, style]}
  />
);

export const OnboardingDescription = ({ style, ...props }: TextProps) => (
  <BodyText {...props} style={[styles.text, style]} />
);

const styles = StyleSheet.create({
  title: { textAlign: 'center', textTransform: 'uppercase' },
  text: { alignSelf: 'center', maxWidth: 480, textAlign: 'center', lineHeight: 22 },
});
