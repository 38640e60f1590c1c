/*
 * Draws a small pill with a label and a dot, both in the theme's live colour. The dot fades back
 * and forth only while the badge counts as seen.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useIsSeen } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H5 } from '@/theme/texts';

/** Runs without the script, for it never ends. */
const BEAT = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0.35 } },
  animationDuration: '700ms',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
} as const;

/** Says with a beating dot that people are talking now. */
export function LiveChatBadge() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Without the animation style the dot rests at full opacity, so an endless animation isn't kept
  // up for nobody. While it runs, a full beat takes 1.4 seconds: 700 ms down to 0.35 and as long
  // back.
  const isSeen = useIsSeen();
  return (
    <View style={styles.badge}>
      <Animated.View style={[styles.dot, isSeen && BEAT]} />
      <H5 style={styles.text}>{t('home.generalChat.live')}</H5>
    </View>
  );
}

const themeStyles = createThemeStyles(({ fights, radius }) =>
  StyleSheet.create({
    badge: {
      alignItems: 'center',
      alignSelf: 'flex-start',
      backgroundColor: fights.live.background,
      borderRadius: radius.xl,
      flexDirection: 'row',
      gap: 6,
      paddingHorizontal: 10,
      paddingVertical: 3,
    },
    dot: { backgroundColor: fights.live.color, borderRadius: 4, height: 8, width: 8 },
    text: { color: fights.live.color },
  }),
);
