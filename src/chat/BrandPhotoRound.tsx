/*
 * Centres the logo in a bordered circle of the size the caller gives, with both colours taken from
 * the theme.
 */
import { StyleSheet, View } from 'react-native';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { Logo } from '@/theme/Logo';

/** The avatar of what is posted under the product's name. */
export function BrandPhotoRound({ size }: { size: number }) {
  const styles = useThemeStyles(themeStyles);
  // The logo takes 72% of the frame, in whole units: a size of 28 gives 20.16 and so 20.
  const logoSize = Math.round(size * 0.72);
  return (
    <View style={[styles.frame, { height: size, width: size }]}>
      <Logo height={logoSize} width={logoSize} />
    </View>
  );
}

const themeStyles = createThemeStyles(({ background2, logo }) =>
  StyleSheet.create({
    frame: {
      alignItems: 'center',
      backgroundColor: background2,
      borderColor: logo.secondary,
      borderRadius: 1000,
      borderWidth: 1,
      justifyContent: 'center',
      overflow: 'hidden',
    },
  }),
);
