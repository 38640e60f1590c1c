/*
 * Draws one panel for each surface colour of the theme, with sample text and the contrast between
 * text and surface. Each name in the list serves as the key into the theme, the heading and the
 * React key.
 */
import { StyleSheet, View } from 'react-native';

import { getAccentText } from '@/theme/accent';
import { contrast } from '@/theme/colour';
import { useTheme } from '@/theme/context';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { BodyText, H4, SmallText } from '@/theme/texts/texts';

/**
 * as const keeps the names as literal types, so the compiler checks that theme[name] exists.
 */
const surfaces = ['background', 'background2', 'background3', 'backgroundAlt', 'card', 'placeholder'] as const;

/** The text and the accent on each surface, with their contrast. */
export default function Colours() {
  const { theme } = useTheme();
  const styles = useThemeStyles(themeStyles);
  // The ratio is rounded for display: 4.46 reads as 4.5 : 1 although it lies below 4.5. The
  // background is set inline because it differs for each panel.
  return surfaces.map((name) => (
    <View key={name} style={[styles.surface, { backgroundColor: theme[name] }]}>
      <View style={styles.row}>
        <H4>{name}</H4>
        <SmallText>{contrast(theme.color, theme[name]).toFixed(1)} : 1</SmallText>
      </View>
      <BodyText>Two judges had it even after eleven rounds.</BodyText>
      <View style={styles.row}>
        <BodyText style={styles.accent}>The accent, as texts use it</BodyText>
        <View style={styles.primary} />
      </View>
    </View>
  ));
}

const themeStyles = createThemeStyles((theme) =>
  StyleSheet.create({
    surface: { borderRadius: theme.radius.lg, gap: theme.space.sm, padding: theme.space.lg },
    row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
    accent: { color: getAccentText(theme) },
    primary: { backgroundColor: theme.primary, borderRadius: theme.radius.md, height: 16, width: 48 },
  }),
);
