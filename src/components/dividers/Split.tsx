/*
 * Draws a full-width line one unit high in the colour the theme has for it; the caller's style
 * comes last, so it wins over these values.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/theme/context';
import { THEME_RADIUS } from '@/theme/palette';

/** A thin line between two things. */
export function Split({ style }: { style?: StyleProp<ViewStyle> }) {
  const { background } = useTheme().theme.split;
  return <View style={[styles.line, { backgroundColor: background }, style]} />;
}

const styles = StyleSheet.create({ line: { borderRadius: THEME_RADIUS.xs, height: 1, width: '100%' } });
