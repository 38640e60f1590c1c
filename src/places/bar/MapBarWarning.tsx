/*
 * Shows a note whose wording and colours both follow from the bar's type. The type's colour and
 * the base colour form the background pair and, in reverse order, the title pair, so the text
 * contrasts with what lies behind it.
 */
import { StyleSheet } from 'react-native';
import { ButtonTitle } from '@/components/buttons';
import { useLines } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { testID, useTheme } from '@/theme';
import { useTextsThemeStyles } from '@/theme/styles';
import type { FightBarType } from './getFightBarType';

/** Tells whether the bar shows the event that the user came from. */
export function MapBarWarning({ type }: { type: FightBarType }) {
  const t = useTranslate();
  const { warning } = useTheme().theme.map.bar;
  const { body } = useTextsThemeStyles();
  // The type is part of the key, so a new FightBarType needs a text of that name as well as a
  // colour in the theme's warning.
  const text = t(`mapBars.bar.warning.${type}`);
  return (
    <ButtonTitle
      {...testID('map_bar_warning', text)}
      // It only looks like a button.
      accessible={false}
      tabIndex={-1}
      importantForAccessibility="no"
      role="note"
      title={text}
      numberOfLines={useLines(2)}
      adjustsFontSizeToFit
      minimumFontScale={0.7}
      backgroundColors={[warning.base, warning[type]]}
      titleColor={[warning[type], warning.base]}
      titleStyle={[body, styles.text]}
      containerStyle={[styles.note, { borderColor: warning.border }]}
    />
  );
}

const styles = StyleSheet.create({
  note: { borderWidth: 1 },
  text: { flex: 1, textAlign: 'center' },
});
