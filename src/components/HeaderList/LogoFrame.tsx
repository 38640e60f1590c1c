/*
 * Draws the logo in a rounded frame whose border colour follows the theme.
 */
import { StyleSheet, View } from 'react-native';
import { Logo } from '@/theme/Logo';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { testBox } from '@/theme/testID';

/** The logo as the headers of the tabs show it. */
export function LogoFrame() {
  const styles = useThemeStyles(themeStyles);
  return (
    <View {...testBox('fights_logo')} style={styles.frame}>
      <Logo style={styles.logo} />
    </View>
  );
}

/**
 * Padding and border add 2 each on every side, so the logo of 44 gives a frame of 52.
 */
const themeStyles = createThemeStyles(({ background3 }) =>
  StyleSheet.create({
    frame: { padding: 2, borderRadius: 8, borderWidth: 2, borderColor: background3 },
    logo: { width: 44, height: 44 },
  }),
);
