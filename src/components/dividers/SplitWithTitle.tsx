/*
 * Draws a section's title in one of two looks, chosen by `variant`. The theme gives the colours,
 * and the language scales the font size of the plain look. The caller's `style` and `styleText`
 * come last and win over both.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { languageAtom } from '@/core/shared/language';
import type { TextProps } from '@/platform/Text';
import { THEME_RADIUS, THEME_SPACE } from '@/theme/palette';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { displayChipWeight, displayOverrideWeight, scaleDisplayFontSize } from '@/theme/texts/presets';
import { H3 } from '@/theme/texts/texts';

type SplitWithTitleProps = {
  /** The text. */
  ref?: TextProps['ref'];
  /**
   * Nothing is drawn for an empty or absent title, not even the chip.
   */
  title?: string;
  /**
   * Each name is also a key of `themedStyles`, once as it is and once with `Text` added: a new
   * variant needs both entries there.
   */
  variant?: 'pill' | 'plain';
  /**
   * With exactly 1, a long title is asked to shrink, down to 0.7 of its size, before it is cut.
   */
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
  styleText?: StyleProp<TextStyle>;
};

/** The title of a section, as a chip or as plain text. */
export function SplitWithTitle({ ref, title, variant = 'pill', numberOfLines, style, styleText }: SplitWithTitleProps) {
  const themed = useThemeStyles(themedStyles);
  const language = useAtomValue(languageAtom);
  // Stands below the hooks, which have to run in the same order on each render, with a title or
  // without.
  if (!title) return null;
  // False for the chip, which a style array skips: the chip's text keeps the size that `H3` has.
  const size = variant === 'plain' && {
    fontSize: scaleDisplayFontSize(20, language),
    lineHeight: scaleDisplayFontSize(24, language),
  };
  return (
    <View style={[themed[variant], style]}>
      <H3
        ref={ref}
        role="heading"
        numberOfLines={numberOfLines}
        adjustsFontSizeToFit={numberOfLines === 1}
        minimumFontScale={0.7}
        style={[themed[`${variant}Text`], size, styleText]}
      >
        {title}
      </H3>
    </View>
  );
}

const themedStyles = createThemeStyles(({ id, background2, color, switch: { withTitles } }) =>
  StyleSheet.create({
    pill: {
      alignItems: 'center',
      alignSelf: 'center',
      backgroundColor: id === 'light' || id === 'dark' ? withTitles.background : background2,
      borderRadius: THEME_RADIUS.xl,
      minHeight: 28,
      justifyContent: 'center',
      overflow: 'hidden',
    },
    pillText: {
      color: withTitles.text,
      fontWeight: displayChipWeight,
      marginHorizontal: THEME_SPACE.xl,
      textAlign: 'center',
      textTransform: 'uppercase',
    },
    plain: { alignItems: 'flex-start', alignSelf: 'flex-start', justifyContent: 'center', minHeight: 26 },
    plainText: {
      color,
      fontWeight: displayOverrideWeight,
      letterSpacing: 0.3,
      opacity: 0.5,
      textAlign: 'left',
      textTransform: 'uppercase',
    },
  }),
);
