/*
 * Draws a button with the user's photo and the draft stored under the provider's identifier, or
 * the placeholder while that draft is empty. It subscribes to the draft, so the text here follows
 * what is typed in the dock. It takes no input itself: a press only calls `onPress`, and the
 * parent decides what that opens.
 */
import { useAtomValue } from 'jotai';
import { useContext, type ComponentRef, type Ref } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';
import { useLines } from '@/core/hooks/useIsNarrow';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { BodyText } from '@/theme/texts/texts';
import { InputFixedContext } from './context';
import { OwnPhoto } from './OwnPhoto';
import { inputFixedDraft } from './state';

type Props = { ref?: Ref<ComponentRef<typeof View>>; placeholder: string; onPress: () => void };

/** Looks like the field, with what was typed there, and opens the dock. */
export function InputFixedPlaceholder({ ref, placeholder, onPress }: Props) {
  const styles = useThemeStyles(themeStyles);
  const { identifier } = useContext(InputFixedContext);
  // Only an empty draft falls back to the placeholder, in the label as well as on screen; a draft
  // of spaces counts as text.
  const { text } = useAtomValue(inputFixedDraft(identifier));
  return (
    <Pressable
      ref={ref}
      accessibilityRole="button"
      accessibilityLabel={text || placeholder}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
    >
      <OwnPhoto />
      <BodyText numberOfLines={useLines(1)} style={[styles.text, text === '' && styles.placeholder]}>
        {text || placeholder}
      </BodyText>
    </Pressable>
  );
}

/**
 * `placeholder` is two things here: the theme's colour behind the row, and the style that dims the
 * text while the draft is empty.
 */
const themeStyles = createThemeStyles(({ color, placeholder, space }) =>
  StyleSheet.create({
    row: {
      minHeight: 48,
      width: '100%',
      paddingHorizontal: space.md,
      paddingVertical: 6,
      borderRadius: 40,
      flexDirection: 'row',
      alignItems: 'center',
      backgroundColor: placeholder,
    },
    pressed: { opacity: 0.6 },
    text: { flex: 1, paddingHorizontal: space.md, color },
    placeholder: { opacity: 0.45 },
  }),
);
