/*
 * Draws one line of text in a rounded box, with both colours chosen by the caller. The caller's
 * style is applied after the ground colour, so it can place the pill and also override its look.
 */
import { StyleSheet, View, type ViewProps } from 'react-native';
import { THEME_RADIUS } from '@/theme/palette';
import { useTextsThemeStyles } from '@/theme/styles';
import { H5 } from '@/theme/texts/texts';

export type FightPillProps = ViewProps & { type?: 'low' | 'big' };

/** A word on a coloured ground that tells the state of an event. */
export function FightPill({
  type = 'low',
  text,
  color,
  backgroundColor,
  style,
  ...props
}: FightPillProps & { text: string; color: string; backgroundColor: string }) {
  // Laid over H5 for the big size only; the text colour follows it and wins.
  const { h4 } = useTextsThemeStyles();
  return (
    <View {...props} style={[styles.pill, { backgroundColor }, style]}>
      <H5 numberOfLines={1} maxFontSizeMultiplier={1.3} style={[type === 'big' && h4, { color }]}>
        {text}
      </H5>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { borderRadius: THEME_RADIUS.xl, paddingVertical: 2, paddingHorizontal: 8, zIndex: 1 },
});
