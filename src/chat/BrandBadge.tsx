import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { contrast } from '@/theme/colour';
import { SmallText } from '@/theme/texts';

const LEGIBLE = 4.5;

/** Stands beside the name on all that is posted under the product's name; a fan's name can't draw it, nor be heard as a picture. */
export function BrandBadge() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const text = t('brand.official');
  return (
    <View accessible role="img" aria-label={text} style={styles.badge}>
      <SmallText maxFontSizeMultiplier={1.5} numberOfLines={1} style={styles.text}>
        {text}
      </SmallText>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background2, logo, radius }, { h5 }) =>
  StyleSheet.create({
    badge: {
      alignSelf: 'center',
      backgroundColor: logo.primary,
      borderRadius: radius.xs,
      flexShrink: 0,
      paddingHorizontal: 5,
    },
    text: {
      ...h5,
      color: contrast('#fff', logo.primary) < LEGIBLE ? background2 : '#fff',
      fontSize: 10,
      lineHeight: 15,
      textTransform: 'uppercase',
    },
  }),
);
