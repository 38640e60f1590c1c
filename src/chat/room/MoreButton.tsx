/*
 * Renders a pressable in the top right corner that is one pixel in size until it gets the focus,
 * then shows its label on a background. One local flag, flipped by focus and blur, picks both the
 * style and whether the text is rendered.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H5 } from '@/theme/texts';

/** Opens a message's sheet for those who can't press long: with a keyboard it shows while it has the focus. */
export function MoreButton({ onPress }: { onPress: () => void }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const [isFocused, setFocused] = useState(false);
  // Serves twice: as the accessible name, which is there even while no text is rendered, and as
  // the visible text.
  const label = t('chat.action.more');
  return (
    <Pressable
      role="button"
      aria-label={label}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      onPress={onPress}
      style={isFocused ? styles.shown : styles.unseen}
    >
      {isFocused ? <H5>{label}</H5> : null}
    </Pressable>
  );
}

const themeStyles = createThemeStyles(({ background3, radius, space }) => {
  const place = { position: 'absolute', right: 0, top: 0 } as const;
  return StyleSheet.create({
    unseen: { ...place, height: 1, width: 1, overflow: 'hidden' },
    shown: { ...place, backgroundColor: background3, borderRadius: radius.md, padding: space.md },
  });
});
