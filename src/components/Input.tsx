/*
 * Wraps the native text field with theme colours and a border that reacts to focus. The focus is
 * tracked in local state alongside the caller's own handlers, and the remaining props pass
 * straight through.
 */
import { useState, type ComponentProps } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { getAccentText } from '@/theme/accent';
import { THEME_RADIUS, THEME_SPACE } from '@/theme/palette';
import { useTheme } from '@/theme/context';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';

/** The themed text field; its border shows the focus. */
export function Input({ onFocus, onBlur, style, ...props }: ComponentProps<typeof TextInput>) {
  const { theme } = useTheme();
  const themed = useThemeStyles(themedStyles);
  const [isFocused, setIsFocused] = useState(false);
  // Props come after the two colours, so a caller can replace those, and before the handlers,
  // which call the caller's versions themselves. The caller's style comes last and wins even over
  // the focus border.
  return (
    <TextInput
      placeholderTextColor={theme.input.placeholder}
      selectionColor={theme.input.selection}
      {...props}
      onFocus={(event) => {
        onFocus?.(event);
        setIsFocused(true);
      }}
      onBlur={(event) => {
        onBlur?.(event);
        setIsFocused(false);
      }}
      style={[themed.input, isFocused && { borderColor: getAccentText(theme) }, style]}
    />
  );
}

/**
 * The border is there from the start, fully transparent, so focusing doesn't shift the text.
 */
const themedStyles = createThemeStyles(({ background3, color }, { body }) =>
  StyleSheet.create({
    input: {
      ...body,
      lineHeight: body.fontSize,
      flex: 1,
      padding: THEME_SPACE.lg,
      borderRadius: THEME_RADIUS.md,
      borderWidth: 2,
      borderColor: '#0000',
      textAlignVertical: 'center',
      backgroundColor: background3,
      color,
      // The border replaces the browser's own ring.
      outlineStyle: 'solid',
      outlineWidth: 0,
    },
  }),
);
