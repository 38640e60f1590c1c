/*
 * Lays out every icon of the theme in a wrapping grid of tiles, each with the icon's name below
 * it. Icons whose name ends in Badge are drawn once at their own size, and the others in four
 * sizes in the text colour.
 */
import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { SmallText } from '@/theme/texts/texts';

/**
 * Together 80 wide before the gaps; the tallest, 32, fits the row height of 40.
 */
const SIZES = [12, 16, 20, 32];

export default function Icons() {
  const { theme } = useTheme();
  const styles = useThemeStyles(themeStyles);
  return (
    <View style={styles.icons}>
      {Object.entries(icons).map(([name, Icon]) => (
        <View key={name} style={[styles.icon, name.endsWith('Badge') && styles.badge]}>
          <View style={styles.sizes}>
            {name.endsWith('Badge') ? (
              <Icon />
            ) : (
              SIZES.map((size) => <Icon key={size} width={size} height={size} color={theme.color} />)
            )}
          </View>
          <SmallText numberOfLines={1}>{name}</SmallText>
        </View>
      ))}
    </View>
  );
}

/**
 * The badge style follows icon in the style array, so its width of 150 replaces 118 on those
 * tiles.
 */
const themeStyles = createThemeStyles(({ card, radius, space }) =>
  StyleSheet.create({
    icons: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
    icon: { backgroundColor: card, borderRadius: radius.md, gap: space.sm, padding: space.md, width: 118 },
    badge: { width: 150 },
    sizes: { alignItems: 'center', flexDirection: 'row', gap: space.sm, height: 40, justifyContent: 'center' },
  }),
);
