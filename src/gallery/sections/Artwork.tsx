/*
 * Draws the logo, the app's pictures and two masked wrappers in four rows that wrap when they run
 * out of width. The component has no state: its styles come from the theme through themeStyles,
 * and one bell element serves both wrappers as their mask.
 */
import { Image, StyleSheet, View } from 'react-native';

import { assets } from '@/theme/assets';
import { icons } from '@/theme/icons';
import { Logo } from '@/theme/Logo';
import { MaskedWrapper, MaskedWrapperWithRerender } from '@/theme/MaskedWrapper';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { H2, SmallText } from '@/theme/texts/texts';

/** The logo and the pictures at the sizes of the screens that show them. */
export default function Artwork() {
  // themeStyles is declared further down, which works because this line runs at render, after the
  // whole module has been evaluated.
  const styles = useThemeStyles(themeStyles);
  // One element can serve both wrappers, since each place mounts its own instance. Its 40 by 40
  // equals the first wrapper's size before layout, while the second wrapper is given 10 by 10 and
  // so starts from a size that differs from its mask.
  const bell = <icons.Bell width={40} height={40} color="#000" />;
  return (
    <>
      <View style={[styles.row, styles.card]}>
        <Logo width={160} height={160} />
        <Logo width={48} height={48} />
        <Logo style={styles.home} />
        <Logo width={24} height={24} />
      </View>
      <View style={[styles.row, styles.card]}>
        <Image source={assets.Strovik} style={styles.strovik} />
        <View style={styles.name}>
          <H2>Strovik</H2>
          <SmallText>Interval Timer for Boxing</SmallText>
        </View>
        <icons.DownloadOnTheAppStoreBadge />
      </View>
      <View style={styles.row}>
        <Image source={assets.BoxerImg} style={styles.photo} />
        <Image source={assets.BoxerImg} style={styles.round} />
        <Image source={assets.Strovik} style={styles.round} />
        <Image source={assets.Logo} style={styles.photo} />
      </View>
      <View style={styles.row}>
        <Image source={assets.Scorecard} style={styles.scorecard} />
        <View>
          <MaskedWrapper maskElement={bell} heightBeforeLayout={40} widthBeforeLayout={40}>
            <View style={styles.behind} />
          </MaskedWrapper>
          <MaskedWrapperWithRerender maskElement={bell} heightBeforeLayout={10} widthBeforeLayout={10}>
            <View style={styles.behind} />
          </MaskedWrapperWithRerender>
        </View>
      </View>
    </>
  );
}

/**
 * Colours, radii and gaps come from the theme, while the pictures have fixed sizes. round has a
 * radius of 20, half its side of 40, which makes a circle; a new side needs a new radius. name
 * takes the width left over in its row, so the badge after it sits at the end.
 */
const themeStyles = createThemeStyles(({ card, fights, radius, space }) =>
  StyleSheet.create({
    row: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: space.xl },
    card: { backgroundColor: card, borderRadius: radius.xl, padding: space.xl },
    home: { height: 44, width: 44 },
    strovik: { height: 56, width: 56 },
    name: { flex: 1 },
    photo: { height: 96, width: 96 },
    round: { borderRadius: 20, height: 40, width: 40 },
    scorecard: { height: 420, width: 190 },
    behind: { backgroundColor: fights.live.background, flex: 1, height: '100%', width: '100%' },
  }),
);
