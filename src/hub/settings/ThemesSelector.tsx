/*
 * Lists the themes as pressable rows and marks the chosen one with a check. A press goes through
 * `asked`, then switches the look on the device and sends the choice on to be stored for the user.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { analytics } from '@/core/analytics';
import { asked } from '@/core/shared/asked';
import { useTranslate } from '@/core/shared/text';
import { syncDeviceTheme } from '@/services/userData';
import { createThemeStyles, testBox, testID, type ThemeColor, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { BodyText } from '@/theme/texts';

/**
 * Rows appear in this order. `as const` keeps the exact names, so that `settings.themes.${id}`
 * stays a union of known text keys; `satisfies` rejects a name that isn't a theme.
 */
const CHOICES = ['light', 'dark', 'blue', 'brown', 'purple', 'green', 'pink', 'auto'] as const satisfies ThemeColor[];
/**
 * Sizes both the icon and the box around it. The box is there for unselected rows too, so titles
 * keep their width when the check moves.
 */
const CHECK = 16;

/** The looks that the app has. */
export function ThemesSelector() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // `themeColor` is the user's choice and is what rows are compared with, so "auto" can be marked
  // as well; `theme` holds the colours in use.
  const { theme, themeColor, switchTheme } = useTheme();

  const choose = (id: ThemeColor) =>
    asked((me) => {
      // Pressing the chosen theme again neither logs nor writes anything.
      if (id === themeColor) return;
      analytics.log(`settings_${id}_mode`);
      switchTheme(id);
      // Not waited for: the look has already changed by the time this is sent.
      void syncDeviceTheme(me, id);
    });
  return (
    <View {...testBox('settings_selector_appearance')}>
      {CHOICES.map((id, index) => {
        const isSelected = id === themeColor;
        const title = t(`settings.themes.${id}`);
        return (
          <Pressable
            key={id}
            {...testID(`settings_theme_${id}`, title)}
            accessibilityRole="button"
            aria-selected={isSelected}
            onPress={() => choose(id)}
            style={({ pressed }) => [styles.row, index > 0 && styles.divided, pressed && styles.pressed]}
          >
            <BodyText style={isSelected ? styles.selected : styles.other}>{title}</BodyText>
            <View style={styles.check}>
              {isSelected ? <icons.Check width={CHECK} height={CHECK} color={theme.color} /> : null}
            </View>
          </Pressable>
        );
      })}
    </View>
  );
}

const themeStyles = createThemeStyles(({ space }) =>
  StyleSheet.create({
    row: {
      alignItems: 'center',
      flexDirection: 'row',
      gap: space.md,
      justifyContent: 'space-between',
      minHeight: 48,
      paddingVertical: space.sm,
    },
    divided: { borderTopColor: 'rgba(128, 128, 128, 0.14)', borderTopWidth: 1 },
    pressed: { opacity: 0.6 },
    selected: { fontWeight: '700' },
    other: { opacity: 0.75 },
    check: { height: CHECK, width: CHECK },
  }),
);
