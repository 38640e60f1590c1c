import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H5 } from '@/theme/texts';

/** Says with a beating dot that people are talking now. */
export function LiveChatBadge() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const opacity = useSharedValue(1);
  useEffect(() => {
    opacity.set(withRepeat(withTiming(0.35, { duration: 700 }), -1, true));
    return () => cancelAnimation(opacity);
  }, [opacity]);
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <View style={styles.badge}>
      <Animated.View style={[styles.dot, pulse]} />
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
