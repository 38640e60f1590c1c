/*
 * Shows a title, with a comment behind it if there is one, beside a close icon. Pressing the text
 * or the icon calls the same `onPress`. For screen readers the text is the button, with title and
 * comment as its value, and the icon is hidden on phones.
 */
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { keepFocus } from '@/platform/keepFocus';
import { getAccentText } from '@/theme/accent';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { BodyText } from '@/theme/texts/texts';

/**
 * An empty or null `comment` leaves no separator behind: "Mia" and null are read out as "Mia",
 * "Mia" and "Hello" as "Mia, Hello".
 */
type Props = ViewProps & { title: string; comment: string | null; onPress: () => void };

/** Who is being answered, and the way out of it. */
export function InputFixedHeader({ title, comment, onPress, style, ...props }: Props) {
  const { theme } = useTheme();
  const styles = useThemeStyles(themeStyles);
  // `props` follows `keepFocus`, so a caller's prop of the same name replaces the one that keeps
  // the focus. `style` is added to the row's own.
  return (
    <View {...keepFocus} {...props} style={[styles.row, style]}>
      <Pressable
        accessibilityLabel="Cancel reply"
        accessibilityValue={{ text: [title, comment].filter(Boolean).join(', ') }}
        accessibilityRole="button"
        style={styles.target}
        onPress={onPress}
      >
        <BodyText numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
          {title}
          {comment ? <BodyText style={styles.comment}>{` · ${comment}`}</BodyText> : null}
        </BodyText>
      </Pressable>
      <Pressable
        accessibilityLabel="Cancel reply"
        accessibilityRole="button"
        // Once is enough on phones.
        accessibilityElementsHidden
        importantForAccessibility="no-hide-descendants"
        hitSlop={10}
        style={styles.close}
        onPress={onPress}
      >
        <icons.Close width={12} height={12} color={getAccentText(theme)} />
      </Pressable>
    </View>
  );
}

/**
 * The comment is nested in the title's text, so both share one line and the end of the comment is
 * cut off first. Its weight of 400 undoes the inherited 600.
 */
const themeStyles = createThemeStyles(({ color, space }) =>
  StyleSheet.create({
    row: {
      width: '100%',
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.sm,
      paddingVertical: space.sm,
      paddingHorizontal: space.xl,
    },
    target: { flex: 1, minHeight: 36, justifyContent: 'center' },
    title: { color, fontWeight: '600' },
    comment: { color, fontWeight: '400', opacity: 0.55 },
    close: { padding: space.xs, alignItems: 'center', justifyContent: 'center' },
  }),
);
