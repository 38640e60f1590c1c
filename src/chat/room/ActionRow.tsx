/*
 * Draws one pressable row with an optional icon, a title and whatever the caller wants at its end.
 * It keeps no state: colour, fill and dimming follow from the props at each render.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { createThemeStyles, useTheme, useThemeStyles } from '@/theme';
import type { IconComponent } from '@/theme/icons';
import { BodyText } from '@/theme/texts';

type ActionRowProps = {
  /**
   * May return a promise, but the row drops the result, so a handler has to deal with its own
   * failures.
   */
  title: string;
  onPress: () => unknown;
  Icon?: IconComponent;
  /**
   * Fills the icon with the colour of the title; without an Icon it has no effect.
   */
  isFilled?: boolean;
  danger?: boolean;
  disabled?: boolean;
  trailing?: ReactNode;
};

/** One entry of a sheet of actions. */
export function ActionRow({ title, onPress, Icon, isFilled, danger, disabled, trailing }: ActionRowProps) {
  const { theme } = useTheme();
  const styles = useThemeStyles(themeStyles);
  const color = danger ? theme.adminDashboard.error : theme.color;
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={() => void onPress()}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, disabled && styles.disabled]}
    >
      {Icon ? <Icon width={20} height={20} color={color} fill={isFilled ? color : undefined} /> : null}
      <BodyText style={[styles.title, { color }]}>{title}</BodyText>
      {trailing}
    </Pressable>
  );
}

/**
 * The title takes all the free width, which pushes `trailing` to the far edge.
 */
const themeStyles = createThemeStyles(({ background3, space }) =>
  StyleSheet.create({
    row: {
      alignItems: 'center',
      flexDirection: 'row',
      gap: space.lg,
      minHeight: 48,
      paddingHorizontal: space.xl,
    },
    pressed: { backgroundColor: background3 },
    disabled: { opacity: 0.4 },
    title: { flex: 1 },
  }),
);
